#include "sandbox/server/packet_text.h"

#include <map>
#include <type_traits>

#include "framework/utf8.h"
#include "protocol/packets/client_packets.h"
#include "protocol/packets/server_packets.h"
#include "protocol/packets/wire/member_names.h"

namespace pavrek::sandbox {

using namespace protocol;

namespace {

template <class T> std::string textOf(const T& value);

// Breaks and constants are left out.
template <class T> void addMember(std::string& text, std::string_view name, const T& member) {
  std::string value;
  if constexpr (requires { member.set; }) {
    if (!member.set) return;
    value = textOf(member.value);
  } else if constexpr (requires { member.value; } || IsRecord<T>) {
    value = textOf(member);
  } else {
    return;
  }
  if (value.empty()) return;
  if (text.size() > 1) text += ", ";
  text.append(name).append("=").append(value);
}

template <class T> std::string textOf(const T& value) {
  if constexpr (std::is_enum_v<T>) {
    return std::to_string(static_cast<int>(value));
  } else if constexpr (std::is_arithmetic_v<T>) {
    return std::to_string(value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    return '"' + toUtf8(value) + '"';
  } else if constexpr (std::is_same_v<T, Bytes>) {
    return std::to_string(value.size()) + " bytes";
  } else if constexpr (requires { value.value.index(); }) {  // a union
    return std::visit(
        [](const auto& data) {
          if constexpr (IsRecord<std::remove_cvref_t<decltype(data)>>) return textOf(data);
          return std::string();
        },
        value.value);
  } else if constexpr (IsRecord<T>) {
    std::string text = "{";
    constexpr MemberNames names = MemberNames::of<T>();
    int index = 0;
    visit(value, [&](auto&, auto&... members) { (addMember(text, names[++index], members), ...); });
    return text + "}";
  } else {
    std::string text = "[";
    for (const auto& entry : value) text.append(text.size() > 1 ? ", " : "").append(textOf(entry));
    return text + "]";
  }
}

using Texts = std::map<int, std::string (*)(const Packet&)>;

template <class Packets> Texts textsOf() {
  Texts texts;
  Packets::forEach([&]<class P>() {
    texts[keyOf<P>] = [](const Packet& packet) {
      const auto read = packetIn<P>(packet);
      return read ? textOf(*read) : "damaged";
    };
  });
  return texts;
}

std::string textOf(const Texts& texts, const Packet& packet) {
  const auto found = texts.find(packet.key);
  const std::string fields =
      found == texts.end() ? std::to_string(packet.fields.size()) + " bytes" : found->second(packet);
  return packetName(packet.key) + " " + fields;
}

}  // namespace

std::string clientPacketText(const Packet& packet) {
  static const Texts texts = [] {
    Texts all = textsOf<ClientPackets>();
    const auto secret = [](const Packet&) { return std::string("(secret)"); };
    for (const int key :
         {keyOf<LoginRequestClientPacket>, keyOf<AccountCreateClientPacket>, keyOf<AccountAgreeClientPacket>})
      all[key] = secret;
    return all;
  }();
  return textOf(texts, packet);
}

std::string serverPacketText(const Packet& packet) {
  static const Texts texts = textsOf<ServerPackets>();
  return textOf(texts, packet);
}

}  // namespace pavrek::sandbox

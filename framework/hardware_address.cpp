#include <algorithm>
#include <cstring>
#include <map>
#include <memory>

#include "framework/net_system.h"
#include "framework/system.h"
#ifdef _WIN32
#include <iphlpapi.h>
#else
#include <ifaddrs.h>
#ifdef __APPLE__
#include <net/if_dl.h>
#else
#include <netpacket/packet.h>
#endif
#endif

namespace pavrek {

namespace {

using HardwareAddress = std::array<uint8_t, 6>;

struct NetworkCard {
  std::vector<std::string> addresses = {};  // as text
  std::optional<HardwareAddress> hardware = {};
};

std::string asText(const sockaddr* address) {
  char text[NI_MAXHOST] = {};
  const socklen_t size = address->sa_family == AF_INET ? sizeof(sockaddr_in) : sizeof(sockaddr_in6);
  ::getnameinfo(address, size, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
  return text;
}

std::optional<HardwareAddress> sixBytes(const void* bytes, size_t size) {
  HardwareAddress address = {};
  if (size == address.size()) std::memcpy(address.data(), bytes, size);
  if (address == HardwareAddress{}) return {};  // a loopback has only zeros
  return address;
}

std::vector<NetworkCard> networkCards() {
  std::vector<NetworkCard> result;
#ifdef _WIN32
  std::vector<IP_ADAPTER_ADDRESSES> adapters(256);
  auto size = static_cast<ULONG>(adapters.size() * sizeof adapters[0]);
  if (GetAdaptersAddresses(AF_UNSPEC, 0, nullptr, adapters.data(), &size) != ERROR_SUCCESS) return {};
  for (const auto* each = adapters.data(); each; each = each->Next) {
    NetworkCard& card = result.emplace_back();
    card.hardware = sixBytes(each->PhysicalAddress, each->PhysicalAddressLength);
    for (const auto* own = each->FirstUnicastAddress; own; own = own->Next) {
      card.addresses.push_back(asText(own->Address.lpSockaddr));
    }
  }
#else
  ifaddrs* list = nullptr;
  if (::getifaddrs(&list) != 0) return {};
  std::map<std::string, NetworkCard> byName;
  for (const auto* each = list; each; each = each->ifa_next) {
    NetworkCard& card = byName[each->ifa_name];
    if (!each->ifa_addr) continue;
    switch (each->ifa_addr->sa_family) {
      case AF_INET:
      case AF_INET6: card.addresses.push_back(asText(each->ifa_addr)); break;
#ifdef __APPLE__
      case AF_LINK: {
        const auto* link = reinterpret_cast<const sockaddr_dl*>(each->ifa_addr);
        card.hardware = sixBytes(LLADDR(link), link->sdl_alen);
        break;
      }
#else
      case AF_PACKET: {
        const auto* link = reinterpret_cast<const sockaddr_ll*>(each->ifa_addr);
        card.hardware = sixBytes(link->sll_addr, link->sll_halen);
        break;
      }
#endif
      default: break;
    }
  }
  ::freeifaddrs(list);
  result.reserve(byName.size());
  for (auto& [name, card] : byName) result.push_back(std::move(card));
#endif
  return result;
}

}  // namespace

std::optional<HardwareAddress> hardwareAddress() {
  startNetwork();
  addrinfo *own = nullptr, wanted = {};
  wanted.ai_socktype = SOCK_STREAM;
  if (::getaddrinfo(hostName().c_str(), nullptr, &wanted, &own) != 0) return {};
  const std::unique_ptr<addrinfo, decltype(&::freeaddrinfo)> owner(own, ::freeaddrinfo);
  const auto cards = networkCards();
  for (; own; own = own->ai_next) {
    for (const auto& card : cards) {
      if (std::ranges::count(card.addresses, asText(own->ai_addr))) return card.hardware;
    }
  }
  return {};
}

}  // namespace pavrek

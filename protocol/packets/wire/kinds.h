// How one value travels.
#pragma once
#include <cstdint>
#include <string>
#include <type_traits>

#include "protocol/data/data_reader.h"
#include "protocol/data/data_writer.h"
#include "protocol/data/number_codec.h"
#include "protocol/data/protocol_charset.h"

namespace pavrek::protocol {

struct RawByte {
  using type = int;
  static constexpr int bytes = 1;
  static constexpr std::int64_t largest = 255;
  static int get(DataReader& reader) { return reader.byte(); }
  static void put(DataWriter& writer, std::int64_t value) { writer.byte(value); }
};
template <int Width> struct Number {
  using type = std::conditional_t<Width == 4, std::int64_t, int>;
  static constexpr int bytes = Width;
  static constexpr std::int64_t largest = NumberCodec::largest[Width];
  static type get(DataReader& reader) { return static_cast<type>(reader.number(Width)); }
  static void put(DataWriter& writer, std::int64_t value) { writer.number(value, Width); }
};
template <class E, class N>
struct NumberOf {  // an enumeration; a number that it does not list stays as it is
  using type = E;
  static constexpr int bytes = N::bytes;
  static E get(DataReader& reader) { return static_cast<E>(N::get(reader)); }
  static void put(DataWriter& writer, E value) { N::put(writer, static_cast<std::int64_t>(value)); }
};
template <class N> struct Truth {
  using type = bool;
  static constexpr int bytes = N::bytes;
  static bool get(DataReader& reader) { return N::get(reader) != 0; }
  static void put(DataWriter& writer, bool value) { N::put(writer, value); }
};
struct RestAsText {
  using type = std::string;
  static std::string get(DataReader& reader) { return textOf(reader.rest()); }
  static void put(DataWriter& writer, const std::string& text) { writer.text(text); }
};
struct RestAsBytes {
  using type = Bytes;
  static Bytes get(DataReader& reader) {
    const std::string_view rest = reader.rest();
    return Bytes(rest.begin(), rest.end());
  }
  static void put(DataWriter& writer, const Bytes& bytes) {
    writer.out.insert(writer.out.end(), bytes.begin(), bytes.end());
  }
};

}  // namespace pavrek::protocol

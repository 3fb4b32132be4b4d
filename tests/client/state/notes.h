// Writes down what a listener is told: "event value value, ...".
#pragma once
#include <sstream>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace pavrek {

class Notes {
public:
  template <class... A> void add(std::string_view event, const A&... values) {
    line_ << (line_.tellp() > 0 ? ", " : "") << event;
    (addValue(values), ...);
  }
  std::string take() { return std::exchange(line_, {}).str(); }

private:
  template <class T> void addValue(const T& value) {
    if constexpr (requires { value.set; }) {  // a member of a packet
      addValue(*value);
    } else if constexpr (requires { value.x; }) {
      line_ << ' ' << value.x << '/' << value.y;
    } else if constexpr (std::is_enum_v<T>) {
      line_ << ' ' << static_cast<int>(value);
    } else {
      line_ << ' ' << value;
    }
  }
  std::ostringstream line_;
};

}  // namespace pavrek

#include "protocol/packets/wire/member_names.h"

namespace pavrek::protocol {

std::string_view MemberNames::operator[](int index) const {
  std::size_t end = signature_.find('}');
  while (index-- > 0) end = signature_.find('}', end + 1);
  const std::string_view address = signature_.substr(0, signature_.find_last_not_of(")}", end) + 1);
  return address.substr(address.find_last_of(":.") + 1);
}

}  // namespace pavrek::protocol

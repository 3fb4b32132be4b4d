#include "client/controllers/controllers.h"

namespace pavrek {

// Here, so that it is compiled once.
Controllers::Controllers(ClientSession& session) : session(session) {}
Controllers::~Controllers() = default;

}  // namespace pavrek

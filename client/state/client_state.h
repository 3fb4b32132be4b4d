// How far the road from the first connection to the map has been walked.
#pragma once

namespace pavrek {

enum class ClientState { UNINITIALIZED, INITIALIZED, LOGGED_IN, ENTERING_GAME, IN_GAME };

}  // namespace pavrek

#include <cstdio>
#include <exception>

#include "client/core/client_application.h"

int main() {
  try {
    return pavrek::ClientApplication().run();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "Pavrek cannot start: %s\n", error.what());
    return 1;
  }
}

#!/usr/bin/env bash
# Finds on Debian what would stop the compilers of macOS and Windows.
set -euo pipefail
cd "$(dirname "$0")/.."
source scripts/setup.sh compilers

echo "As on macOS: clang and libc++"
build clang --target pavrek pavrek-data pavrek-server

echo "For Windows: what framework/ has for it alone"
# A declaration is missing where system.h has changed, and Windows still has the old form.
x86_64-w64-mingw32-g++-posix -std=c++20 -fsyntax-only -Wall -Wextra -Wmissing-declarations -Werror -I. \
  $(grep -l _WIN32 framework/*.cpp)

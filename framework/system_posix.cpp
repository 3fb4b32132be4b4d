#ifndef _WIN32
#include <fcntl.h>
#include <ifaddrs.h>
#include <netdb.h>
#include <netinet/in.h>
#include <poll.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <cstring>
#include <utility>

#include "framework/system.h"
#ifdef __APPLE__
#include <crt_externs.h>
#include <mach-o/dyld.h>
#include <net/if_dl.h>
#else
#include <netpacket/packet.h>
#endif

namespace pavrek {

namespace {

char** environment() {
#ifdef __APPLE__
  return *_NSGetEnviron();
#else
  return environ;
#endif
}

struct Pipe {
  int ends[2] = {-1, -1};  // to read from, to write to
  Pipe() {
    if (pipe(ends) != 0) return;
    for (const int end : ends) fcntl(end, F_SETFD, FD_CLOEXEC);
  }
  ~Pipe() {
    for (const int end : ends) {
      if (end >= 0) close(end);
    }
  }
};

// False: the other side still writes when the time is over.
bool readToEnd(int from, std::string& text, int milliseconds) {
  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + std::chrono::milliseconds(milliseconds);
  while (true) {
    const auto left = std::chrono::ceil<std::chrono::milliseconds>(end - Clock::now()).count();
    pollfd news{from, POLLIN, 0};
    if (left <= 0 || poll(&news, 1, static_cast<int>(left)) == 0) return false;
    char part[4096];
    const ssize_t size = read(from, part, sizeof part);
    if (size == 0) return true;
    if (size > 0) text.append(part, static_cast<size_t>(size));
  }
}

pid_t start(const std::vector<std::string>& words, int output) {
  std::vector<char*> arguments;
  for (const auto& word : words) arguments.push_back(const_cast<char*>(word.c_str()));
  arguments.push_back(nullptr);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_addopen(&files, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
  posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
  posix_spawn_file_actions_adddup2(&files, output, STDERR_FILENO);
  posix_spawnattr_t attributes;
  posix_spawnattr_init(&attributes);
  posix_spawnattr_setflags(&attributes,
                           POSIX_SPAWN_SETPGROUP);  // a group of its own, to end it with its children
  pid_t process = 0;
  const int error =
      posix_spawnp(&process, arguments[0], &files, &attributes, arguments.data(), environment());
  posix_spawnattr_destroy(&attributes);
  posix_spawn_file_actions_destroy(&files);
  return error == 0 ? process : 0;
}

bool sameAddress(const sockaddr* a, const sockaddr* b) {
  if (a->sa_family != b->sa_family) return false;
  if (a->sa_family == AF_INET) {
    return std::memcmp(&reinterpret_cast<const sockaddr_in*>(a)->sin_addr,
                       &reinterpret_cast<const sockaddr_in*>(b)->sin_addr, sizeof(in_addr)) == 0;
  }
  return a->sa_family == AF_INET6 &&
         std::memcmp(&reinterpret_cast<const sockaddr_in6*>(a)->sin6_addr,
                     &reinterpret_cast<const sockaddr_in6*>(b)->sin6_addr, sizeof(in6_addr)) == 0;
}

// The name of the first interface that carries one of the addresses.
std::optional<std::string> interfaceOf(const addrinfo* addresses, const ifaddrs* interfaces) {
  for (; addresses; addresses = addresses->ai_next) {
    for (const auto* each = interfaces; each; each = each->ifa_next) {
      if (each->ifa_addr && sameAddress(each->ifa_addr, addresses->ai_addr)) return each->ifa_name;
    }
  }
  return {};
}

// The link layer's part of an interface, when it holds an address of six bytes.
std::optional<std::array<uint8_t, 6>> linkAddress(const sockaddr* address) {
  std::array<uint8_t, 6> bytes;
#ifdef __APPLE__
  if (address->sa_family != AF_LINK) return {};
  const auto* link = reinterpret_cast<const sockaddr_dl*>(address);
  if (link->sdl_alen != bytes.size()) return {};
  std::memcpy(bytes.data(), LLADDR(link), bytes.size());
#else
  if (address->sa_family != AF_PACKET) return {};
  const auto* link = reinterpret_cast<const sockaddr_ll*>(address);
  if (link->sll_halen != bytes.size()) return {};
  std::memcpy(bytes.data(), link->sll_addr, bytes.size());
#endif
  if (bytes == std::array<uint8_t, 6>{}) return {};  // a loopback
  return bytes;
}

}  // namespace

std::optional<ProcessResult> runProcess(const std::vector<std::string>& words, int milliseconds) {
  Pipe output;
  const pid_t process = output.ends[1] >= 0 ? start(words, output.ends[1]) : 0;
  if (process == 0) return {};
  close(std::exchange(output.ends[1], -1));

  ProcessResult result;
  const bool ended = readToEnd(output.ends[0], result.output, milliseconds);
  if (!ended) kill(-process, SIGKILL);
  int status = 0;
  waitpid(process, &status, 0);
  if (!ended) return {};
  result.status = WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
  return result;
}

System thisSystem() {
#ifdef __APPLE__
  return System::MacOs;
#else
  return System::Linux;
#endif
}

std::string hostName() {
  char name[256] = {};
  gethostname(name, sizeof name - 1);
  return name;
}

File programFolder() {
#ifdef __APPLE__
  char path[4096] = {};
  uint32_t size = sizeof path;
  if (_NSGetExecutablePath(path, &size) != 0) return File(".");
  const std::filesystem::path program = path;
#else
  const std::filesystem::path program = "/proc/self/exe";
#endif
  std::error_code error;
  return File(std::filesystem::canonical(program, error).parent_path());
}

std::optional<File> userFolder() {
  const char* home = std::getenv("HOME");
  if (!home || !*home) return {};
  return File(home);
}

std::optional<std::array<uint8_t, 6>> hardwareAddress() {
  std::optional<std::array<uint8_t, 6>> result;
  addrinfo *own = nullptr, wanted = {};
  wanted.ai_socktype = SOCK_STREAM;
  ifaddrs* interfaces = nullptr;
  if (getaddrinfo(hostName().c_str(), nullptr, &wanted, &own) == 0 && getifaddrs(&interfaces) == 0) {
    if (const auto name = interfaceOf(own, interfaces)) {
      for (auto* each = interfaces; each && !result; each = each->ifa_next) {
        if (each->ifa_addr && *name == each->ifa_name) result = linkAddress(each->ifa_addr);
      }
    }
  }
  if (own) freeaddrinfo(own);
  if (interfaces) freeifaddrs(interfaces);
  return result;
}

std::vector<Volume> volumes() { return {}; }

std::tm localTime(int64_t millis) {
  const auto seconds = static_cast<std::time_t>(millis / 1000);
  std::tm time = {};
  localtime_r(&seconds, &time);
  return time;
}

}  // namespace pavrek
#endif

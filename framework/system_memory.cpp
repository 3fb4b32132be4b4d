#include "framework/system.h"
#ifdef _WIN32
#include <windows.h>
// needs windows.h before it
#include <psapi.h>
#elif defined(__APPLE__)
#include <mach/mach.h>
#else
#include <unistd.h>

#include <fstream>
#endif

namespace pavrek {

int64_t memoryInUse() {
#ifdef _WIN32
  PROCESS_MEMORY_COUNTERS counters = {};
  return GetProcessMemoryInfo(GetCurrentProcess(), &counters, sizeof counters)
             ? int64_t(counters.WorkingSetSize)
             : 0;
#elif defined(__APPLE__)
  mach_task_basic_info info = {};
  mach_msg_type_number_t size = MACH_TASK_BASIC_INFO_COUNT;
  const auto result = task_info(mach_task_self(), MACH_TASK_BASIC_INFO, task_info_t(&info), &size);
  return result == KERN_SUCCESS ? int64_t(info.resident_size) : 0;
#else
  std::ifstream pages("/proc/self/statm");
  int64_t whole = 0, resident = 0;
  pages >> whole >> resident;
  return resident * sysconf(_SC_PAGESIZE);
#endif
}

}  // namespace pavrek

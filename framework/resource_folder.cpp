#include "framework/system.h"

namespace pavrek {

File resourceFolder() { return File(PAVREK_RESOURCES); }

}  // namespace pavrek

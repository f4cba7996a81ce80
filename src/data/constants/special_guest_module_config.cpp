/*
 * Finds the wait before the rich guest's next unbidden visit.
 */
#include "data/constants/special_guest_module_config.h"

#include "engine/platform/log.h"

namespace Tamber {

int BigStomachKingModuleConfig::GetGenSpaceMs(int hasServeNum) {
  for (std::size_t i = 0; i < GEN_SPACE_NUM_LIST.size(); ++i) {
    // The first larger number wins: 0 visits give 120000, 6 and 7 both 720000, and 8 falls through
    // to the week.
    if (GEN_SPACE_NUM_LIST[i] > hasServeNum) return GEN_SPACE_MS_LIST[i];
  }
  LogWarning("reach max num. not appear again!");
  return MAX_GEN_SPACE_MS;
}

}  // namespace Tamber

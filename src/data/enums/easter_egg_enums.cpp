/*
 * Builds the text key of a clue item from its number.
 */
#include "data/enums/easter_egg_enums.h"

namespace Tamber {

std::string EasterEggClueItemEnumExtension::GetNameKey(EasterEggClueItemEnum item) {
  return "easter_egg_clue_item_" + std::to_string(static_cast<int>(item));
}

}  // namespace Tamber

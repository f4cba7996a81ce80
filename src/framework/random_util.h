#pragma once

#include <string>
#include <vector>

#include "engine/time/random.h"
#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Quillon {

// All draws are fair and come from the one dice of the engine.
class RandomUtil {
 public:
  static const std::string RANDOM_STR_TEMPLATE;

  static int RandomExclude(int min, int max) { return static_cast<int>(dice.Integer(min, max)); }
  static int RandomInclude(int min, int max) {
    return static_cast<int>(dice.Integer(min, std::int64_t{max} + 1));
  }
  static float RandomExclude(float min, float max) { return dice.Real(min, max); }
  static float RandomInclude(float min, float max) { return dice.Real(min, max + 1e-10f); }
  static int RandomInclude(Vec2Int range) { return RandomInclude(range.x, range.y); }
  static int RandomExclude(Vec2Int range) { return RandomExclude(range.x, range.y); }
  static float RandomExclude(Vec2 range) { return RandomExclude(range.x, range.y); }

  static bool RandomByPercent(float percent) { return static_cast<float>(RandomExclude(0, 100)) < percent; }

  // The list must not be empty.
  template <class List>
  static auto& RandomElement(List& list) {
    return list[static_cast<std::size_t>(dice.Integer(0, static_cast<std::int64_t>(list.size())))];
  }
  template <class Enum>
  static Enum RandomEnumValue() {
    return static_cast<Enum>(RandomElement(TypeOf<Enum>().members).number);
  }
  // Each index with a chance proportional to its weight; -1 when there is nothing to choose.
  static int RandomIndexByWeight(const std::vector<int>& list);

  static std::string RandomString(int length);      // letters and digits
  static std::string RandomPureString(int length);  // letters
};

}  // namespace Quillon

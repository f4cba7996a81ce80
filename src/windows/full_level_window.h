#pragma once

#include <string>
#include <vector>

#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Congratulates on a showroom in which nothing is left to upgrade.
class FullLevelWindow : public WindowBase {
 public:
  Ref<Particles> leftSprinkle, rightSprinkle, star;
  Ref<LocalizationText> descText;
  std::vector<std::string> descKeyList{"full_level_desc_1", "full_level_desc_2", "full_level_desc_3",
                                       "full_level_desc_4"};
  Ref<Image> showroom;
  COMPONENT(FullLevelWindow, WindowBase, leftSprinkle, rightSprinkle, star, descText, descKeyList, showroom)
  METHODS(FullLevelWindow, CloseBtnClick)

  void OnStart() override;
  void CloseBtnClick();
};

}  // namespace Tamber

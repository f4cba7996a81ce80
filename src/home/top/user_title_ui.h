#pragma once

#include "engine/ui/button.h"
#include "framework/localization_text.h"

namespace Tamber {

// The name of the showroom on screen, on the button that opens the map.
class UserTitleUI : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<UserTitleUI> instance;
  Ref<LocalizationText> titleText;
  Ref<Button> mapBtn;
  bool cantShow = false;  // a tutorial has no use for the map
  COMPONENT(UserTitleUI, Component, titleText, mapBtn)
  METHODS(UserTitleUI, MapBtnClick)

  void Refresh();
  void MapBtnClick();

  void OnCreate() override { instance = this; }
  void OnStart() override;
};

}  // namespace Tamber

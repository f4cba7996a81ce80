#pragma once

#include "engine/objects/object.h"
#include "engine/ui/button.h"
#include "framework/names.h"

namespace Tamber {

// The two arrows between the column of showrooms and the racing garage.
class HomeChangeSceneArrowHolder : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeChangeSceneArrowHolder> instance;
  Ref<Button> leftArrowBtn, rightArrowBtn;
  Ref<Object> rightArrowRedDotObj;
  COMPONENT(HomeChangeSceneArrowHolder, Component, leftArrowBtn, rightArrowBtn, rightArrowRedDotObj)

  static constexpr double PANEL_SECONDS = 1.5;  // until the panel of a showroom that opens has left

  void Init();
  void Refresh();
  void RefreshRedDotState();
  void ChangeShowState(bool state) { GetObject().SetActive(state); }

  void OnCreate() override { instance = this; }

 private:
  void AddEvent();
};

}  // namespace Tamber

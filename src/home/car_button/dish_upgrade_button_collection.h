#pragma once

#include <vector>

#include "engine/ui/layout_group.h"
#include "home/car_button/dish_upgrade_button.h"
#include "home/car_button/rocket_launch_button.h"

namespace Tamber {

// How far apart so many buttons stand, in design pixels.
struct BtnLayoutConfig {
  static float GetLeftPaddingByBtnNum(int btnNum);
  static float GetSpacingByBtnNum(int btnNum);
};

// One button for each car of the showroom on screen.
class DishUpgradeButtonCollection : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<DishUpgradeButtonCollection> instance;
  std::vector<Ref<DishUpgradeButton>> buttonList;
  Ref<RocketLaunchButton> rocketLaunchButton;
  Ref<LayoutGroup> layoutGroup;
  COMPONENT(DishUpgradeButtonCollection, Component, buttonList, rocketLaunchButton, layoutGroup)

  void Init();

  DishUpgradeButton* FindButton(int carId) const;  // null when no button shows that car
  // The same, or else the first button: for whoever only wants to know where.
  DishUpgradeButton* GetButtonPosById(int carId) const;
  // The first car in that state that the player can pay; null when there is none.
  DishUpgradeButton* FindAffordable(DishUpgradeButtonState state) const;

  void OnCreate() override { instance = this; }

 private:
  void Build();
  void SpaceOut(int btnNum);
  void RefreshShowState();
};

}  // namespace Tamber

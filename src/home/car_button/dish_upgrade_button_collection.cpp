#include "home/car_button/dish_upgrade_button_collection.h"

#include <algorithm>

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "data/tables/car_config_accessor.h"
#include "engine/platform/log.h"
#include "home/home_camera_mgr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

namespace {

struct RowSpacing {
  float leftPadding, spacing;
};

const RowSpacing& SpacingOf(int btnNum) {
  static constexpr RowSpacing ROWS[] = {{323, 0}, {206, 136}, {78, 143}, {50, 82}, {32, 46}};
  if (btnNum >= 1 && btnNum <= static_cast<int>(std::size(ROWS))) return ROWS[btnNum - 1];
  LogError("unknown btnNum:{0}", btnNum);
  return ROWS[std::size(ROWS) - 1];
}

}  // namespace

float BtnLayoutConfig::GetLeftPaddingByBtnNum(int btnNum) { return SpacingOf(btnNum).leftPadding; }
float BtnLayoutConfig::GetSpacingByBtnNum(int btnNum) { return SpacingOf(btnNum).spacing; }

void DishUpgradeButtonCollection::Init() {
  Build();
  StoreSceneSwitchEventHolder::ON_STORE_SCENE_SWITCH.AddListener(this, &DishUpgradeButtonCollection::Build);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, &DishUpgradeButtonCollection::Build);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, &DishUpgradeButtonCollection::RefreshShowState);
}

void DishUpgradeButtonCollection::Build() {
  const auto configs =
      CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(StoreSceneSvr::INSTANCE->GetCurSceneStayId());
  const auto* rocket = configs.size() == 1 && configs[0]->BelongTo(CarTypeEnum::ROCKET)
                           ? CarConfigAccessor::INSTANCE->GetRocketConfig(configs[0]->id)
                           : nullptr;
  const int shown = rocket ? rocket->GetTotalLaunchStage() : static_cast<int>(configs.size());
  SpaceOut(rocket ? shown + 1 : shown);
  rocketLaunchButton->GetObject().SetActive(rocket != nullptr);
  if (rocket) rocketLaunchButton->UpdateData(rocket);
  for (int i = 0; i < static_cast<int>(buttonList.size()); ++i) {
    DishUpgradeButton& button = *buttonList[i];
    if (i >= shown) {
      button.Hide();
    } else {
      button.Show(rocket ? CarOffer::OfRocket(rocket, i + 1) : CarOffer::OfCar(configs[i]));
    }
  }
  RefreshShowState();
}

void DishUpgradeButtonCollection::SpaceOut(int btnNum) {
  layoutGroup->padding.x = BtnLayoutConfig::GetLeftPaddingByBtnNum(btnNum);
  layoutGroup->spacing.x = BtnLayoutConfig::GetSpacingByBtnNum(btnNum);
  layoutGroup->ChildrenChanged();
}

void DishUpgradeButtonCollection::RefreshShowState() {
  GetObject().SetActive(HomeCameraMgr::instance->ShowsOpenShowroom());
}

DishUpgradeButton* DishUpgradeButtonCollection::FindButton(int carId) const {
  const auto found = std::ranges::find_if(
      buttonList, [&](const auto& button) { return button->Visitable() && button->IsDish(carId); });
  return found == buttonList.end() ? nullptr : found->Get();
}

DishUpgradeButton* DishUpgradeButtonCollection::GetButtonPosById(int carId) const {
  DishUpgradeButton* button = FindButton(carId);
  return button ? button : buttonList.front().Get();
}

DishUpgradeButton* DishUpgradeButtonCollection::FindAffordable(DishUpgradeButtonState state) const {
  const auto found = std::ranges::find_if(buttonList, [=](const auto& button) {
    return button->Visitable() && button->GetButtonState() == state && button->CanClick();
  });
  return found == buttonList.end() ? nullptr : found->Get();
}

}  // namespace Tamber

/*
 * Each call of Shop makes at most one tap. LookAround gathers a price tag for whatever can still
 * be bought in the showroom, FindCheapest picks from these by kind, and Tap presses the button if
 * it can be reached. Nothing is remembered between calls, so prices and coins are read afresh each
 * time.
 */
#include "devtools/shopper.h"

#include <vector>

#include "data/tables/car_config_accessor.h"
#include "data/tables/scene_config.h"
#include "engine/program/play_script.h"
#include "engine/ui/button.h"
#include "engine/ui/touch_system.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/staff_button/bottom_upgrade_bottom_collection.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"

namespace Tamber {

namespace {

using enum SceneUnlockConditionKeyEnum;

struct PriceTag {
  BigNumber price;
  bool isNewCar = false;
  bool isAskedFor = false;  // by the next showroom
  const Button* button = nullptr;
};

std::vector<PriceTag> LookAround(int sceneId) {
  std::vector<PriceTag> tags;
  // Gives null when the next showroom has no open goal of this kind, and then nothing of that kind
  // is marked as asked for.
  const auto find = [=](auto key) { return StoreSceneSvr::INSTANCE->FindNextGoal(sceneId, {key}); };
  const SceneUnlockConditionConfig* carLevel = find(DISH_LEVEL);
  for (const BaseCarConfig* config : CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId)) {
    const CarOffer car = CarOffer::OfCar(config);
    // Finished cars have no next price and would otherwise compete as the cheapest.
    if (car.GetState() == DishUpgradeButtonState::UPGRADE_FINISH) continue;
    tags.push_back({.price = car.GetCost(),
                    .isNewCar = car.GetState() == DishUpgradeButtonState::LOCK,
                    .isAskedFor = carLevel && car.GetLevel() < carLevel->level,
                    .button = DishUpgradeButtonCollection::instance->GetButtonPosById(config->id)->button});
  }
  const auto& buttons = *BottomUpgradeBottomCollection::instance;
  const std::pair<BottomUpgradeBtn*, bool> staff[] = {
      {buttons.waiter, false},
      {buttons.chef, find(CHEF_UNLOCK_NUMBER) != nullptr},
      {buttons.guest, find(GUEST_REFRESH_TIME_LEVEL) != nullptr}};
  for (const auto& [button, isAskedFor] : staff) {
    if (button->ReachMaxLevel()) continue;
    tags.push_back({.price = BottomUpgradeBtnDataHolder::Of(button->btnType).GetCurCostCoin(),
                    .isAskedFor = isAskedFor,
                    .button = button->mainBtn});
  }
  return tags;
}

// A null kind admits all tags. The result points into the given vector, which must outlive it, and
// is null when nothing fits.
const PriceTag* FindCheapest(const std::vector<PriceTag>& tags, bool PriceTag::*kind) {
  const PriceTag* cheapest = nullptr;
  for (const PriceTag& tag : tags) {
    // The strict comparison keeps the earlier tag when prices are equal.
    if ((!kind || tag.*kind) && (!cheapest || tag.price < cheapest->price)) cheapest = &tag;
  }
  return cheapest;
}

// Unless a window or a hint lies above it.
void Tap(const Button& button) {
  const auto place = engine::FindOnScreen(button.GetObject());
  const Object* top = place ? TouchSystem::HitTestUi(*place) : nullptr;
  // The topmost hit must belong to the button, otherwise the tap is dropped and nothing is bought
  // in this call.
  if (top && top->IsBelow(&button.GetObject())) button.onClick.Invoke();
}

}  // namespace

void Shop(double caution) {
  const std::vector<PriceTag> tags = LookAround(StoreSceneSvr::INSTANCE->GetCurSceneStayId());
  const BigNumber coins = UserSvr::INSTANCE->GetCoin();
  const PriceTag* car = FindCheapest(tags, &PriceTag::isNewCar);
  // What the next showroom asks for counts only when no new car is left to buy.
  const PriceTag* goal = car ? car : FindCheapest(tags, &PriceTag::isAskedFor);
  const PriceTag* trifle = FindCheapest(tags, nullptr);
  // The goal needs just its own price; caution applies to trifles alone. With caution 2, a trifle
  // for 100 is bought from 300 coins on, which leaves 200. When the goal is something asked for
  // and still too dear, no trifle is bought, so the coins add up for it.
  if (goal && goal->price <= coins) {
    Tap(*goal->button);
  } else if (trifle && (car || !goal) && trifle->price * (1 + caution) <= coins) {
    Tap(*trifle->button);
  }
}

}  // namespace Tamber

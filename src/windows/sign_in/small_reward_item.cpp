#include "windows/sign_in/small_reward_item.h"

#include "data/constants/application_module_config.h"
#include "engine/drawing/sprite.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

namespace {

// The more diamonds, the larger the heap.
int DiamondIcon(int amount) { return amount < 50 ? 1 : amount < 100 ? 2 : amount < 200 ? 3 : 4; }

Sprite* FindIcon(const ItemConfig& reward) {
  constexpr int COIN_ICON = 6;
  switch (reward.type) {
    case ItemTypeEnum::BAG:
      return FindSprite("texture/window/sign_in/bag");
    case ItemTypeEnum::COIN:
      return TextureMgr::instance->GetSigninSprite(reward.type, COIN_ICON);
    case ItemTypeEnum::DIAMOND:
      return TextureMgr::instance->GetSigninSprite(reward.type, DiamondIcon(reward.number.GetIntValue()));
    default:
      return TextureMgr::instance->GetSigninSprite(reward.type, reward.id);
  }
}

}  // namespace

void SmallRewardItem::Init(const SignInRewardConfig& config, int next, bool canTakeToday) {
  const bool isForNow = canTakeToday && config.day == next;
  normalBg->SetActive(!isForNow);
  selectBg->SetActive(isForNow);
  mask->SetActive(config.day < next);
  day->SetNonLocalizationParam({std::to_string(config.day)});
  ShowReward(config.reward);
}

void SmallRewardItem::ShowReward(const ItemConfig& reward) {
  itemImage->SetSprite(FindIcon(reward));
  const bool isBag = reward.type == ItemTypeEnum::BAG;
  rewardName->SetText(isBag ? LocalizationMgr::INSTANCE->GetLocalizationText("sign_in_bag")
                            : ItemSvr::INSTANCE->GetItemName(reward, true));
  number->SetText("x" + reward.number.GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
  if (!contents) return;
  contents->SetActive(isBag);
  if (isBag) content->ShowAll(reward.GetBagAllNumberItemList());
}

void SmallRewardItem::Stamp() {
  normalBg->SetActive(true);
  selectBg->SetActive(false);
  mask->SetActive(true);
  effect->Play();
  tween::PunchScale(&GetObject(), {0.12f, 0.12f}, 0.4f, 4);
}

}  // namespace Tamber

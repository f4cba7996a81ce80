/*
 * Draws what a talk with a guest brings and hands it to ItemSvr at once; the returned result tells
 * the caller what was granted. Discount and Chat raise notWatchAdCount, from which
 * GetAdRewardMultiple derives the factor for the next GetAdReward, and that sets the count back to
 * 0. Praise is left out while its box is full or not unlocked.
 */
#include "services/guest_talk_svr.h"

#include "data/lookup.h"
#include "data/tables/car_config_accessor.h"
#include "engine/types/make_instance.h"
#include "services/car_svr.h"
#include "services/item_svr.h"
#include "services/praise_svr.h"
#include "services/store_scene_svr.h"

template class engine::Instance<Tamber::GuestTalkSvr>;

namespace Tamber {

namespace {

const GuestTalkConfigAccessor& Table() { return *GuestTalkConfigAccessor::INSTANCE; }

bool IsPraiseAvailable() {
  return !PraiseSvr::INSTANCE->CheckBoxCountMax() &&
         StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::PRAISE_BOX);
}

// The second weight is that of praise.
int DrawOutcome(std::vector<int> weights) {
  // Set to 0 rather than removed, so that the later outcomes keep their index: {5, 3, 2} becomes
  // {5, 0, 2}, and coins are still outcome 2 in Chat. The weights are a copy, so the table stays
  // as it is.
  if (weights.size() > 1 && !IsPraiseAvailable()) weights[1] = 0;
  return RandomUtil::RandomIndexByWeight(weights);
}

// A car that is not in the table is worth nothing, and CarSvr is not asked about it.
BigNumber GetCarPrice(int dishId) {
  return CarConfigAccessor::INSTANCE->GetCarConfig(dishId)
             ? CarSvr::INSTANCE->CalculateNormalCarSellCoin(dishId, true)
             : BigNumber::ZERO;
}

GuestTalkResultData Grant(const ItemConfig& reward) {
  ItemSvr::INSTANCE->IncreaseItem(reward, true, CoinIncreaseReasonEnum::UNKNOWN);
  return {true, reward, {reward}};
}

}  // namespace

GuestTalkResultData GuestTalkSvr::Discount() {
  const bool isStar = DrawOutcome(Table().GetDiscountRandomWeightList()) == 0;
  ++data.notWatchAdCount;
  MarkSave();
  return Grant({.type = isStar ? ItemTypeEnum::SCENE_STAR : ItemTypeEnum::SCENE_PRAISE, .number = 1});
}

GuestTalkResultData GuestTalkSvr::Chat(int dishId) {
  const int multiple = RandomUtil::RandomInclude(Table().GetChatMinRandomRewardMultiple(),
                                                 Table().GetChatMaxRandomRewardMultiple());
  // Counted before the draw, so a chat that brings nothing counts too.
  ++data.notWatchAdCount;
  MarkSave();
  switch (DrawOutcome(Table().GetChatRandomWeightList())) {
    case 0:
      return Grant({.type = ItemTypeEnum::SCENE_STAR, .number = multiple});
    case 1:
      return Grant({.type = ItemTypeEnum::SCENE_PRAISE, .number = multiple});
    case 2:
      return Grant({.type = ItemTypeEnum::COIN, .number = GetCarPrice(dishId) * multiple});
    default:
      // Any outcome past the coins grants nothing.
      return {};
  }
}

GuestTalkResultData GuestTalkSvr::GetAdReward(int dishId) {
  // Has to be read before the count is cleared below, or the talks so far would not matter. It
  // applies to each reward: a default of 2 stars times 3 gives 6.
  const int multiple = GetAdRewardMultiple();
  std::vector<ItemConfig> rewards{
      {.type = ItemTypeEnum::SCENE_STAR, .number = Table().GetAdRewardDefaultStarNumber() * multiple}};
  if (IsPraiseAvailable()) {
    rewards.push_back(
        {.type = ItemTypeEnum::SCENE_PRAISE, .number = Table().GetAdRewardDefaultPraiseNumber() * multiple});
  }
  rewards.push_back(
      {.type = ItemTypeEnum::COIN,
       .number = GetCarPrice(dishId) * Table().GetAdRewardDefaultDishPriceMultiple() * multiple});
  ItemSvr::INSTANCE->IncreaseMultipleItem(rewards, true, CoinIncreaseReasonEnum::UNKNOWN);
  data.notWatchAdCount = 0;
  MarkSave();
  // The single reward stays empty here, as there are several; Grant fills in both.
  return {true, {}, rewards};
}

int GuestTalkSvr::GetAdRewardMultiple() const {
  return NearestValue(Table().GetAdRewardMultipleList(), data.notWatchAdCount);
}

}  // namespace Tamber

#pragma once

#include "app/events/event_types.h"

// The player's money, level and boosts.
namespace Tamber {

struct UserEventHolder {
  static inline GlobalEvent<UserEvent> ON_LEVEL_CHANGE;  // the new level
  static inline GlobalEvent<UserNoParamEvent> ON_LEVEL_CHANGE_NO_PARAM;
  static inline GlobalEvent<UserCoinChangeEvent> ON_COIN_CHANGE;  // what came in; negative when spent
  static inline GlobalEvent<UserNoParamEvent> ON_COIN_CHANGE_NO_PARAM;
  static inline GlobalEvent<UserEvent> ON_PRAISE_CHANGE;              // the praise count now
  static inline GlobalEvent<UserEvent> ON_HOT_SELL_STAR_CHANGE;       // the stars now
  static inline GlobalEvent<UserExpEvent> ON_EXP_CHANGE;              // the experience now
  static inline GlobalEvent<UserDiamondEventLong> ON_DIAMOND_CHANGE;  // the diamonds now
};

struct UpgradeBtnEventHolder {
  static inline GlobalEvent<UpgradeBtnEvent> ON_MENU_UPGRADE;   // a car or rocket was unlocked or upgraded
  static inline GlobalEvent<UpgradeBtnEvent> ON_STAFF_UPGRADE;  // chefs, guests or waiters
  static inline GlobalEvent<UpgradeBtnEvent> ON_TABLE_UPGRADE;
};

struct BuffEventHolder {
  static inline GlobalEvent<BuffEvent> ON_BUFF_START;
  static inline GlobalEvent<BuffEvent> ON_BUFF_REMOVE;
};

struct GlobalBuffEventHolder {
  static inline GlobalEvent<GlobalBuffEvent> ON_BUFF_ENABLE;
  static inline GlobalEvent<GlobalBuffEvent> ON_BUFF_DISABLE;
};

struct HotSellEventHolder {
  using HotSellChangeEvent = MulticastEvent<bool>;
  static inline GlobalEvent<HotSellChangeEvent> ON_HOT_SELL_STATE_CHANGE;  // a fever starts or ends
  static inline GlobalEvent<PlainEvent> ON_HOT_SELL_COMPLETE_END_CHANGE;   // its closing scene is over
};

struct PraiseEventHolder {
  static inline GlobalEvent<PraisePosEvent> PRAISE_CREATE_EVENT;  // where it drops
  static inline GlobalEvent<PraiseEvent> PRAISE_CLICK_EVENT;
  static inline GlobalEvent<PraiseEvent> PRAISE_DESTROY_EVENT;
};

struct ReputationEventHolder {
  using DataReputationChangeEvent = MulticastEvent<>;
  using ReputationEffectEndEvent = MulticastEvent<int>;
  static inline GlobalEvent<DataReputationChangeEvent> ON_DATA_REPUTATION_VALUE_CHANGE;
  static inline GlobalEvent<ReputationEffectEndEvent> ON_REPUTATION_EFFECT_END;  // so much reached the bar
};

struct MallEventHolder {
  static inline GlobalEvent<VipStateChangeEvent> ON_VIP_STATE_CHANGE;
  static inline GlobalEvent<VipStateChangeEvent> ON_VIP_ANI_STATE_CHANGE;  // its animation starts or is over
  static inline GlobalEvent<PlainEvent> ON_VIP_ANI_TRIGGER;
};

struct BankEventHolder {
  static inline GlobalEvent<PlainEvent> ON_BANK_RES_AD_COUNT_CHANGE;
};

struct LuckyBagEventHolder {
  static inline GlobalEvent<LuckyBagEvent> ON_LUCKY_BAG_NOT_NUM;
  static inline GlobalEvent<LuckyBagEvent> ON_LUCKY_BAG_REFRESH_TIME;
};

struct AdControlEventHolder {
  static inline GlobalEvent<AdControlEvent> AD_REWARD_COUNT_CHANGE;
};

struct AdPlatformEventHolder {
  static inline GlobalEvent<AdPlatformEvent> ON_AD_COUNT_CHANGE;
};

}  // namespace Tamber

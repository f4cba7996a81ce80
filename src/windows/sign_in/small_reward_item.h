#pragma once

#include "data/tables/daily_reward_config.h"
#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "windows/sign_in/sign_in_reward_item.h"

namespace Tamber {

// A day of a calendar: what it brings, and whether that was taken.
class SmallRewardItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> normalBg, selectBg, mask;  // the last one lies over a day that was taken
  Ref<LocalizationText> day;
  Ref<Label> rewardName, number;
  Ref<Image> itemImage;
  Ref<Object> contents;           // a large day shows what is in its bag
  Ref<SignInRewardItem> content;  // each thing there is made like this one
  Ref<Particles> effect;
  COMPONENT(SmallRewardItem, Component, normalBg, selectBg, mask, day, rewardName, number, itemImage,
            contents, content, effect)

  // `next` is the first day that was not taken yet; the player can take it today or tomorrow.
  void Init(const SignInRewardConfig& config, int next, bool canTakeToday);
  void Stamp();  // it is taken now

 private:
  void ShowReward(const ItemConfig& reward);
};

}  // namespace Tamber

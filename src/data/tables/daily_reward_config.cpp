#include "data/tables/daily_reward_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::SignInConfigAccessor>;
template class engine::Instance<Tamber::ActivitySignInConfigAccessor>;
template class engine::Instance<Tamber::LuckyBagConfigAccessor>;
template class engine::Instance<Tamber::ReturnRewardConfigAccessor>;

namespace Tamber {

void SignInConfigAccessor::Init() {
  signInRewardConfigList =
      ConfigUtil::LoadJson<std::vector<SignInRewardConfig>>(ResConfigPathConfig::SIGN_IN_REWARD);
}

const SignInRewardConfig* SignInConfigAccessor::GetSignInRewardByDayOffset(int dayOffset) const {
  return EntryAt(signInRewardConfigList, dayOffset);
}

std::vector<const SignInRewardConfig*> SignInConfigAccessor::GetSignInRewardListByWeek(int week) const {
  const int days = static_cast<int>(signInRewardConfigList.size());
  if (week * 7 > days) --week;
  std::vector<const SignInRewardConfig*> rewards;
  for (int day = std::max(0, week - 1) * 7; day < std::min(week * 7, days); ++day) {
    rewards.push_back(GetSignInRewardByDayOffset(day));
  }
  return rewards;
}

void ActivitySignInConfigAccessor::Init() {
  signInRewardConfig = ConfigUtil::LoadJson<ActivitySignInConfig>(ResConfigPathConfig::ACTIVITY_SIGN_IN);
}

const ActivitySignInConfig::RewardConfig* ActivitySignInConfigAccessor::GetSignInRewardByDayOffset(
    int dayOffset) const {
  return EntryAt(signInRewardConfig.rewardConfigList, dayOffset);
}

void LuckyBagConfigAccessor::Init() {
  luckyBagConfig = ConfigUtil::LoadJson<LuckyBagConfig>(ResConfigPathConfig::LUCKY_BAG);
  LogInfo("luckyBagConfig:{0}", JsonUtil::ToString(luckyBagConfig));
}

}  // namespace Tamber

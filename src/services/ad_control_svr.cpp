#include "services/ad_control_svr.h"

#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "data/constants/application_module_config.h"
#include "data/tables/ad_config.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"
#include "services/mall_svr.h"
#include "services/time_filter_svr.h"

template class engine::Instance<Tamber::AdControlSvr>;

namespace Tamber {

void AdControlSvr::AfterLoad() {
  for (auto& [name, count] : data.rewardAdCount) ClampToRange("advertisement count", count, 0, 1000000);
}

void AdControlSvr::ResetDailyData() {
  data.rewardAdCount.clear();
  AdControlEventHolder::AD_REWARD_COUNT_CHANGE.Invoke();
}

bool AdControlSvr::CannotWatchRewardAd(const std::string& adName) const {
  if (ApplicationModuleConfig::IsForDevelopers() && isRewardAdUnlimited) return false;
  if (MallSvr::INSTANCE->CheckHadAnyVip()) return false;
  const AdControlConfigAccessor& table = *AdControlConfigAccessor::INSTANCE;
  int allowance = table.GetMaxDailyTotalWatchAdCount();
  const auto& minimums = table.GetIndividualAdMinWatchCountDict();
  if (const auto minimum = minimums.find(adName); minimum != minimums.end()) {
    const int count = GetRewardAdCount(adName);
    if (count == 0 || count < minimum->second) return false;
    allowance += minimum->second;
  }
  const std::vector<std::string>& sharers = table.GetCommonWatchCountAdList();
  if (!std::ranges::count(sharers, adName)) return false;
  int sum = 0;
  for (const std::string& name : sharers) sum += GetRewardAdCount(name);
  return sum >= allowance;
}

int AdControlSvr::GetRewardAdCount(const std::string& rewardAdName) const {
  const auto count = data.rewardAdCount.find(rewardAdName);
  return count == data.rewardAdCount.end() ? 0 : count->second;
}

bool AdControlSvr::CannotWatchExploreReviveAd(int exploreReviveNum) const {
  return exploreReviveNum == 0 && CannotWatchRewardAd(RewardAdControlName::EXPLORE_REVIVE);
}

void AdControlSvr::AddRewardAdCount(const std::string& rewardAdName) {
  lastPlayRewardAdMillisecond = DateUtil::GetCurMillisecond();
  ++data.rewardAdCount[rewardAdName];
  AdControlEventHolder::AD_REWARD_COUNT_CHANGE.Invoke();
  MarkSave();
}

bool AdControlSvr::CheckCanShowBannerAd(const std::string& bannerAdControlName) const {
  return AdControlConfigAccessor::INSTANCE->CheckCanShowBannerAd(bannerAdControlName);
}

bool AdControlSvr::CheckCanShowFullScreenAd(const std::string& fullScreenAdControlName) const {
  const AdControlConfigAccessor& table = *AdControlConfigAccessor::INSTANCE;
  const std::int64_t now = DateUtil::GetCurMillisecond();
  return now - TimeFilterSvr::INSTANCE->GetCurLoginTimeMs() >=
             table.GetFullScreenAdProtectMillisecondAfterLogin() &&
         now - lastPlayRewardAdMillisecond >= table.GetFullScreenAdProtectMillisecondAfterPlayRewardAd() &&
         now - lastPlayFullScreenAdMillisecond >=
             table.GetFullScreenAdProtectMillisecondAfterPlayFullScreenAd() &&
         table.CheckCanShowFullScreenAd(fullScreenAdControlName);
}

void AdControlSvr::AddFullScreenAdCount(const std::string& /*fullScreenAdName*/) {
  lastPlayFullScreenAdMillisecond = DateUtil::GetCurMillisecond();
}

void AdControlSvr::CheatSetRewardAdNotLimit() {
  if (ApplicationModuleConfig::IsForDevelopers()) isRewardAdUnlimited = !isRewardAdUnlimited;
}

}  // namespace Tamber

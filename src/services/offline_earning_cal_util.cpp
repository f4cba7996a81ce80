#include "services/offline_earning_cal_util.h"

#include "data/constants/offline_earning_module_config.h"
#include "services/offline_earning_svr.h"
#include "services/store_scene_earning_svr.h"

namespace Tamber {

using Constants = OfflineEarningModuleConfig;

std::int64_t OfflineEarningCalUtil::ComputeEffectOfflineTimeMs(std::int64_t offlineDurationMs) {
  if (offlineDurationMs < Constants::OFFLINE_SHOW_MIN_MS) return 0;
  const int level = OfflineEarningSvr::INSTANCE->GetOfflineMaxEffectTimeLevel();
  return std::min(offlineDurationMs, Constants::GetOfflineMaxEffectMs(level));
}

BigNumber OfflineEarningCalUtil::ComputedOfflineEarning(std::int64_t offlineDurationMs) {
  constexpr double SHARE = 0.5;  // of what the showrooms earn with the player
  std::int64_t second = offlineDurationMs / 1000;
  if (second < Constants::OFFLINE_SHOW_MIN_SECOND) return 0;
  const BigNumber earningPerSec = StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerSecondEarning();
  const OfflineEarningSvr& svr = *OfflineEarningSvr::INSTANCE;
  second = std::min(second, Constants::GetOfflineMaxEffectSecond(svr.GetOfflineMaxEffectTimeLevel()));
  if (svr.GetUpdateTimeCheatNum() >= Constants::MAX_UPDATE_TIME_CHEAT_NUM) {
    LogError("cheatNum:{0}! offlineSecond:{1}, earningPerSec:{2}", svr.GetUpdateTimeCheatNum(), second,
             earningPerSec.ToString());
    second =
        std::min<std::int64_t>(second, Constants::MAX_EFFECT_SECOND_AFTER_REACH_MAX_UPDATE_TIME_CHEAT_NUM);
  }
  return earningPerSec * second * SHARE;
}

}  // namespace Tamber

#pragma once

#include "data/enums/economy_enums.h"
#include "data/enums/item_enums.h"
#include "data/records/user_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The player's purse, experience, level and settings.
class UserSvr : public RecordSvr<UserData> {
 public:
  static constexpr Instance<UserSvr> INSTANCE{};
  UserSvr() : RecordSvr(StorageKeyConfig::USER) {}

  bool IncreaseCoin(BigNumber /*coin*/, CoinIncreaseReasonEnum /*reason*/, bool /*increaseTotalEarn*/) {
    return false;
  }
  bool ReduceCoin(BigNumber /*coin*/, CoinReduceReasonEnum /*reason*/) { return false; }
  bool ReduceCoinOrDiamondByType(ItemTypeEnum /*type*/, BigNumber /*reduceNum*/,
                                 CoinReduceReasonEnum /*reason*/) {
    return false;
  }
  bool IncreaseDiamond(int /*diamond*/) { return false; }
  bool ReduceDiamond(int /*diamond*/) { return false; }
  void IncreaseExp(BigNumber /*exp*/) {}
  bool CanUpgradeLevel() { return false; }
  bool ReachMaxUserLevel() { return false; }
  int GetCanUpgradeLevelNumber() { return 0; }
  bool UpgradeLevel() { return false; }
  void CheckSaveHighestSceneEarningPerMin() {}
  BigNumber GetCoin() { return data.coin; }
  std::int64_t GetDiamond() { return data.diamond; }
  BigNumber GetExp() { return data.exp; }
  int GetLevel() { return data.level; }
  BigNumber GetTotalEarnCoin() { return data.totalEarnCoin; }
  BigNumber GetHighestSceneEarningPerMin() { return data.highestSceneEarningPerMin; }
  std::string GetGameId() { return data.gameId; }
  LanguageEnum GetLanguage() { return data.language; }
  void SwitchLanguage(LanguageEnum /*language*/) {}
  bool GetAudioBgmState() { return data.isAudioBgmOn; }
  bool GetAudioEffectState() { return data.isAudioEffectOn; }
  int GetAudioBgmIndex() { return data.audioBgmIndex; }
  bool SwitchAudioBgmState() { return false; }
  bool SwitchAudioEffectState() { return false; }
  int SwitchAudioBgmIndex() { return 1; }
  void CheatQuickUpgradeLevel(int /*upgradeLevel*/) {}
};

}  // namespace Tamber::inline Service

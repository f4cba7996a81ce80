#pragma once

#include <memory>

#include "data/enums/economy_enums.h"
#include "data/enums/item_enums.h"
#include "data/records/user_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The player's purse, experience, level and settings. Coins, diamonds and experience are never below 0.
class UserSvr : public RecordSvr<UserData> {
 public:
  static constexpr Instance<UserSvr> INSTANCE{};
  UserSvr() : RecordSvr(StorageKeyConfig::USER) {}

  void PostInit() override;
  bool RealSave() override;

  // For who needs the player before the services run. Null in a new game.
  std::shared_ptr<const UserData> GetUserDataIfNullLoadFromLocalStorage() const;
  static std::shared_ptr<const UserData> GetUserDataFromLocalStorage();

  BigNumber GetCoin() const { return data.coin; }
  BigNumber GetTotalEarnCoin() const { return data.totalEarnCoin; }
  std::int64_t GetDiamond() const { return data.diamond; }
  const std::string& GetGameId() const { return data.gameId; }

  // Answer false, with nothing changed, for amounts that can't be given or taken.
  bool IncreaseCoin(BigNumber coin, CoinIncreaseReasonEnum reason, bool increaseTotalEarn);
  bool ReduceCoin(BigNumber coin, CoinReduceReasonEnum reason);  // nothing costs nothing: true for 0
  bool IncreaseDiamond(int diamond);
  bool ReduceDiamond(int diamond);
  bool ReduceCoinOrDiamondByType(ItemTypeEnum type, BigNumber reduceNum, CoinReduceReasonEnum reason);

  // Experience piles up until the player asks for the next level.
  int GetLevel() const { return data.level; }
  BigNumber GetExp() const { return data.exp; }
  void IncreaseExp(BigNumber exp);
  // Coins that the player has earned count as experience, too.
  bool Earn(BigNumber coin, CoinIncreaseReasonEnum reason);
  bool ReachMaxUserLevel() const;
  bool CanUpgradeLevel() const;
  int GetCanUpgradeLevelNumber() const;  // levels that the experience pays for
  bool UpgradeLevel();
  void CheatQuickUpgradeLevel(int upgradeLevel);

  // To be called after everything that can raise the earnings.
  void CheckSaveHighestSceneEarningPerMin();
  BigNumber GetHighestSceneEarningPerMin() const { return data.highestSceneEarningPerMin; }

  LanguageEnum GetLanguage();
  void SwitchLanguage(LanguageEnum language);
  bool GetAudioBgmState() const { return data.isAudioBgmOn; }
  bool GetAudioEffectState() const { return data.isAudioEffectOn; }
  int GetAudioBgmIndex() const { return data.audioBgmIndex; }
  // Each answers the new setting.
  bool SwitchAudioBgmState();
  bool SwitchAudioEffectState();
  int SwitchAudioBgmIndex();

 private:
  void CreateData() override;
  void AfterLoad() override;
  void RepairPurse();
  void RaiseOldAmounts();
  void ChangeCoin(BigNumber change);
  void ReachNextLevel();
  void TellLevel();
};

}  // namespace Tamber

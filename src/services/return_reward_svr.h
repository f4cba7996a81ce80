#pragma once

#include "data/records/feature_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// A reward for a player who comes back after days away. He gets it only a few times in his life.
class ReturnRewardSvr : public RecordSvr<ReturnRewardTotalData> {
 public:
  static constexpr Instance<ReturnRewardSvr> INSTANCE{};
  ReturnRewardSvr() : RecordSvr(StorageKeyConfig::RETURN_REWARD) {}

  void PostInit() override;

  // It stays due when the game is closed before it was received.
  bool HasReturnReward() const {
    return (CheckOfflineTimeEnough() || data.returnNum > data.receiveNum) && HasReceiveNum();
  }
  bool CheckOfflineTimeEnough() const;
  bool HasReceiveNum() const;
  int GetReturnNum() const { return data.returnNum; }  // starts after so long a time

  const std::vector<ItemConfig>& GetReturnRewardList();  // what ReceiveReward will give; ask before
  bool ReceiveReward();

 private:
  void AfterLoad() override;

  std::vector<ItemConfig> rewardList;
};

}  // namespace Tamber

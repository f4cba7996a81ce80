#pragma once

#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "framework/big_number.h"

namespace Tamber {

// A player level: what leads to the next, and the coins for reaching it.
struct UserLevelConfig {
  BigNumber exp;
  BigNumber coin;
  FIELDS(UserLevelConfig, exp, coin)

  bool CanUpgrade(BigNumber userExp) const { return userExp >= exp; }
};

class UserConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<UserConfigAccessor> INSTANCE{};
  void Init() override;

  const UserLevelConfig* GetUserLevelConfig(int userLevel) const;  // from 1
  int GetMaxUserLevel() const { return static_cast<int>(userLevelConfigList.size()); }
  bool ReachMaxUserLevel(int userLevel) const { return userLevel >= GetMaxUserLevel(); }

 private:
  std::vector<UserLevelConfig> userLevelConfigList;
};

}  // namespace Tamber

#pragma once

#include <string>
#include <vector>

#include "data/enums/economy_enums.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// Boosts that become another one when all are held.
struct BuffMergeConfig {
  BuffTypeEnum mergeType = BuffTypeEnum::NONE;
  std::vector<BuffTypeEnum> mergeList;
};

// A boost that leaves others behind when it ends.
struct BuffBreakConfig {
  BuffTypeEnum breakType = BuffTypeEnum::NONE;
  std::vector<BuffTypeEnum> breakList;
};

// The game starts without these rules: it keeps each boost for itself.
class BuffConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<BuffConfigAccessor> INSTANCE{};
  void Init() override;

  std::vector<const BuffMergeConfig*> CheckCanMerge(BuffTypeEnum type) const;
  BuffTypeEnum TryMergeBuff(BuffTypeEnum type1, BuffTypeEnum type2) const;  // NONE when they don't merge
  const BuffBreakConfig* CheckCanBreak(BuffTypeEnum type) const;
  std::vector<BuffTypeEnum> TryBreakBuff(BuffTypeEnum type) const;
  static std::string GetBuffName(BuffTypeEnum type);

 private:
  std::vector<BuffMergeConfig> buffMergeConfigList;
  std::vector<BuffBreakConfig> buffBreakConfigList;
};

}  // namespace Tamber

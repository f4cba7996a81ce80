#pragma once

#include "data/records/global_buff_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Boosts of all showrooms at once.
class GlobalBuffSvr : public RecordSvr<GlobalBuffTotalData> {
 public:
  static constexpr Instance<GlobalBuffSvr> INSTANCE{};
  GlobalBuffSvr() : RecordSvr(StorageKeyConfig::GLOBAL_BUFF) {}

  void OnEachRefresh(int /*ms*/) {}
  bool EnableBuff(GlobalBuffTypeEnum /*type*/, std::int64_t /*validTimeMs*/) { return false; }
  bool CheckBuffEnable(GlobalBuffTypeEnum /*type*/) { return false; }
  std::int64_t GetBuffRestTimeMs(GlobalBuffTypeEnum /*type*/) { return 0; }
  bool IsFirstEnable(GlobalBuffTypeEnum /*type*/) { return false; }
  bool IsTodayFirstEnable(GlobalBuffTypeEnum /*type*/) { return false; }
};

}  // namespace Tamber::inline Service

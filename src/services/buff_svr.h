#pragma once

#include <functional>

#include "data/records/buff_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Boosts of single showrooms.
class BuffSvr : public RecordSvr<BuffTotalData> {
 public:
  static constexpr Instance<BuffSvr> INSTANCE{};
  BuffSvr() : RecordSvr(StorageKeyConfig::BUFF) {}

  void BuffStart(const BuffData& /*buffData*/) {}
  void BuffEnd(const BuffData& /*buffData*/) {}
  void Refresh(int /*ms*/) {}
  void IterateBuffList(const std::function<void(const BuffData&)>& /*action*/) {}
  void ClearAllBuff() {}
  bool CheckHadBuff(BuffTypeEnum /*type*/) { return false; }
  std::int64_t GetBuffRestTime(BuffTypeEnum /*type*/) { return 0; }
  int GetCurSettleMultiple() { return 1; }
  bool CheckChefSpeedUpBuff(int /*sceneId*/) { return false; }
  bool CheckGuestLineUpBuff(int /*sceneId*/) { return false; }
  BuffData CreateBuffData(BuffTypeEnum /*type*/, std::int64_t /*validityTimeMs*/) { return {}; }
};

}  // namespace Tamber::inline Service

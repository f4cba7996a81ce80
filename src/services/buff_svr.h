#pragma once

#include <functional>

#include "data/records/buff_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Boosts of one showroom or all of them, at most one of each type. Most run down only while the game is
// played.
class BuffSvr : public RecordSvr<BuffTotalData> {
 public:
  static constexpr Instance<BuffSvr> INSTANCE{};
  static constexpr int PERMANENT = -1;  // a validity without end
  BuffSvr() : RecordSvr(StorageKeyConfig::BUFF) {}

  void BuffStart(BuffData buffData);  // lengthens the running one of its type, if there is one
  void BuffEnd(BuffData buffData);
  void Refresh(int ms);  // so much was played
  void IterateBuffList(const std::function<void(const BuffData&)>& action) const;
  void ClearAllBuff();

  bool CheckHadBuff(BuffTypeEnum type) const { return data.buffMap.contains(type); }
  std::int64_t GetBuffRestTime(BuffTypeEnum type) const;
  int GetCurSettleMultiple() const;
  bool CheckChefSpeedUpBuff(int sceneId) const;
  bool CheckGuestLineUpBuff(int sceneId) const;

  static BuffData CreateBuffData(BuffTypeEnum type, std::int64_t validityTimeMs);
  static BuffData CreateBuffData(const ItemConfig& itemConfig);

 private:
  void AfterLoad() override;
  BuffData* FindHolder(BuffTypeEnum type);
  BuffData Merge(const BuffData& buffData);
  void Remove(const BuffData& buffData);
  bool IsCovered(int sceneId, BuffTypeEnum type) const;
};

}  // namespace Tamber

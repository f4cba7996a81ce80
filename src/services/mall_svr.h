#pragma once

#include "data/records/mall_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

using VipDataPtr = std::shared_ptr<VipData>;

struct VipHelper {
  static std::string GetName(VipTypeEnum type);
  static bool VipIsInTime(const VipDataPtr& vipData);
};

// The player's VIP periods, one of each type. They are granted, counted down and announced, but nobody is
// treated as a VIP: all questions whether the player is one are answered with no.
class MallSvr : public RecordSvr<MallData> {
 public:
  static constexpr Instance<MallSvr> INSTANCE{};
  MallSvr() : RecordSvr(StorageKeyConfig::MALL) {}

  void PostInit() override;

  bool BuyLimitedTimeVip(std::int64_t validTimeMs);
  void BuyPropVip(float day);

  bool CheckHadAnyVip() const { return false; }
  bool CheckHadAimTypeVip(VipTypeEnum /*type*/) const { return CheckHadAnyVip(); }
  bool CheckHadPropVip() const { return CheckHadAimTypeVip(VipTypeEnum::PROP_VIP); }
  std::int64_t GetVipResetTime() const { return -1; }  // milliseconds left
  std::string GetVipResetTimeStr(const std::string& defStr) const { return defStr; }

  void RefreshVipData(int ms);
  void Refresh(int ms) { RefreshVipData(ms); }
  bool CheckVipValid();  // drops the periods that are over; whether any is left
  VipDataPtr GetAimVipData(VipTypeEnum type) const;
  void AddVipToList(const VipDataPtr& vipData);  // the longer one of a type stays
  void RemoveVipFormList(const VipDataPtr& vipData);
  void VipStart(const VipDataPtr& vipData);
  void VipEnd();

  // For developers.
  void CheatVipStateSwitch();
  void CheatClearVip();
  bool cheatVip = false;  // as the switch was left; it changes nothing

 private:
  void AfterLoad() override;
};

}  // namespace Tamber

#include "services/mall_svr.h"

#include <ranges>

#include "app/events/user_events.h"
#include "app/game_task_mgr.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"

template class engine::Instance<Tamber::MallSvr>;

namespace Tamber {

namespace {

constexpr int REFRESH_INTERVAL_MS = 1000;

VipDataPtr CreatePropVip(std::int64_t validTimeMs) {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  return std::make_shared<VipData>(VipData{.hadVip = true,
                                           .type = VipTypeEnum::PROP_VIP,
                                           .getTimeMs = now,
                                           .endTimeMs = now + validTimeMs,
                                           .restTimeMs = validTimeMs});
}

}  // namespace

std::string VipHelper::GetName(VipTypeEnum type) {
  return type == VipTypeEnum::PROP_VIP        ? "道具类VIP"
         : type == VipTypeEnum::PERMANENT_VIP ? "永久类VIP"
                                              : "VIP类型未定义";
}

bool VipHelper::VipIsInTime(const VipDataPtr& vipData) {
  return vipData && (vipData->endTimeMs < 0 || vipData->endTimeMs > DateUtil::GetCurMillisecond());
}

void MallSvr::AfterLoad() {
  LogInfo("{0}", CheckHadAnyVip() ? "有vip存续" : "vip未开通 or 失效 && 请求服务端检查数据更新");
  MarkSave();
}

void MallSvr::PostInit() {
  GameTaskMgr::instance->AddTimeTask([this] { RefreshVipData(REFRESH_INTERVAL_MS); }, REFRESH_INTERVAL_MS, -1,
                                     PeTimeEnum::MILLISECOND);
}

bool MallSvr::BuyLimitedTimeVip(std::int64_t validTimeMs) {
  VipStart(CreatePropVip(validTimeMs));
  return true;
}

void MallSvr::BuyPropVip(float day) {
  constexpr std::int64_t HOUR = 60 * 60 * 1000;
  const VipDataPtr vip = CreatePropVip(static_cast<std::int64_t>(double{day} * 24 * HOUR));
  LogInfo("道具类型 Vip 有效时长 => {0}小时,{1}", vip->validTimeMs() / HOUR, vip->validTimeMs());
  VipStart(vip);
}

// The rest of a period falls with the time of play. If the period ends sooner than that, because the game was
// closed meanwhile, the time until its end is the rest.
void MallSvr::RefreshVipData(int ms) {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  for (const VipDataPtr& vip : data.vipDataList) {
    const std::int64_t rest = vip->endTimeMs - now;
    vip->restTimeMs = rest < vip->restTimeMs ? rest : vip->restTimeMs - ms;
  }
  CheckVipValid();
}

bool MallSvr::CheckVipValid() {
  const std::vector<VipDataPtr> all = data.vipDataList;
  for (const VipDataPtr& vip : all | std::views::reverse) {
    if (VipHelper::VipIsInTime(vip)) continue;
    LogWarning("VIP 过期:{0}", VipHelper::GetName(vip->type));
    RemoveVipFormList(vip);
  }
  return !data.vipDataList.empty();
}

VipDataPtr MallSvr::GetAimVipData(VipTypeEnum type) const {
  VipDataPtr found;
  for (const VipDataPtr& vip : data.vipDataList) {
    if (vip->type == type) found = vip;
  }
  return found;
}

void MallSvr::AddVipToList(const VipDataPtr& vipData) {
  if (!vipData) return;
  if (const VipDataPtr old = GetAimVipData(vipData->type)) {
    if (vipData->restTimeMs < old->restTimeMs) return;
    LogWarning("VIP数据刷新 ：新的Vip有效时间长");
    RemoveVipFormList(old);
  }
  data.vipDataList.push_back(vipData);
  MarkSave();
}

void MallSvr::RemoveVipFormList(const VipDataPtr& vipData) {
  if (std::erase(data.vipDataList, vipData) == 0) return;
  VipEnd();
  MarkSave();
}

void MallSvr::VipStart(const VipDataPtr& vipData) {
  const bool wasVip = CheckHadAnyVip();
  AddVipToList(vipData);
  MallEventHolder::ON_VIP_ANI_TRIGGER.Invoke();
  if (!wasVip) MallEventHolder::ON_VIP_STATE_CHANGE.Invoke(true);
}

void MallSvr::VipEnd() {
  if (!CheckHadAnyVip()) MallEventHolder::ON_VIP_STATE_CHANGE.Invoke(false);
}

void MallSvr::CheatVipStateSwitch() {
  cheatVip = !cheatVip;
  if (cheatVip) MallEventHolder::ON_VIP_STATE_CHANGE.Invoke(false);
}

void MallSvr::CheatClearVip() {
  data.vipDataList.clear();
  VipEnd();
  MarkSave();
}

}  // namespace Tamber

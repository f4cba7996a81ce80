#include "services/buff_svr.h"

#include "app/events/user_events.h"
#include "data/tables/buff_config_accessor.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"

template class engine::Instance<Tamber::BuffSvr>;

namespace Tamber {

using enum BuffTypeEnum;

void BuffSvr::AfterLoad() {
  std::erase_if(data.buffMap, [](const auto& entry) {
    const auto& [type, buff] = entry;
    if (buff.type == type) return false;
    LogError("damaged buff:{0}", NameOf(type));
    return true;
  });
}

void BuffSvr::BuffStart(BuffData buffData) {
  if (BuffData* running = FindHolder(buffData.type)) {
    if (buffData.validityTimeMs <= 0 || running->validityTimeMs == PERMANENT) return;
    running->validityTimeMs += buffData.validityTimeMs;
    MarkSave();
    return;
  }
  buffData = Merge(buffData);
  data.buffMap[buffData.type] = buffData;
  BuffEventHolder::ON_BUFF_START.Invoke(buffData);
  MarkSave();
}

// The running buff that a new one would only lengthen: one of the same type, or one into which that type was
// merged.
BuffData* BuffSvr::FindHolder(BuffTypeEnum type) {
  if (const auto same = data.buffMap.find(type); same != data.buffMap.end()) return &same->second;
  for (const BuffMergeConfig* rule : BuffConfigAccessor::INSTANCE->CheckCanMerge(type)) {
    if (const auto merged = data.buffMap.find(rule->mergeType); merged != data.buffMap.end()) {
      return &merged->second;
    }
  }
  return nullptr;
}

// Merges a new buff with the running ones, which end. The merged one ends with the first of them.
BuffData BuffSvr::Merge(const BuffData& buffData) {
  for (const BuffMergeConfig* rule : BuffConfigAccessor::INSTANCE->CheckCanMerge(buffData.type)) {
    std::vector<BuffData> parts{buffData};
    for (BuffTypeEnum type : rule->mergeList) {
      if (type != buffData.type && CheckHadBuff(type)) parts.push_back(data.buffMap.at(type));
    }
    if (parts.size() < rule->mergeList.size()) continue;
    std::int64_t shortest = std::numeric_limits<std::int64_t>::max();
    std::int64_t restTimeMs = PERMANENT;
    for (const BuffData& part : parts) {
      Remove(part);
      if (part.validityTimeMs == PERMANENT || part.validityTimeMs > shortest) continue;
      shortest = part.validityTimeMs;
      restTimeMs = part.restTimeMs();
    }
    return CreateBuffData(rule->mergeType, restTimeMs);
  }
  return buffData;
}

void BuffSvr::BuffEnd(BuffData buffData) {
  Remove(buffData);
  for (BuffTypeEnum type : BuffConfigAccessor::INSTANCE->TryBreakBuff(buffData.type)) {
    BuffStart(CreateBuffData(type, PERMANENT));
  }
}

void BuffSvr::Remove(const BuffData& buffData) {
  data.buffMap.erase(buffData.type);
  BuffEventHolder::ON_BUFF_REMOVE.Invoke(buffData);
  MarkSave();
}

void BuffSvr::Refresh(int ms) {
  std::vector<BuffData> ended;
  for (auto& [type, buff] : data.buffMap) {
    if (buff.validityTimeMs == PERMANENT) continue;
    buff.gamePlayTime += ms;
    if (buff.restTimeMs() <= 0) ended.push_back(buff);
  }
  for (const BuffData& buff : ended) BuffEnd(buff);
}

void BuffSvr::IterateBuffList(const std::function<void(const BuffData&)>& action) const {
  const auto running = data.buffMap;  // the action may end them
  for (const auto& [type, buff] : running) action(buff);
}

void BuffSvr::ClearAllBuff() {
  while (!data.buffMap.empty()) BuffEnd(data.buffMap.begin()->second);
}

std::int64_t BuffSvr::GetBuffRestTime(BuffTypeEnum type) const {
  const auto buff = data.buffMap.find(type);
  return buff == data.buffMap.end() ? 0 : buff->second.restTimeMs();
}

int BuffSvr::GetCurSettleMultiple() const {
  if (CheckHadBuff(TREBLE_EARN) || CheckHadBuff(PERMANENT_TREBLE_EARN)) return 3;
  return CheckHadBuff(DOUBLE_EARN) || CheckHadBuff(PERMANENT_DOUBLE_EARN) ? 2 : 1;
}

bool BuffSvr::CheckChefSpeedUpBuff(int sceneId) const {
  return IsCovered(sceneId, CHEF_SPEED_UP) || IsCovered(sceneId, PERMANENT_CHEF_SPEED_UP);
}

bool BuffSvr::CheckGuestLineUpBuff(int sceneId) const {
  return IsCovered(sceneId, GUEST_LINE_UP_SPEED) || IsCovered(sceneId, PERMANENT_GUEST_LINE_UP_SPEED);
}

bool BuffSvr::IsCovered(int sceneId, BuffTypeEnum type) const {
  const auto buff = data.buffMap.find(type);
  return buff != data.buffMap.end() && (buff->second.sceneId == -1 || buff->second.sceneId == sceneId);
}

BuffData BuffSvr::CreateBuffData(BuffTypeEnum type, std::int64_t validityTimeMs) {
  BuffData buffData;
  buffData.type = type;
  buffData.effectiveStartTimeMs = DateUtil::GetCurMillisecond();
  buffData.validityTimeMs = validityTimeMs;
  return buffData;
}

BuffData BuffSvr::CreateBuffData(const ItemConfig& itemConfig) {
  return CreateBuffData(static_cast<BuffTypeEnum>(itemConfig.id), itemConfig.validityTimeMs);
}

}  // namespace Tamber

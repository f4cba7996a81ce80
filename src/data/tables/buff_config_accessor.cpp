#include "data/tables/buff_config_accessor.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/localization_mgr.h"

template class engine::Instance<Tamber::BuffConfigAccessor>;

namespace Tamber {

void BuffConfigAccessor::Init() {
  buffMergeConfigList = {
      {BuffTypeEnum::TREBLE_EARN, {BuffTypeEnum::DOUBLE_EARN, BuffTypeEnum::PERMANENT_DOUBLE_EARN}}};
  buffBreakConfigList = {{BuffTypeEnum::TREBLE_EARN, {BuffTypeEnum::PERMANENT_DOUBLE_EARN}}};
}

std::vector<const BuffMergeConfig*> BuffConfigAccessor::CheckCanMerge(BuffTypeEnum type) const {
  return FilterBy(buffMergeConfigList, [&](const BuffMergeConfig& config) {
    return std::ranges::find(config.mergeList, type) != config.mergeList.end();
  });
}

BuffTypeEnum BuffConfigAccessor::TryMergeBuff(BuffTypeEnum type1, BuffTypeEnum type2) const {
  for (const BuffMergeConfig* config : CheckCanMerge(type1)) {
    if (std::ranges::find(config->mergeList, type2) != config->mergeList.end()) return config->mergeType;
  }
  return BuffTypeEnum::NONE;
}

const BuffBreakConfig* BuffConfigAccessor::CheckCanBreak(BuffTypeEnum type) const {
  return FindBy(buffBreakConfigList, &BuffBreakConfig::breakType, type);
}

std::vector<BuffTypeEnum> BuffConfigAccessor::TryBreakBuff(BuffTypeEnum type) const {
  const BuffBreakConfig* config = CheckCanBreak(type);
  return config ? config->breakList : std::vector<BuffTypeEnum>();
}

std::string BuffConfigAccessor::GetBuffName(BuffTypeEnum type) {
  switch (type) {
    case BuffTypeEnum::DOUBLE_EARN:
      return LocalizationMgr::INSTANCE->GetLocalizationText("buff_name_double_earn");
    case BuffTypeEnum::PERMANENT_DOUBLE_EARN:
      return LocalizationMgr::INSTANCE->GetLocalizationText("buff_name_permanent_double_earn");
    case BuffTypeEnum::TREBLE_EARN:
      return LocalizationMgr::INSTANCE->GetLocalizationText("buff_name_treble_earn");
    default:
      return "---";
  }
}

}  // namespace Tamber

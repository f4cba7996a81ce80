#include "data/tables/staff_config.h"

#include "data/tables/fresh_line.h"
#include "engine/types/make_instance.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::WaiterConfigAccessor>;
template class engine::Instance<Tamber::ChefConfigAccessor>;

namespace Tamber {

using ContentConfig = WaiterTalkConfig::ContentConfig;

void WaiterConfigAccessor::Init() {
  attributes.Load(ResConfigPathConfig::WAITER_ATTRIBUTE_UPGRADE,
                  ResConfigPathConfig::WAITER_ATTRIBUTE_UPGRADE_ORDER);
  waiterTalkConfig = ConfigUtil::LoadJson<WaiterTalkConfig>(ResConfigPathConfig::WAITER_TALK);
}

const ContentConfig* WaiterConfigAccessor::GetRandomWaiterWelcomeTalkConfigList(int sceneId) const {
  return DrawFreshLine(FilterBy(waiterTalkConfig.welcomeList, &ContentConfig::sceneId, sceneId));
}

const ContentConfig* WaiterConfigAccessor::GetRandomWaiterGoodbyeTalkConfigList() const {
  return DrawFreshLine(waiterTalkConfig.goodbyeList);
}

const ContentConfig* WaiterConfigAccessor::GetRandomWaiterVipGoodbyeTalkConfigList() const {
  return DrawFreshLine(waiterTalkConfig.vipGoodbyeList);
}

void ChefConfigAccessor::Init() {
  attributes.Load(ResConfigPathConfig::CHEF_ATTRIBUTE_UPGRADE,
                  ResConfigPathConfig::CHEF_ATTRIBUTE_UPGRADE_ORDER);
}

}  // namespace Tamber

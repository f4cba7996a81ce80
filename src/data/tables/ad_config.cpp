#include "data/tables/ad_config.h"

#include "data/constants/ad_names.h"
#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/localization_mgr.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::AdControlConfigAccessor>;
template class engine::Instance<Tamber::AdPlatformConfigAccessor>;
template class engine::Instance<Tamber::AdPeopleConfigAccessor>;

namespace Tamber {

namespace {

bool IsOn(const std::map<std::string, bool>& switches, const std::string& name) {
  const auto found = switches.find(name);
  return found != switches.end() && found->second;
}

}  // namespace

void AdControlConfigAccessor::Init() {
  adControlConfig = ConfigUtil::LoadJson<AdControlConfig>(ResConfigPathConfig::AD_CONTROL);
}

std::string AdControlConfigAccessor::GetNotWatchAdCountTip() const {
  return fmt::format("{0}({1}/{2})", LocalizationMgr::INSTANCE->GetLocalizationText("tips_ad_limit"),
                     GetMaxDailyTotalWatchAdCount(), GetMaxDailyTotalWatchAdCount());
}

bool AdControlConfigAccessor::CheckCanShowBannerAd(const std::string& bannerAdControlName) const {
  return IsOn(adControlConfig.bannerAdControlDict, bannerAdControlName);
}

bool AdControlConfigAccessor::CheckCanShowFullScreenAd(const std::string& fullScreenAdName) const {
  return IsOn(adControlConfig.fullScreenAdControlDict, fullScreenAdName);
}

std::string AdControlConfigAccessor::GetFullScreenMediaType() const {
  const std::string& type = adControlConfig.fullScreenAdMediaType;
  return type.empty() ? FullScreenAdMediaType::VIDEO : type;
}

void AdPlatformConfigAccessor::Init() {
  adPlatformConfig = ConfigUtil::LoadJson<AdPlatformConfig>(ResConfigPathConfig::AD_PLATFORM);
}

void AdPeopleConfigAccessor::Init() {
  adPeopleConfigList = ConfigUtil::LoadJson<std::vector<AdPeopleConfig>>(ResConfigPathConfig::AD_PEOPLE);
}

const AdPeopleConfig* AdPeopleConfigAccessor::GetByGuestId(int guestId) const {
  if (const AdPeopleConfig* config = FindBy(adPeopleConfigList, &AdPeopleConfig::guestId, guestId))
    return config;
  LogError("can't find config for guestId:{0}", guestId);
  return EntryAt(adPeopleConfigList, 0);
}

}  // namespace Tamber

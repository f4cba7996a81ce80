#pragma once

#include <map>
#include <string>
#include <vector>

#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

// The rules of advertisements. Placements have the names of ad_names.h.
namespace Tamber {

struct AdControlConfig {
  int maxDailyTotalWatchAdCount = 0;                         // shared by the placements of the list below
  std::map<std::string, int> individualAdMinWatchCountDict;  // a placement's own, on top
  std::vector<std::string> commonWatchCountAdList;
  std::map<std::string, bool> bannerAdControlDict;
  std::map<std::string, bool> fullScreenAdControlDict;
  std::string fullScreenAdMediaType;
  // No full-screen advertisement so soon after these.
  std::int64_t fullScreenAdProtectMillisecondAfterLogin = 0;
  std::int64_t fullScreenAdProtectMillisecondAfterPlayFullScreenAd = 0;
  std::int64_t fullScreenAdProtectMillisecondAfterPlayRewardAd = 0;
  FIELDS(AdControlConfig, maxDailyTotalWatchAdCount, individualAdMinWatchCountDict, commonWatchCountAdList,
         bannerAdControlDict, fullScreenAdControlDict, fullScreenAdMediaType,
         fullScreenAdProtectMillisecondAfterLogin, fullScreenAdProtectMillisecondAfterPlayFullScreenAd,
         fullScreenAdProtectMillisecondAfterPlayRewardAd)
};

// Which network a day's advertisements come from, by their number.
struct AdPlatformConfig {
  struct AdPlatformNumberConfig {
    std::string platform;
    int leftIncludeRange = 0;
    int rightExcludeRange = 0;
    FIELDS(AdPlatformNumberConfig, platform, leftIncludeRange, rightExcludeRange)
  };
  std::vector<AdPlatformNumberConfig> adPlatformNumberList;
  FIELDS(AdPlatformConfig, adPlatformNumberList)
};

// A guest who pays for watching one.
struct AdPeopleConfig {
  int guestId = 0;
  std::string askWord;  // language keys
  std::string rejectWord;
  ItemConfig acceptRewardItemConfig;
  ItemConfig rejectRewardItemConfig;
  FIELDS(AdPeopleConfig, guestId, askWord, rejectWord, acceptRewardItemConfig, rejectRewardItemConfig)
};

class AdControlConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<AdControlConfigAccessor> INSTANCE{};
  void Init() override;

  std::string GetNotWatchAdCountTip() const;  // for the player to read: 今日次数已用完(20/20)
  int GetMaxDailyTotalWatchAdCount() const { return adControlConfig.maxDailyTotalWatchAdCount; }
  const std::map<std::string, int>& GetIndividualAdMinWatchCountDict() const {
    return adControlConfig.individualAdMinWatchCountDict;
  }
  const std::vector<std::string>& GetCommonWatchCountAdList() const {
    return adControlConfig.commonWatchCountAdList;
  }
  bool CheckCanShowBannerAd(const std::string& bannerAdControlName) const;
  bool CheckCanShowFullScreenAd(const std::string& fullScreenAdName) const;
  std::string GetFullScreenMediaType() const;
  std::int64_t GetFullScreenAdProtectMillisecondAfterLogin() const {
    return adControlConfig.fullScreenAdProtectMillisecondAfterLogin;
  }
  std::int64_t GetFullScreenAdProtectMillisecondAfterPlayFullScreenAd() const {
    return adControlConfig.fullScreenAdProtectMillisecondAfterPlayFullScreenAd;
  }
  std::int64_t GetFullScreenAdProtectMillisecondAfterPlayRewardAd() const {
    return adControlConfig.fullScreenAdProtectMillisecondAfterPlayRewardAd;
  }

 private:
  AdControlConfig adControlConfig;
};

class AdPlatformConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<AdPlatformConfigAccessor> INSTANCE{};
  void Init() override;

  const std::vector<AdPlatformConfig::AdPlatformNumberConfig>& GetAdPlatformNumberConfigList() const {
    return adPlatformConfig.adPlatformNumberList;
  }

 private:
  AdPlatformConfig adPlatformConfig;
};

class AdPeopleConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<AdPeopleConfigAccessor> INSTANCE{};
  void Init() override;

  const AdPeopleConfig* GetByGuestId(int guestId) const;  // or the first of all

 private:
  std::vector<AdPeopleConfig> adPeopleConfigList;
};

}  // namespace Tamber

/*
 * Checks which text is shared after each answer of the server, and that a failure reported by the
 * platform reaches the caller and the event log. Storage lies in a temporary folder, and the
 * choice of platform is replaced by one that picks QQ at once.
 */
#include <gtest/gtest.h>

#include "app/game_views.h"
#include "app/local_storage_mgr.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "framework/localization_mgr.h"
#include "shell/share_mgr.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

TEST(Share, TheServersTextsAreKeptAndShared) {
  const TemporaryFolder folder;
  application.dataFolder = folder.path;
  LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
  LocalStorageMgr::INSTANCE->Init("visitor");
  LocalizationMgr::INSTANCE->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  World world;
  Instantiate("Prefab/WindowMgr");
  gameViews.selectSharePlatform = [](Vec2, const auto& select, const auto&) {
    select(SharePlatformEnum::QQ);
  };
  const auto server = [](const char* content) {
    return std::make_shared<ServerConfigDTO>(ServerConfigDTO{"share", ServerConfigDTO::JSON, content});
  };
  // The order matters: the last case gets no configuration and still shares the title from the
  // second, so the broken JSON between them must not have overwritten it.
  const std::tuple<std::shared_ptr<ServerConfigDTO>, const char*> cases[] = {
      {nullptr, "share 【"},
      {server(R"({"title":"Come!"})"), "share Come!"},
      {server("{"), "share 【"},
      {nullptr, "share Come!"}};
  for (const auto& [config, shared] : cases) {
    // A new record for each case, so that a line from an earlier one can't match.
    LogRecord log;
    ShareMgr::InitShareConfig(config);
    std::string error;
    ShareMgr::ShareDefault("Test", nullptr, [&](const std::string& e) { error = e; }, nullptr, {});
    EXPECT_TRUE(log.Has(shared));
    world.SendMessage("UMShareMgr", "OnNativeShareFailCallback", "offline");
    EXPECT_EQ(error, "offline");
    EXPECT_TRUE(log.Has(
        R"(LogEvent=[ShareFail_Test], data=[{"registerDate":"0","sharePlatform":"QQ","errMsg":"offline"}])"));
  }
  gameViews = {};
  ForgetInstances();
  // The next test gets a storage without this visitor and this folder.
  LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
}

}  // namespace
}  // namespace Tamber

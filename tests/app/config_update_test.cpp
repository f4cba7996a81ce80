/*
 * Checks how config tables reach the save store, first from the shipped files and then from a
 * server. An update finds out the region, asks for the list of tables and downloads what is newer,
 * and a local server plays all three parts through Answer. A test sets offer to choose what the
 * list says, steps frames until an outcome is called, and compares the store.
 */
#include "app/config_update/config_update_manager.h"

#include <gmock/gmock.h>

#include "app/local_storage_mgr.h"
#include "app/server/http_common_server_mgr.h"
#include "data/settings.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "framework/region_mgr.h"
#include "support/http_server.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

// Shipped tables, a save store, and a server with newer ones.
class ConfigUpdate : public testing::Test {
 protected:
  ConfigUpdate() {
    resources.Write("config/version.json", R"({"config/task": 1, "config/push": 3})");
    resources.Write("config/task.json", "shipped task 1");
    resources.Write("config/push.json", "shipped push 3");
    // Must come before the store's Init, which opens its file below this folder.
    application.dataFolder = data.path;
    LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
    LocalStorageMgr::INSTANCE->Init("visitor");
    settings.serverDomain = RegionMgr::INSTANCE->geolocationDomain = server.Url();
    HttpUtil::Init();
    HttpCommonServerMgr::INSTANCE->Init();
  }
  ~ConfigUpdate() override {
    // Puts an unopened store in place of the one in use, which lets go of its file before the
    // temporary folder is removed.
    LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
    settings = {};
    application = {};
    ForgetInstances();
  }

  std::optional<HttpServer::Answer> Answer(const HttpServer::Request& request) {
    // The country comes in lower case with blanks around it, and the list below is refused with
    // 500 unless the client has made TW of it.
    if (request.path == "/json") return {{200, R"({"status":"success","countryCode":" tw "})"}};
    if (request.path == "/missing") return {{404, ""}};
    // Other paths serve as tables whose text names their source: /new gives "remote new".
    if (request.path != "/api/config/list") return {{200, "remote " + request.path.substr(1)}};
    if (request.fields.find("region")->second != "TW") return {{500, ""}};
    std::string list = offer;
    // The address of the server is known only at run time, so @ stands for it in offer. The loop
    // ends because the address itself holds no @.
    for (std::size_t at; (at = list.find('@')) != std::string::npos;) list.replace(at, 1, server.Url());
    return {{200, R"({"code":0,"data":)" + list + "}"}};
  }
  // Sleeps between the frames to give the server real time. After 20000 rounds, which take ten
  // seconds or more, it gives up and returns an empty text.
  std::string UpdateFromServer() {
    std::string outcome;
    ConfigUpdateManager::UpdateRemoteConfig([&] { outcome = "success"; }, [&] { outcome = "fail"; });
    for (int i = 0; i < 20000 && outcome.empty(); ++i) {
      world.Frame(0.001);
      usleep(500);
    }
    return outcome;
  }
  static std::string Stored(const std::string& key) {
    return LocalStorageMgr::INSTANCE->LoadStr(key).value_or("none");
  }

  TemporaryResources resources;
  TemporaryFolder data;
  World world;
  LogRecord log;
  std::string offer;
  // The last member is destroyed first, so it is gone before the offer that Answer reads.
  HttpServer server{[this](const HttpServer::Request& request) { return Answer(request); }};
};

TEST_F(ConfigUpdate, TakesOverWhatIsNewer) {
  LocalStorageMgr::INSTANCE->SaveStr("config/push", "stored push 4");
  LocalStorageMgr::INSTANCE->SaveStr("config/version", R"({"config/push": 4})");
  LocalStorageMgr::INSTANCE->SaveStr("user", "the player's own");
  bool isOver = false;
  // The stored push table is version 4 against the shipped 3 and stays. The task table is not
  // stored yet, so the shipped one is copied.
  ConfigUpdateManager::Init([&] { isOver = true; }, [] {});
  EXPECT_TRUE(isOver);
  EXPECT_EQ(Stored("config/task"), "shipped task 1");
  EXPECT_EQ(Stored("config/push"), "stored push 4");

  // The task table is offered twice, and version 5 must win over 2. Push is offered in the version
  // already stored, so it is not replaced. The entry named user is no config table, and even its
  // version 9 must not overwrite the player's record.
  offer = R"({"gameConfigList": [{"name": "config/task", "version": 2, "url": "@/old"},
                                 {"name": "config/push", "version": 4, "url": "@/push"},
                                 {"name": "user", "version": 9, "url": "@/user"}],
              "adConfigList": [{"name": "config/task", "version": 5, "url": "@/new"}]})";
  EXPECT_EQ(UpdateFromServer(), "success");
  EXPECT_EQ(Stored("config/task"), "remote new");
  EXPECT_EQ(Stored("config/push"), "stored push 4");
  EXPECT_EQ(Stored("user"), "the player's own");
  EXPECT_EQ(Stored("config/version"), R"({"config/push":4,"config/task":5})");

  // Compared with the version 5 that the update before has stored.
  offer = R"({"gameConfigList": [{"name": "config/task", "version": 6, "url": "@/newest"}]})";
  EXPECT_EQ(UpdateFromServer(), "success");
  EXPECT_EQ(Stored("config/task"), "remote newest");
}

TEST_F(ConfigUpdate, CopiesNothingWhenADownloadFails) {
  offer = R"({"gameConfigList": [{"name": "config/task", "version": 2, "url": "@/task"},
                                 {"name": "config/push", "version": 9, "url": "@/missing"}]})";
  EXPECT_EQ(UpdateFromServer(), "fail");
  EXPECT_TRUE(log.Has("Download configs:[config/push] fail."));
  // The task table could be downloaded, but since push failed neither is stored. It reads none
  // because Init, which copies the shipped tables, was not run here.
  EXPECT_EQ(Stored("config/task"), "none");
  offer = "null";
  EXPECT_EQ(UpdateFromServer(), "success") << "there is nothing to do";
}

}  // namespace
}  // namespace Tamber

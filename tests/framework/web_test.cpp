#include <gmock/gmock.h>

#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "framework/download_file_helper.h"
#include "framework/file_util.h"
#include "framework/http/http_util.h"
#include "framework/region_mgr.h"
#include "support/http_server.h"
#include "support/temporary_folder.h"

namespace {

using namespace Quillon;

class Web : public testing::Test {
 protected:
  ~Web() override {
    application = {};
    ForgetInstances();
  }
  void RunUntil(const std::function<bool()>& isOver) {
    for (int i = 0; i < 20000 && !isOver(); ++i) {
      world.Frame(0.001);
      usleep(500);
    }
  }
  World world;
};

TEST_F(Web, RegionIsAskedForUntilItIsKnown) {
  // What the two services say, the device's language, and what the player's region is then: surely, and if
  // need be by guessing.
  const std::tuple<const char*, const char*, const char*, const char*, const char*> cases[] = {
      {R"({"countryCode": " kr\n", "lat": 37.5})", "CN", "zh_CN", "KR", "KR"},
      {R"({"status": "fail"})", " hk ", "zh_CN", "HK", "HK"},
      {"<html>", "", "ja_JP", "UNKNOWN", "JP"},
      {"", "", "zh_CN.UTF-8", "UNKNOWN", "CN"},
      {"", "", "de_DE", "UNKNOWN", "OTHERS"}};
  HttpUtil::Init();
  for (const auto& [json, text, language, known, guessed] : cases) {
    const HttpServer server([=](const HttpServer::Request& request) {
      return HttpServer::Answer{200, request.path == "/json" ? json : text};
    });
    application.language = language;
    RegionMgr region;
    region.geolocationDomain = region.countryCodeDomain = server.Url();
    std::vector<std::string> answers;
    const auto answer = [&](const std::string& code) { answers.push_back(code); };
    region.GetCurCountryCode(answer);
    RunUntil([&] { return answers.size() == 1; });
    region.GetSafelyCountryCode(answer);
    RunUntil([&] { return answers.size() == 2; });
    EXPECT_THAT(answers, testing::ElementsAre(known, guessed));
  }
}

TEST_F(Web, DownloadsReplaceAFileOnlyWhenTheyAreWhole) {
  const TemporaryFolder folder;
  const std::filesystem::path file = folder.path / "game.apk";
  const HttpServer server([](const HttpServer::Request& request) {
    return HttpServer::Answer{request.path == "/new" ? 200 : 500, "new"};
  });
  auto* download = world.Make("download")->Add<DownloadFileHelper>();
  std::string outcome;
  const auto run = [&](const std::string& path) {
    outcome.clear();
    download->Init(
        server.Url() + path, file, [](float) {}, [&] { outcome = "success"; }, [&] { outcome = "fail"; });
    download->TryStartDownload();
    download->TryStartDownload();
    RunUntil([&] { return !download->IsDownloading(); });
  };
  folder.Write("game.apk", "old");
  run("/broken");
  EXPECT_EQ(outcome + *FileUtil::ReadFile(file), "failold");
  run("/new");
  EXPECT_EQ(outcome + *FileUtil::ReadFile(file), "successnew");
  download->TryStartDownload();
  download->TryAbortDownload();
  EXPECT_FALSE(download->IsDownloading());
  download->Init(server.Url() + "/new", "/proc/nowhere/game.apk", nullptr, nullptr,
                 [&] { outcome = "fail"; });
  download->TryStartDownload();
  RunUntil([&] { return !download->IsDownloading(); });
  EXPECT_EQ(outcome, "fail") << "it can't be written there";
}

TEST_F(Web, PicturesComeWholeOrNotAtAll) {
  const TemporaryFolder folder;
  Pixels sent(2, 1);
  *sent.At(1, 0) = 0xff102030;
  sent.SavePng(folder.path / "face.png");
  const std::string bytes = *ReadFile(folder.path / "face.png");
  const HttpServer server([&](const HttpServer::Request& request) {
    return HttpServer::Answer{request.path == "/gone" ? 404 : 200,
                              request.path == "/cut" ? bytes.substr(0, bytes.size() / 2) : bytes};
  });
  HttpUtil::Init();
  for (const auto& [path, expected] :
       {std::pair("/face", 0), std::pair("/cut", 200), std::pair("/gone", 404)}) {
    std::shared_ptr<Pixels> image;
    int status = 0;
    HttpUtil::GetImage(
        server.Url() + path, [&](auto received) { image = received; },
        [&](int code, const std::string&) { status = code; });
    RunUntil([&] { return image || status; });
    EXPECT_EQ(status, expected) << path;
    EXPECT_TRUE(!image || *image->At(1, 0) == *sent.At(1, 0));
  }
}

}  // namespace

/*
 * Checks the signed calls to the operations server against a local one that works out the
 * signature itself before it answers. The game's side is HttpCommonServerMgr, whose callbacks put
 * their results into outcomes while Wait steps the frames. The cases cover good answers, refusals,
 * unreadable bodies, a missing answer and a missing address, which must end in a success or a
 * failure callback rather than in silence.
 */
#include <gmock/gmock.h>

#include <map>

#include "app/game_rules.h"
#include "app/server/http_common_server_mgr.h"
#include "data/records/item_config.h"
#include "data/settings.h"
#include "engine/objects/world.h"
#include "framework/md5.h"
#include "support/http_server.h"

namespace Tamber {
namespace {

const std::string SECRET = "0123456789abcdef0123456789ABCDEF";

// Joins what a signature covers: sorted, without empty values.
std::string Signed(const HttpFields& fields, std::initializer_list<const char*> keys = {}) {
  std::string text;
  // The map does the sorting: b=2, a=1 and an empty c become a=1&b=2. An empty list of keys lets
  // all fields through.
  for (const auto& [key, value] : std::map(fields.begin(), fields.end())) {
    if (value.empty() || (keys.size() && std::ranges::find(keys, key) == keys.end())) continue;
    text += (text.empty() ? "" : "&") + key + "=" + value;
  }
  return text;
}

// The operations server as the game knows it. It trusts nobody without a right signature.
class Operations : public testing::Test {
 protected:
  Operations() {
    // The domain carries a path of its own, and the paths compared in Answer show that the client
    // must keep it.
    settings.serverDomain = server.Url() + "/service";
    settings.serverAppId = "1234567";
    settings.serverAppSecret = SECRET;
    gameRules.describePlayer = [] {
      PlayerFacts player;
      player.highestSceneId = 5;
      player.loginId = "run";
      player.totalAdCount = 7;
      return player;
    };
    HttpUtil::Init();
    Http()->Init();
  }
  ~Operations() override {
    gameRules = {};
    settings = {};
    ForgetInstances();
  }
  static HttpCommonServerMgr* Http() { return HttpCommonServerMgr::INSTANCE; }

  // The signature is the MD5 of the fields, four of the headers and the secret, joined in this
  // order. A wrong one is refused with HTTP status 200 and code 401 in the body, so the client has
  // to look at both numbers.
  HttpServer::Answer Answer(const HttpServer::Request& request) {
    HttpFields fields = request.fields;
    if (request.method == "POST") {
      for (auto& [key, value] : fields) value = HttpServer::Unescape(value);  // the client escapes them twice
    }
    HttpFields headers = request.headers;
    const std::string text = Signed(fields) + "&" +
                             Signed(headers, {"appid", "stype", "subject", "timestamp"}) +
                             "&appsecret=" + SECRET;
    if (headers["sign"] != Md5(text) || headers["subject"].size() != 16 || headers["appid"] != "1234567") {
      return {200, R"({"code":401,"msg":"wrong signature","data":null})"};
    }
    if (request.path == "/service/api/user/report") {
      // Kept only after the signature has matched, for the test to compare.
      reported = Signed(fields);
      return {200, R"({"code":0,"msg":"","data":"nobody reads this"})"};
    }
    if (request.path == "/service/api/config/list") {
      // The version does not fit into 32 bits, and one of the two lists is null.
      return {
          200,
          R"({"code":0,"data":{"adConfigList":null,"gameConfigList":[{"name":"config/task","version":5000000000}]}})"};
    }
    // The body claims success with code 0, but the status 500 has to win.
    if (request.path != "/service/api/redeem_code/use") return {500, R"({"code":0})"};
    const std::string code = fields["redeemCode"];
    // The raw string passes the escapes on as they are, so the client must decode them to get the
    // expected characters.
    if (code == "used") return {200, R"({"code":2002,"msg":"\u5df2\u4f7f\u7528","data":null})"};
    if (code == "broken") return {200, "<html>"};
    if (code == "nothing") return {201, R"({"code":0,"msg":"","data":null})"};
    // The ext field is JSON inside a JSON string, hence the escaped quotes. The test has to parse
    // it a second time.
    return {200, R"({"code":0,"msg":null,"data":{"redeemCode":")" + code +
                     R"(","ext":"[{\"type\":1,\"number\":{\"value\":50}}]"}})"};
  }
  // Frames until so many requests have ended.
  void Wait(std::size_t count) {
    // Answers need both frames and real time, so it sleeps in between, and it gives up after ten
    // seconds or more.
    for (int i = 0; i < 20000 && outcomes.size() < count; ++i) {
      world.Frame(0.001);
      usleep(500);
    }
    ASSERT_EQ(outcomes.size(), count);
  }
  BaseHttpServer::FailAction Fail() {
    return [this](int code, const std::string& message) {
      outcomes.push_back(fmt::format("{} {}", code, message));
    };
  }

  World world;
  std::string reported;
  std::vector<std::string> outcomes;
  // Returning nothing leaves the request for the latest version without an answer. As the last
  // member, the server is destroyed before the fields its answers use.
  HttpServer server{[this](const HttpServer::Request& request) -> std::optional<HttpServer::Answer> {
    if (request.path == "/service/api/version/get/latest") return std::nullopt;
    return Answer(request);
  }};
};

TEST_F(Operations, RedeemCodes) {
  // The first code has characters with a meaning in addresses and forms, and a letter outside
  // ASCII. It must come back unchanged through escaping, signing and JSON.
  const std::pair<const char*, const char*> cases[] = {{"G1ft &=\u4f60+%", "G1ft &=\u4f60+% 50"},
                                                       {"used", "2002 \u5df2\u4f7f\u7528"},
                                                       {"broken", "-1 Request result is null"},
                                                       {"nothing", "no data"}};
  for (const auto& [code, outcome] : cases) {
    outcomes.clear();
    Http()->UseRedeemCode(
        code,
        [this](const std::shared_ptr<UseRedeemCodeResultDTO>& result) {
          // Code 0 with null data is a success without a result, so the callback gets a null
          // pointer and must check it.
          if (!result) return outcomes.push_back("no data");
          const auto rewards = JsonUtil::ToObject<std::vector<ItemConfig>>(result->ext);
          outcomes.push_back(fmt::format("{} {}", result->redeemCode, rewards->at(0).number.value));
        },
        Fail());
    EXPECT_THAT(outcomes, testing::IsEmpty()) << "an answer may not come before the call has ended";
    Wait(1);
    EXPECT_EQ(outcomes[0], outcome);
  }
}

TEST_F(Operations, ReportsTablesAndFailures) {
  LogRecord log;
  Http()->GetLatestVersion(nullptr, Fail());  // no answer comes
  Http()->GetGameConfigList(nullptr, Fail());
  Http()->ReportUserData([this](const auto&) { outcomes.push_back("reported"); }, Fail());
  Http()->GetConfigList(
      "CN",
      [this](const std::shared_ptr<GetConfigListDTO>& list) {
        outcomes.push_back(
            fmt::format("{} {}", list->gameConfigList.at(0).name, list->gameConfigList[0].version));
        // An exception in the success callback is turned into a failure with code -1. This request
        // therefore yields two outcomes, and the four requests yield five.
        throw std::runtime_error("clumsy");
      },
      Fail());
  Wait(5);
  // The requests run side by side, so their answers may come in any order.
  EXPECT_THAT(outcomes, testing::UnorderedElementsAre("reported", "config/task 5000000000", "-1 clumsy",
                                                      "500 HTTP status 500", testing::StartsWith("0 ")));
  EXPECT_THAT(reported,
              testing::MatchesRegex(
                  "clientTimestampMs=[0-9]+&curLoginAdCount=0&gameChannel=desktop&gamePlatform=Android&"
                  "gameVersion=1.0.0&level=0&loginExt=highestSceneId=5&loginId=run&onlineExt=highestSceneId="
                  "5&onlineTimeMs=0&"
                  "registerTimeMs=0&todayAdCount=0&totalAdCount=7&totalOnlineTimeMs=0"));
  // The secret is part of the signed text but must never reach the log.
  EXPECT_FALSE(log.Has(SECRET));
}

TEST_F(Operations, WithoutAnAddressNothingIsSent) {
  settings = {};
  Http()->Init();
  Http()->ReportUserData(nullptr, Fail());
  Wait(1);
  // The failure carries code 0, as for the request that got no answer.
  EXPECT_THAT(outcomes[0], testing::StartsWith("0 "));
}

}  // namespace
}  // namespace Tamber

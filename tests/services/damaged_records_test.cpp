#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "engine/platform/resources.h"
#include "engine/time/wall_clock.h"
#include "services/easter_egg_svr.h"
#include "services/global_buff_svr.h"
#include "services/hot_sell_svr.h"
#include "services/offline_earning_compute_svr.h"
#include "services/offline_earning_svr.h"
#include "services/praise_svr.h"
#include "simulation/offer.h"
#include "test_game.h"

// Whatever stands in a saved record, the game starts, goes on and pays nothing that wasn't earned.
namespace Tamber {
namespace {

using Json = nlohmann::ordered_json;

// Changes each value of a record that fits.
void ForEach(Json& json, const std::function<void(Json&)>& change) {
  for (auto& part : json) {
    if (part.is_structured()) ForEach(part, change);
  }
  change(json);
}

void SetNumbers(Json& json, std::int64_t number) {
  ForEach(json, [=](Json& record) {
    for (auto& value : record) {
      if (value.is_number_integer()) value = number;
    }
  });
}

struct Damage {
  const char* name;
  std::function<void(Json&)> apply;
  const char* log = "";  // what it says of one of them
};

const Damage DAMAGES[] = {
    {"NullEntries",
     [](Json& json) {
       ForEach(json, [](Json& list) {
         if (list.is_array()) list.insert(list.begin(), nullptr);
       });
     },
     "empty entries in the record of dish"},
    {"RepeatedRows",
     [](Json& json) {
       ForEach(json, [](Json& list) {
         if (!list.is_array()) return;
         const Json rows = list;
         list.insert(list.end(), rows.begin(), rows.end());
       });
     },
     "repeated showroom"},
    {"MissingRows",
     [](Json& json) {
       ForEach(json, [](Json& list) {
         if (list.is_array()) list = Json::array();
       });
     }},
    {"MissingFields",
     [](Json& json) { json = json.is_array() ? Json::array({Json::object()}) : Json::object(); },
     "damaged player level:0"},
    {"WrongTypes", [](Json& json) { json = "x"; }, "no object: \"x\""},
    {"SingleWrongTypes",
     [](Json& json) {
       ForEach(json, [](Json& record) {
         if (!record.is_object()) return;
         for (auto& value : record) {
           if (value.is_boolean()) value = 0;
         }
       });
     },
     "isAudioEffectOn: no true or false: 0"},
    {"NegativeNumbers", [](Json& json) { SetNumbers(json, -7); }, "damaged number of diamonds:-7"},
    {"HugeNumbers", [](Json& json) { SetNumbers(json, std::numeric_limits<int>::max()); },
     "damaged level of offline time:2147483647"},
    {"LatestTimes",
     [](Json& json) {
       constexpr std::int64_t LONG_AGO = 1000000000000;
       ForEach(json, [](Json& record) {
         for (auto& value : record) {
           if (value.is_number_integer() && value > LONG_AGO)
             value = std::numeric_limits<std::int64_t>::max();
         }
       });
     }},
    {"NoNumbers",
     [](Json& json) {
       ForEach(json, [](Json& amount) {
         if (amount.is_object() && amount.contains("value")) amount["value"] = "NaN";
       });
     },
     "damaged amount in the user record"},
};

void PrintTo(const Damage& damage, std::ostream* out) { *out << damage.name; }

class DamagedRecords : public testing::TestWithParam<Damage> {};

// What the player owns after some minutes of play, an absence and a new day.
BigNumber PlayOn(HeadlessGame& game) {
  OfflineEarningSvr::INSTANCE->ForgetUntaken();  // of absences before
  for (const Offer& offer : GetOffers()) offer.buy();
  game.Play(30);
  game.Pause(7200);
  game.StayAway(86400);
  auto* login = OfflineEarningComputeSvrForLogin::INSTANCE.Get();
  OfflineEarningSvr::INSTANCE->AcceptOfflineEarning(login, login->GetOfflineEarning());
  return UserSvr::INSTANCE->GetCoin();
}

TEST_P(DamagedRecords, DoNoHarm) {
  HeadlessGame game;
  OwnEverything();
  game.Play(10);
  UserSvr::INSTANCE->data.coin = 1000;
  game.Quit();
  game.Start();
  std::map<std::string, std::string> saved;
  for (const char* key : ALL_RECORDS) saved[key] = *LocalStorageMgr::INSTANCE->LoadStr(key);
  const std::int64_t savedAt = wallClock.UtcMs();
  const auto startWith = [&](const char* damaged, const std::string& text) {
    LocalStorageMgr::INSTANCE->RemoveAll();  // the backup, too
    for (const auto& [key, record] : saved)
      LocalStorageMgr::INSTANCE->SaveStr(key, key == damaged ? text : record);
    game.Kill();
    wallClock.SetUtc(savedAt);
    game.Start();
  };
  startWith("", "");
  const BigNumber sound = PlayOn(game);
  LogRecord log;
  for (const char* key : ALL_RECORDS) {
    SCOPED_TRACE(key);
    Json json = Json::parse(saved[key]);
    GetParam().apply(json);
    startWith(key, json.dump());
    const BigNumber coin = PlayOn(game);
    EXPECT_GE(coin, 0);
    EXPECT_LE(coin, sound * 1.5)
        << "a showroom earns by the average of its cars, so fewer may earn a little more";
  }
  for (auto& [key, record] : saved) {  // and all at once
    Json json = Json::parse(record);
    GetParam().apply(json);
    record = json.dump();
  }
  startWith("", "");
  PlayOn(game);
  EXPECT_TRUE(log.Has(GetParam().log));
}

INSTANTIATE_TEST_SUITE_P(OfEveryService, DamagedRecords, testing::ValuesIn(DAMAGES),
                         [](const auto& damage) { return std::string(damage.param.name); });

// A single damaged number, and what could never be had again, or would never end.
struct Lock {
  const char* key;
  const char* record;
  bool (*opens)();
};

const Lock LOCKS[] = {
    {StorageKeyConfig::HOT_SELL, R"({"hotSellId":2,"needStar":2000000000})",
     [] { return HotSellSvr::INSTANCE->IncreaseProgress(20) && HotSellSvr::INSTANCE->CanDoHotSell(); }},
    {StorageKeyConfig::HOT_SELL,
     R"({"needStar":20,"hadInitStarCreate":true,"starCreateInterval":2000000000})",
     [] { return HotSellSvr::INSTANCE->RefreshStarCreateInterval(300000) == 0; }},
    {StorageKeyConfig::HOT_SELL, R"({"needStar":20,"starCreateIntervalRange":{"x":5,"y":2000000000}})",
     [] { return HotSellSvr::INSTANCE->RefreshStarCreateInterval(300000) == 0; }},
    {StorageKeyConfig::PRAISE, R"({"praiseId":2,"needPraise":2000000000})",
     [] { return PraiseSvr::INSTANCE->IncreaseProgress(25) && PraiseSvr::INSTANCE->CheckCanOpenBox(); }},
    {StorageKeyConfig::EASTER_EGG,
     R"({"easterEggDataList":[{"id":1,"clueDataList":[{"id":3,"currentProgress":-2000000000}]}]})",
     [] {
       for (int ads = 0; ads < 3; ++ads)
         EasterEggSvr::INSTANCE->AddEasterEggClueProgress(EasterEggClueTypeEnum::AD_COUNT, -1, 1);
       return EasterEggSvr::INSTANCE->CheckClueIsFinish(1, 3);
     }},
    {StorageKeyConfig::GLOBAL_BUFF,
     R"({"buffDataList":[{"type":"DOUBLE_EARNING","restValidTimeMs":9223372036854775807,
         "validTimeMs":9223372036854775807}]})",
     [] {
       constexpr std::int64_t YEAR_MS = 365LL * 86400 * 1000;
       GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING, 60000);
       const std::int64_t restMs =
           GlobalBuffSvr::INSTANCE->GetBuffRestTimeMs(GlobalBuffTypeEnum::DOUBLE_EARNING);
       return restMs > 0 && restMs < YEAR_MS;
     }},
};

TEST(DamagedNumbers, LockNothing) {
  HeadlessGame game;
  for (const Lock& lock : LOCKS) {
    RestartWith(game, lock.key, lock.record);
    EXPECT_TRUE(lock.opens()) << lock.record;
  }
}

TEST(WallClocks, MayJumpAnywhere) {
  HeadlessGame game;
  OwnEverything();
  const auto earn = [&] {
    UserSvr::INSTANCE->data.coin = 0;
    return PlayOn(game);
  };
  const BigNumber usual = earn();
  for (const double years : {-40, 100, -100, 1, -1}) {
    game.Pause(years / 2 * 365 * 86400);
    game.StayAway(years / 2 * 365 * 86400);
    const BigNumber earned = earn();
    EXPECT_GT(earned, 0) << years;
    EXPECT_LE(earned, usual * 1.01) << years;
  }
}

// Every other row of a list, or of each showroom, is gone.
void DropRows(Json& table) {
  if (table.is_array()) {
    for (std::size_t i = 0; i < table.size(); ++i) table.erase(i);
  }
  for (auto& part : table) {
    if (part.is_structured()) DropRows(part);
  }
}

TEST(DamagedTables, DoNoHarm) {
  HeadlessGame game;
  LogRecord log;
  for (const auto& file : std::filesystem::directory_iterator(ResourceFolder() / "config")) {
    const std::string path = "config/" + file.path().stem().string();
    SCOPED_TRACE(path);
    Json table = Json::parse(*ReadResource(path));
    DropRows(table);
    for (const Json& rest : {table, table.is_array() ? Json::array() : Json::object()}) {
      LocalStorageMgr::INSTANCE->RemoveAll();
      LocalStorageMgr::INSTANCE->SaveStr(path, rest.dump());
      game.Kill();
      game.Start();
      const BigNumber coin = PlayOn(game);
      EXPECT_TRUE(coin >= 0 && std::isfinite(coin.value)) << coin.ToString();
      OwnEverything();
      game.Play(10);
    }
  }
  EXPECT_TRUE(log.Has("BUILD_SPEED of sceneId:1 is missing"));
}

}  // namespace
}  // namespace Tamber

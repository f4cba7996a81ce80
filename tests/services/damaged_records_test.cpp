#include <gtest/gtest.h>

#include <regex>

#include "test_game.h"

namespace Tamber {
namespace {

using Keys = StorageKeyConfig;

constexpr const char* ALL_KEYS[] = {Keys::USER,
                                    Keys::TABLE,
                                    Keys::DISH,
                                    Keys::GUEST,
                                    Keys::GUEST_TALK,
                                    Keys::WAITER,
                                    Keys::CHEF,
                                    Keys::OFFLINE_EARNING,
                                    Keys::TIME_FILTER,
                                    Keys::STORE_SCENE,
                                    Keys::HOT_SELL,
                                    Keys::PRAISE,
                                    Keys::SIGN_IN,
                                    Keys::TASK_ACHIEVEMENT,
                                    Keys::LUCKY_BAG,
                                    Keys::ITEM_NOT_ENOUGH,
                                    Keys::TUTORIAL,
                                    Keys::BUFF,
                                    Keys::MALL,
                                    Keys::HARASS_GUEST,
                                    Keys::AD_PEOPLE,
                                    Keys::ACTIVITY_SIGN_IN,
                                    Keys::NOVICE_GIFT,
                                    Keys::AD,
                                    Keys::EXPLORE,
                                    Keys::AD_CONTROL,
                                    Keys::AD_PLATFORM,
                                    Keys::TEST_DRIVE,
                                    Keys::AFTER_SELL,
                                    Keys::REPUTATION,
                                    Keys::CAR_MODEL,
                                    Keys::GLOBAL_BUFF,
                                    Keys::BANK,
                                    Keys::CAR_SKIN,
                                    Keys::EASTER_EGG,
                                    Keys::RACING_CAR,
                                    Keys::RACING_CAR_PART,
                                    Keys::RACING_CONTEST,
                                    Keys::RACING_SUPPORT,
                                    Keys::RACING_TROPHY,
                                    Keys::RETURN_REWARD};

// Every number of every record is off, and every list of records has a hole.
TEST(DamagedRecords, NeverStopTheGame) {
  for (const char* number : {"-7", "0", "99", "2147483647"}) {
    SCOPED_TRACE(number);
    HeadlessGame game;
    OpenShowrooms(5);
    game.Play(60);
    game.StayAway(1);
    for (const char* key : ALL_KEYS) {
      std::string text = LocalStorageMgr::INSTANCE->LoadStr(key).value_or("");
      text = std::regex_replace(text, std::regex(R"(:-?\d+(\.\d+)?)"), std::string(":") + number);
      text = std::regex_replace(text, std::regex(R"(\[\{)"), "[null,{");
      LocalStorageMgr::INSTANCE->SaveStr(key, text);
    }
    game.Kill();
    game.Start();
    game.Play(13 * 3600);
    game.StayAway(86400);
    game.Play(60);
  }
}

}  // namespace
}  // namespace Tamber

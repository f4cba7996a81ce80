/*
 * Fills records by way of their type descriptions, writes them as JSON, reads that back and
 * compares the two texts. Other tests hold the written form to exact strings, so that saves
 * already made stay readable, and check the small sums that records do on their own data. The
 * filler depends on the type description for every access, so it needs no knowledge of a
 * particular record.
 */
#include <gtest/gtest.h>

#include "data/records/ad_total_data.h"
#include "data/records/after_sell_total_data.h"
#include "data/records/attribute_config.h"
#include "data/records/buff_total_data.h"
#include "data/records/car_model_total_data.h"
#include "data/records/car_skin_total_data.h"
#include "data/records/car_total_data.h"
#include "data/records/easter_egg_total_data.h"
#include "data/records/explore_data.h"
#include "data/records/feature_total_data.h"
#include "data/records/global_buff_total_data.h"
#include "data/records/guest_total_data.h"
#include "data/records/hot_sell_data.h"
#include "data/records/mall_data.h"
#include "data/records/offline_earning_total_data.h"
#include "data/records/push_config.h"
#include "data/records/racing_total_data.h"
#include "data/records/share_info.h"
#include "data/records/store_scene_total_data.h"
#include "data/records/table_total_data.h"
#include "data/records/task_achievement_total_data.h"
#include "data/records/user_data.h"
#include "framework/json_util.h"

namespace {

using namespace Tamber;

// Gives every field of a record, however deep, a value of its own, and every container one element.
class Filler {
 public:
  // The pointer must lead to a live object of exactly the type described, as it is written through
  // without a check. Containers hand back the address of their new element, and the same method
  // then fills that in place.
  void Fill(const Type& type, void* value) {
    switch (type.kind) {
      case Kind::BOOLEAN:
        type.setInteger(value, 1);
        break;
      case Kind::INTEGER:
        type.setInteger(value, ++number);
        break;
      case Kind::ENUMERATION:
        // The last member is taken because it is the least likely to be the default. The
        // enumeration must have at least one member.
        type.setInteger(value, type.members.back().number);
        break;
      case Kind::REAL:
        // A half is exact in binary, so it survives float and double alike. It also shows when a
        // fraction is cut off: 4.5 would come back as 4.
        type.setReal(value, ++number + 0.5);
        break;
      case Kind::TEXT:
        *static_cast<std::string*>(value) = "text" + std::to_string(++number);
        break;
      case Kind::RECORD:
        // Bounds the descent for records that contain their own type. Records at depth 1 to 4 are
        // filled, and one at depth 5 keeps its defaults. The increment sits in the condition, so
        // the decrement below has to run on both paths.
        if (++depth < 5) {
          type.EachField(value, [&](const Field& field, void* owner) {
            // A getter is computed from other fields and has no storage to write to.
            if (!field.IsGetter()) Fill(*field.type, field.address(owner));
          });
        }
        --depth;
        break;
      case Kind::LIST:
        Fill(*type.element, type.append(value));
        break;
      case Kind::MAP: {
        // Raw zeroed storage for a key whose type is known only at run time. It has the size and
        // alignment of a string, which is ample for a number or an enumeration.
        alignas(std::string) std::byte room[sizeof(std::string)]{};
        if (type.key->kind == Kind::TEXT) {
          // A text key needs a constructed string, because assigning to one in the zeroed bytes
          // would be undefined. One fixed key is enough, since the map gets a single element.
          const std::string key = "key";
          Fill(*type.element, type.insert(value, &key));
        } else {
          Fill(*type.key, room);
          Fill(*type.element, type.insert(value, room));
        }
        break;
      }
      case Kind::POINTER:
        Fill(*type.element, type.make(value));
        break;
      default:
        // A kind that is not handled fails the test instead of leaving the field silently at its
        // default.
        ADD_FAILURE() << type.name << " has a field that can't be saved";
    }
  }

 private:
  // Raised before use, so the first number given is 1 and differs from a field left at 0.
  int number = 0;
  int depth = 0;
};

template <class Record>
void ExpectKept() {
  Record record;
  // A new filler for each record starts the numbers again at 1, so the values do not depend on the
  // order of the types.
  Filler().Fill(TypeOf<Record>(), &record);
  const std::string text = JsonUtil::ToString(record);
  const std::shared_ptr<Record> read = JsonUtil::ToObject<Record>(text);
  // Leaves only this function on failure, so the remaining record types are still tried.
  ASSERT_TRUE(read) << text;
  EXPECT_EQ(JsonUtil::ToString(*read), text);
}

template <class... Records>
void ExpectAllKept() {
  (ExpectKept<Records>(), ...);
}

TEST(Records, AreSavedWhole) {
  ExpectAllKept<UserData, CarTotalData, StoreSceneTotalData, TableTotalData, GuestTotalData, WaiterTotalData,
                ChefTotalData, OfflineEarningTotalData, GlobalBuffTotalData, HotSellData, PraiseData,
                TaskAchievementTotalData, ExploreTotalData, AfterSellTotalData, CarModelTotalData,
                CarSkinTotalData, EasterEggTotalData, AdControlTotalData, AdPlatformTotalData, AdTotalData,
                AdPeopleTotalData, SplashAdConfig, BankTotalData, TestDriveTotalData, ReputationTotalData,
                GuestTalkTotalData, SignInTotalData, ActivitySignInTotalData, LuckyBagData,
                ReturnRewardTotalData, HarassGuestTotalData, ItemNotEnoughTotalData, NoviceGiftData,
                TimeFilterData, TutorialData, MallData, CollectTotalData, ShareInfo, std::vector<PushConfig>,
                std::vector<std::shared_ptr<RacingCarData>>, std::vector<std::shared_ptr<RacingCarPartData>>,
                std::vector<std::shared_ptr<RacingTrophyData>>, RacingContestData, RacingSupportData>();
}

TEST(Records, KeepTheFormOfOlderSaves) {
  MallData mall;
  mall.vipDataList.push_back(
      std::make_shared<VipData>(VipData{true, VipTypeEnum::PERMANENT_VIP, 1000, 3601000, 5}));
  // Enumerations are numbers when they are values. The last field was not set above: it equals the
  // end less the start, 3601000 - 1000 = 3600000.
  EXPECT_EQ(JsonUtil::ToString(mall),
            R"({"vipDataList":[{"hadVip":true,"type":3,"getTimeMs":1000,"endTimeMs":3601000,"restTimeMs":5,)"
            R"("validTimeMs":3600000}]})");
  BuffTotalData buffs;
  buffs.buffMap[BuffTypeEnum::DOUBLE_EARN].validityTimeMs = 7;
  // As the key of a map, an enumeration is written by name, unlike the value above.
  EXPECT_TRUE(JsonUtil::ToString(buffs).starts_with(R"({"buffMap":{"DOUBLE_EARN":{"sceneId":-1,)"));
  CarTotalData cars;
  cars.dishAttributeDataDict[10] = {};
  cars.rocketDataList.push_back(std::make_shared<RocketAttributeData>());
  // Number keys become quoted text, and empty lists are written as [] instead of being left out.
  EXPECT_EQ(
      JsonUtil::ToString(cars),
      R"({"dishAttributeDataDict":{"10":[]},"rocketDataList":[{"sceneId":0,"dishId":0,"level":0,"unlock":false,)"
      R"("alreadyLaunchNum":0}],"rocketLaunchDataList":[],"levelVersion":0})");

  // A save that lacks fields leaves them at the record's own defaults, here true and 1, not at
  // zero.
  const auto user = JsonUtil::ToObject<UserData>(R"({"level":3})");
  EXPECT_TRUE(user->isAudioBgmOn);
  EXPECT_EQ(user->audioBgmIndex, 1);
}

TEST(Records, AnswerForThemselves) {
  HotSellData fever;
  // A fresh record counts as full. After that, 5 of 20 gives 0.25, and a negative count is held at
  // 0 instead of giving -0.25.
  EXPECT_EQ(fever.GetPer(), 1);
  fever.needStar = 20;
  fever.curStar = 5;
  EXPECT_EQ(fever.GetPer(), 0.25f);
  fever.curStar = -5;
  EXPECT_EQ(fever.GetPer(), 0);

  // Stand 2 is listed but locked and stand 3 is not listed at all. Both give the same answer.
  const TableAttributeData stands{1, {{1, true}, {2, false}}};
  EXPECT_EQ(stands.GetUnlockNumber(), 1);
  EXPECT_TRUE(stands.CheckIsUnlock(1));
  EXPECT_FALSE(stands.CheckIsUnlock(2));
  EXPECT_FALSE(stands.CheckIsUnlock(3));

  BuffData buff;
  buff.validityTimeMs = 900000;
  buff.gamePlayTime = 300000;
  EXPECT_EQ(buff.restTimeMs(), 600000);
  EXPECT_TRUE(CarModelDispatchData().IsFree());

  // The same id adds up to 10 + 5 = 15, while another id becomes an entry of its own.
  std::vector<AttributeConfig> additions{{AttributeIdEnum::NORMAL_DISH_PROFIT, 10}};
  AttributeConfigExtensions::AddOrMergeSameAttribute(additions, {AttributeIdEnum::NORMAL_DISH_PROFIT, 5});
  AttributeConfigExtensions::AddOrMergeSameAttribute(additions, {AttributeIdEnum::FEATURE_DISH_APPEAR, 3});
  ASSERT_EQ(additions.size(), 2u);
  EXPECT_EQ(additions[0].additionPercent, 15);
}

}  // namespace

#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/tables/buff_config_accessor.h"
#include "engine/time/wall_clock.h"
#include "services/buff_svr.h"
#include "services/global_buff_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

using enum BuffTypeEnum;
constexpr auto DOUBLE_EARNING = GlobalBuffTypeEnum::DOUBLE_EARNING;
constexpr auto SECRETARY = GlobalBuffTypeEnum::SECRETARY;

constexpr int MINUTE = 60000;

BuffSvr& Buffs() { return *BuffSvr::INSTANCE; }
GlobalBuffSvr& GlobalBuffs() { return *GlobalBuffSvr::INSTANCE; }

struct BuffEvents {
  int started = 0, ended = 0;
  BuffEvents() {
    BuffEventHolder::ON_BUFF_START.AddListener([this](const BuffData&) { ++started; });
    BuffEventHolder::ON_BUFF_REMOVE.AddListener([this](const BuffData&) { ++ended; });
  }
};

TEST(Buffs, LastAsLongAsTheyWerePaidFor) {
  HeadlessGame game;
  const BuffEvents events;
  Buffs().BuffStart(BuffSvr::CreateBuffData(CHEF_SPEED_UP, 15 * MINUTE));
  Buffs().BuffStart(BuffSvr::CreateBuffData(PERMANENT_GUEST_LINE_UP_SPEED, BuffSvr::PERMANENT));
  game.Play(60);
  Buffs().Refresh(10 * MINUTE);
  Buffs().BuffStart(BuffSvr::CreateBuffData(CHEF_SPEED_UP, 15 * MINUTE));
  EXPECT_EQ(Buffs().GetBuffRestTime(CHEF_SPEED_UP), 20 * MINUTE);
  EXPECT_EQ(events.started, 2);

  game.Play(60);
  game.Kill();  // the longer time is safe
  wallClock.Step(86400e3);
  game.Start();
  const BuffEvents later;
  EXPECT_EQ(Buffs().GetBuffRestTime(CHEF_SPEED_UP), 20 * MINUTE);
  Buffs().Refresh(20 * MINUTE - 1);
  EXPECT_TRUE(Buffs().CheckChefSpeedUpBuff(1));
  Buffs().Refresh(1);
  EXPECT_FALSE(Buffs().CheckChefSpeedUpBuff(1));
  EXPECT_TRUE(Buffs().CheckGuestLineUpBuff(7));
  EXPECT_EQ(later.ended, 1);
}

TEST(Buffs, CoverOneShowroomOrAll) {
  HeadlessGame game;
  BuffData buff = BuffSvr::CreateBuffData(PERMANENT_CHEF_SPEED_UP, BuffSvr::PERMANENT);
  buff.sceneId = 2;
  Buffs().BuffStart(buff);
  EXPECT_TRUE(Buffs().CheckChefSpeedUpBuff(2));
  EXPECT_FALSE(Buffs().CheckChefSpeedUpBuff(4));
  Buffs().BuffStart(BuffSvr::CreateBuffData(CHEF_SPEED_UP, 1));
  EXPECT_TRUE(Buffs().CheckChefSpeedUpBuff(4));
  Buffs().ClearAllBuff();
  EXPECT_FALSE(Buffs().CheckChefSpeedUpBuff(2));
}

TEST(Buffs, MergeAndBreakByTheRules) {
  HeadlessGame game;
  BuffConfigAccessor::INSTANCE->Init();
  Buffs().BuffStart(BuffSvr::CreateBuffData(PERMANENT_DOUBLE_EARN, BuffSvr::PERMANENT));
  EXPECT_EQ(Buffs().GetCurSettleMultiple(), 2);
  Buffs().BuffStart(BuffSvr::CreateBuffData(DOUBLE_EARN, MINUTE));
  EXPECT_EQ(Buffs().GetCurSettleMultiple(), 3);
  EXPECT_FALSE(Buffs().CheckHadBuff(PERMANENT_DOUBLE_EARN));
  Buffs().BuffStart(BuffSvr::CreateBuffData(DOUBLE_EARN, MINUTE));
  EXPECT_EQ(Buffs().GetBuffRestTime(TREBLE_EARN), 2 * MINUTE);
  Buffs().Refresh(2 * MINUTE);
  EXPECT_EQ(Buffs().GetCurSettleMultiple(), 2);
  EXPECT_TRUE(Buffs().CheckHadBuff(PERMANENT_DOUBLE_EARN));
}

TEST(GlobalBuffs, RunDownInPlayAndWhileTheGameIsClosed) {
  HeadlessGame game;
  EXPECT_FALSE(GlobalBuffs().EnableBuff(SECRETARY, 0));
  EXPECT_TRUE(GlobalBuffs().IsFirstEnable(SECRETARY));
  GlobalBuffs().EnableBuff(DOUBLE_EARNING, 50 * MINUTE);
  GlobalBuffs().EnableBuff(DOUBLE_EARNING, 10 * MINUTE);
  game.Play(20 * 60);
  EXPECT_NEAR(GlobalBuffs().GetBuffRestTimeMs(DOUBLE_EARNING), 40 * MINUTE, 1000);
  game.StayAway(30 * 60);
  EXPECT_EQ(GlobalBuffs().GetBuffRestTimeMs(DOUBLE_EARNING), 10 * MINUTE);
  int disabled = 0;
  GlobalBuffEventHolder::ON_BUFF_DISABLE.AddListener([&](GlobalBuffTypeEnum) { ++disabled; });
  game.Play(11 * 60);
  EXPECT_FALSE(GlobalBuffs().CheckBuffEnable(DOUBLE_EARNING));
  EXPECT_EQ(disabled, 1);
  GlobalBuffs().EnableBuff(DOUBLE_EARNING, MINUTE);
  game.StayAway(2 * 60);
  EXPECT_FALSE(GlobalBuffs().CheckBuffEnable(DOUBLE_EARNING));
}

TEST(GlobalBuffs, GainNothingFromAClockSetBack) {
  HeadlessGame game;
  GlobalBuffs().EnableBuff(DOUBLE_EARNING, 60 * MINUTE);
  game.Play(20 * 60);
  game.StayAway(-5 * 3600);
  EXPECT_NEAR(GlobalBuffs().GetBuffRestTimeMs(DOUBLE_EARNING), 40 * MINUTE, 1000);
}

TEST(GlobalBuffs, KnowTheFirstOfEachDay) {
  HeadlessGame game;
  GlobalBuffs().EnableBuff(SECRETARY, MINUTE);
  game.StayAway(60);
  EXPECT_FALSE(GlobalBuffs().IsTodayFirstEnable(SECRETARY));
  game.Play(12 * 3600);
  EXPECT_TRUE(GlobalBuffs().IsTodayFirstEnable(SECRETARY));
  EXPECT_FALSE(GlobalBuffs().IsFirstEnable(SECRETARY));
}

// The rewards of yesterday are paid while the services still start.
TEST(GlobalBuffs, CanBeGrantedDuringTheStart) {
  HeadlessGame game;
  GlobalBuffs().EnableBuff(SECRETARY, 60 * MINUTE);
  game.Quit();
  wallClock.Step(86400e3);
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener([] { GlobalBuffs().EnableBuff(SECRETARY, 30 * MINUTE); });
  game.Start();
  EXPECT_EQ(GlobalBuffs().GetBuffRestTimeMs(SECRETARY), 30 * MINUTE);
}

}  // namespace
}  // namespace Tamber

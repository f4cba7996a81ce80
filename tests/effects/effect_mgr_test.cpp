/*
 * Plays effects in a small world and checks when their callbacks come, where their pictures are
 * and whether pooled objects go back. The fixture builds cameras, pool and managers before the
 * effect manager. Run advances the world in small frames, and Say returns a callback that notes
 * the game time in a list the tests compare. Tests may replace hooks in the global gameViews or
 * add global listeners, and the fixture undoes both at the end.
 */
#include "effects/effect_mgr.h"

#include <gmock/gmock.h>

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "effects/fly_order_item.h"
#include "effects/move_trunk.h"
#include "effects/order_get_coin_effect.h"
#include "effects/string_show_effect.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "services/store_scene_svr.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

// The two cameras of the home screen, of which that of the showrooms has moved up by 10.
class Effects : public testing::Test {
 protected:
  Effects() {
    // The layer decides which camera sees an object. The cameras differ in height, so a point in
    // the showroom has to be converted before it is used on the UI layer.
    MakeCamera(LayerEnum::UI, 0);
    MakeCamera(LayerEnum::STORE_SCENE, 10);
    world.Make("pool")->Add<ObjectMgr>();
    Instantiate("Prefab/TextureMgr");
    Instantiate("Prefab/Audio/AudioMgr");
    Instantiate("Prefab/WindowMgr");
    Object* manager = world.Make("effects");
    manager->SetLayer(LayerEnum::UI);
    effects = manager->Add<EffectMgr>();
    effects->storeScene = manager->AddChild("storeScene");
    effects->storeScene->SetLayer(LayerEnum::STORE_SCENE);
    // Gives every kind of item the same target, so that flight times can be worked out from the
    // starting point.
    gameViews.getItemPoint = [](ItemTypeEnum) { return Vec2{0, 6}; };
  }
  ~Effects() override {
    // The hooks and listeners are global and may refer to locals of the finished test, so neither
    // may remain for the next one.
    gameViews = usual;
    ForgetGlobalListeners();
  }
  void MakeCamera(int layer, float y) {
    Object* object = world.Make("camera");
    object->SetPosition({0, y});
    object->Add<Camera>()->layers = {layer};
  }
  void Run(double seconds) {
    // The small margin keeps rounding errors from adding a frame at the end.
    for (double end = gameTime.realNow + seconds - 1e-6; gameTime.realNow < end;) world.Frame(0.01);
  }
  // Initialised before the body of the constructor runs, so it holds the hooks as they were before
  // getItemPoint was replaced.
  const GameViews usual = gameViews;
  // The text is kept as a pointer, so it has to outlive the callback, as literals do. Times count
  // from the start of the game clock, not from the call.
  std::function<void()> Say(const char* what) {
    return [this, what] { said.push_back(fmt::format("{0} at {1:.1f}", what, gameTime.now)); };
  }

  World world;
  LogRecord log;
  EffectMgr* effects = nullptr;
  std::vector<std::string> said;
};

TEST_F(Effects, IconsStartOneAfterAnotherAndTheLastOneCompletes) {
  std::vector<FlyItem*> icons;
  const auto note = [&](FlyItem* icon) { icons.push_back(icon); };
  FlyItem* single = effects->PlayCoinFlyToBar({0, -0.5f}, 1, Say("one"), FlyTypeEnum::UI_TO_UI,
                                              SortingLayerEnum::UI_EFFECT, note);
  EXPECT_THAT(icons, ElementsAre(single));
  // Several icons have no single one to return, so the result is null and the callback given last
  // is the way to reach each.
  EXPECT_FALSE(effects->PlayCoinFlyToBar({0, -0.5f}, 3, Say("three"), FlyTypeEnum::UI_TO_UI,
                                         SortingLayerEnum::UI_EFFECT, note));
  Run(0.15);
  // One icon from the first call and two of the three from the second. They start 0.1 s apart, so
  // the third leaves at 0.2 s and arrives at 1.2 s.
  EXPECT_EQ(icons.size(), 3u);
  Run(2);
  EXPECT_THAT(said, ElementsAre("one at 1.0", "three at 1.2"));  // 6.5 units a second, after 0.2 s
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<FlyItem>(), 0);
}

TEST_F(Effects, IconsComeFromWhereTheShowroomIsSeen) {
  const FlyItem* icon = effects->PlayCoinFlyToBar({1, 12}, 1, {}, FlyTypeEnum::SCENE_TO_UI);
  // The showroom camera is at height 10, so a point at 12 appears at 12 - 10 = 2 on the UI layer.
  EXPECT_NEAR(icon->GetObject().Position().y, 2, 1e-3);
  EXPECT_FLOAT_EQ(icon->GetObject().LocalScale().x, 0.75f);
  effects->PlayCoinFlyToBar({1, 30}, 1, Say("unseen"), FlyTypeEnum::SCENE_TO_UI);
  EXPECT_THAT(said, ElementsAre("unseen at 0.0")) << "rewards are paid in it";
  // The one in use is the first icon. The unseen one completed at once without taking any from the
  // pool.
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<FlyItem>(), 1);
}

TEST_F(Effects, WhatComesOutOfThePoolForgetsItsLastUse) {
  // The first round changes speed, easing and colour, and the second takes objects from the pool
  // again. It must find the default colour and the usual flight of 1.0 s.
  for (const bool isSlow : {true, false}) {
    said.clear();
    const double start = gameTime.now;
    FlyItem* icon = effects->PlayCoinFlyToBar(
        {0, -0.5f}, 1, [&] { said.push_back(fmt::format("{0:.1f}", gameTime.now - start)); });
    StringShowEffect* text = effects->ShowStringEffect("+1", {}, {0, 1}, 1);
    EXPECT_EQ(text->text->color, Color());
    if (isSlow) {
      icon->SetSpeed(0.5f);
      icon->SetTweenerEase(Ease::IN_QUAD);
      text->SetColor({1, 0, 0});
    }
    Run(4);
    EXPECT_THAT(said, ElementsAre(isSlow ? "2.6" : "1.0"));
  }
}

TEST_F(Effects, TrucksFetchTheirGuestOneBehindTheOther) {
  const struct {
    int sceneId;
    std::vector<Vec2> leavePoints;  // of each truck, in the order in which they go
    const char *atExit, *gone;
  } cases[] = {{9, {{23, 1}, {23, 1}, {23, 1}}, "at exit 4.0", "gone 32.5"},
               {8, {{15, 6}, {15, 11}, {15, 16}}, "at exit 4.0", "gone 20.5"}};
  for (const auto& expected : cases) {
    said.clear();
    const double start = gameTime.now;
    const auto say = [&](const char* what) {
      // The text is captured by value because the parameter is gone when the callback runs. The
      // start time is captured by reference and outlives the loop below.
      return [&, what] { said.push_back(fmt::format("{0} {1:.1f}", what, gameTime.now - start)); };
    };
    effects->PlayMoveTrunk(expected.sceneId, 3, {3, 1}, say("at exit"), say("gone"));
    std::vector<Ref<Object>> trunks;
    for (MoveTrunk* trunk : effects->GetObject().AllBelow<MoveTrunk>())
      trunks.emplace_back(&trunk->GetObject());
    ASSERT_EQ(trunks.size(), 3u);
    Vec2 last[3];
    // The limit of 60 s turns a truck that never leaves into a failed check instead of an endless
    // loop.
    while (ObjectMgr::instance->GetUsedCount<MoveTrunk>() > 0 && gameTime.now - start < 60) {
      for (int i = 0; i < 3; ++i) {
        // Only active trucks count, so the last position noted is where each one left, not where
        // it lies in the pool.
        if (trunks[i]->IsActive()) last[i] = trunks[i]->Position();
      }
      Run(0.01);
    }
    // Three trucks give one callback of each kind, not three.
    EXPECT_THAT(said, ElementsAre(expected.atExit, expected.gone));
    for (int i = 0; i < 3; ++i) {
      EXPECT_NEAR(last[i].x, expected.leavePoints[i].x, 0.05) << i;
      EXPECT_NEAR(last[i].y, expected.leavePoints[i].y, 0.05) << i;
    }
  }
}

TEST_F(Effects, AHintOfWhereToDragEndsWithATouchAndNeverHidesAWindow) {
  const auto isShown = [&] {
    const auto* hint = effects->GetObject().GetBelow<StoreSceneDragAndUnlockTipEffect>();
    // The hint may not exist before it is first asked for, so null counts as hidden.
    return hint && hint->IsActive();
  };
  effects->AddEffectCount();
  EXPECT_TRUE(gameViews.haveEffect()) << "others wait";
  // While another effect is counted, the request is dropped, not kept for later: after the count
  // falls, the hint has to be asked for again.
  effects->PlayStoreSceneDragAndUnlockEffectWhenCanUnlock();
  EXPECT_FALSE(isShown());
  effects->ReduceEffectCount();
  EXPECT_FALSE(gameViews.haveEffect());

  effects->PlayStoreSceneDragAndUnlockEffectWhenCanUnlock();
  ASSERT_TRUE(isShown());
  const Object* finger = effects->GetObject().Find("verFingerSprite");
  EXPECT_EQ(finger->LocalPosition().y, 1076);
  Run(1.3);
  EXPECT_NEAR(finger->LocalPosition().y, 606, 5);
  input.Press({10, 10});
  input.BeginFrame();
  Run(0.02);
  EXPECT_FALSE(isShown());
  // Input is global, and the touch would otherwise still be there for the next hint.
  input = {};

  effects->PlayStoreSceneDragAndUnlockEffectWhenUnlockRacingCar();
  Run(4.6);
  EXPECT_TRUE(isShown());
  Run(0.1);
  EXPECT_FALSE(isShown()) << "after three slides";
}

TEST_F(Effects, ATrophyWithoutAPlaceIsStillHandedOver) {
  std::vector<int> shown;
  gameViews.showTrophy = [&](int id) { shown.push_back(id); };
  effects->PlayRacingTrophyFlyToTrophyDesk(99, {}, Say("done"));
  // Without a place to fly to, both the callback and the hook that shows the trophy come at once,
  // so the trophy is not lost.
  EXPECT_THAT(said, ElementsAre("done at 0.0"));
  EXPECT_THAT(shown, ElementsAre(99));
}

TEST_F(Effects, HeapsOfMoneyTakeTheirTimeAndLookTheSameAgain) {
  // Both rounds take 1.6 s. The second starts after the 1.7 s that the first one ran, hence 1.7 +
  // 1.6 = 3.3.
  for (const char* time : {"heap at 1.6", "heap at 3.3"}) {
    said.clear();
    effects->PlaySomeCoinFlyFx(0, Say("heap"));
    const Object* icons = effects->GetObject().Find("diamondParent");
    // Checked right after each start: the second playing must put the icons back at their starting
    // height and show them again.
    EXPECT_NEAR(icons->Child(11)->LocalPosition().y, 0.86, 1e-3);
    EXPECT_TRUE(icons->Child(11)->IsSelfActive());
    Run(1.7);
    EXPECT_THAT(said, ElementsAre(time));
  }
  said.clear();
  effects->PlayDiamondFlyFx(EffectEnum::LITTLE, {1, 1}, Say("few"));
  Run(1.3);
  // The two heaps used up 3.4 s, so these few diamonds took 1.2 s.
  EXPECT_THAT(said, ElementsAre("few at 4.6"));
}

TEST_F(Effects, ReputationIsCountedWhereverThePlayerIs) {
  std::vector<int> counted;
  ReputationEventHolder::ON_REPUTATION_EFFECT_END.AddListener([&](int number) { counted.push_back(number); });
  const int here = StoreSceneSvr::INSTANCE->GetCurSceneStayId();
  effects->PlayReputationFlyToHomeReputationBarAnimInScene(here + 1, 7, {}, Say("elsewhere"));
  effects->PlayReputationFlyToHomeReputationBarAnimInScene(here, 0, {}, Say("nothing"));
  // Reputation for another showroom, or an amount of 0, is counted at once without a flight. The
  // -3 below is counted too, but only when it arrives.
  EXPECT_THAT(counted, ElementsAre(7, 0));
  effects->PlayReputationFlyToHomeReputationBarAnimInScene(here, -3, {}, Say("here"));
  Run(2);
  EXPECT_THAT(counted, ElementsAre(7, 0, -3));
  EXPECT_THAT(said, ElementsAre("elsewhere at 0.0", "nothing at 0.0", "here at 1.8"));
}

TEST_F(Effects, WindowsWaitForAllThatAreCounted) {
  int ends = 0;
  EffectEventHolder::ALL_EFFECT_END.AddListener([&] { ++ends; });
  effects->AddEffectCount();
  effects->AddEffectCount();
  effects->ReduceEffectCount();
  EXPECT_TRUE(effects->HaveEffectCount());
  EXPECT_EQ(ends, 0);
  effects->ReduceEffectCount();
  effects->ReduceEffectCount();
  EXPECT_FALSE(effects->HaveEffectCount());
  // The second reduction reaches zero and announces the end. The third finds nothing left to
  // reduce and announces it once more.
  EXPECT_EQ(ends, 2);
}

TEST_F(Effects, WindowsWaitForGiftsOnTheirWay) {
  // The effect counts itself, without a call to AddEffectCount, and gives its count back when it
  // ends.
  effects->PlayDiamondFlyFx(EffectEnum::LITTLE, {});
  Run(1);
  EXPECT_TRUE(gameViews.haveEffect());
  Run(1);
  EXPECT_FALSE(gameViews.haveEffect());
}

TEST_F(Effects, OrdersFlyAtOneSpeed) {
  effects->PlayOrderFly(1, {0, 8}, {7, 8}, true, Say("key"));
  Run(2.1);
  // 7 units in 2.0 s are 3.5 units a second.
  EXPECT_THAT(said, ElementsAre("key at 2.0"));
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<FlyOrderItem>(), 0);
}

TEST_F(Effects, TextsLeaveByThemselves) {
  // An empty text shows nothing and gives null.
  EXPECT_FALSE(effects->ShowStringEffect("", {}, {0, 1.5f}, 2));
  effects->ShowStringEffect("+12k", {}, {0, 1.5f}, 2);
  const float x =
      effects->PlayOrderCompleteGetCoinAnimInStoreScene("+12k", {}, true, false)->GetObject().Position().x;
  EXPECT_FLOAT_EQ(x, 0.39f);
  effects->PlayDanMuEffect({"a", "b"}, Say("comments"));
  Run(2.7);
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<StringShowEffect>(), 1);
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<OrderGetCoinEffect>(), 0);
  Run(8);
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount<StringShowEffect>(), 0);
  // Two comments share one callback, which comes once.
  EXPECT_EQ(said.size(), 1u);
}

TEST_F(Effects, AShakeDuringAnotherLeavesTheCameraStraight) {
  // The shake turns the camera's parent, so the rotation is read there.
  const Object& rig = *Camera::Of(*effects->storeScene)->GetObject().GetParent();
  effects->PlayShakeCameraAnim();
  Run(0.12);
  EXPECT_NE(rig.LocalRotation().z, 0);
  // Starts while the rig is still tilted. The tilt at that moment must not become the position to
  // which it returns.
  effects->PlayShakeCameraAnim();
  Run(1);
  EXPECT_EQ(rig.LocalRotation().z, 0);
}

// Also while it rises.
TEST_F(Effects, WhatASaleBroughtStaysInSight) {
  constexpr float LEFT = -3.7f, RIGHT = 2.7f, WORDS = 1.5f;
  // One seat lies just inside the left limit and the other beyond the right one, so both sides are
  // tried.
  for (const float seat : {-3.5f, 3.5f}) {
    auto* text = effects->PlayOrderCompleteGetCoinAnimInStoreScene("1200(+300)", {seat, 0}, true, false);
    text->StayBetween(LEFT, RIGHT);
    Run(0.5);
    EXPECT_GT(text->iconSpriteRenderer->GetObject().Position().x, LEFT) << seat;
    // The words need 1.5 units of room, so their position must stay below 2.7 - 1.5 = 1.2.
    EXPECT_LT(text->tmp->GetObject().Position().x, RIGHT - WORDS) << seat;
  }
}

}  // namespace
}  // namespace Tamber

#include <gtest/gtest.h>

#include "engine/drawing/sprite.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "engine/types/multicast_event.h"
#include "support/temporary_folder.h"

namespace engine {
namespace {

std::string steps;  // what happened, in order

class Witness : public Component {
 public:
  std::string label = "?";
  Ref<Object> partner;
  std::vector<Ref<Witness>> rows;
  MulticastEvent<> onPress;
  Sprite* picture = nullptr;
  COMPONENT(Witness, Component, label, partner, rows, onPress, picture)

  void Say(const std::string& what) { steps += label + what + " "; }
  METHODS(Witness, Say)

  void OnCreate() override { Say(".create"); }
  void OnEnable() override { Say(".enable"); }
  void OnStart() override { Say(".start"); }
  void OnFrame() override { Say(".frame"); }
  void OnDisable() override { Say(".disable"); }
  void OnDestroy() override { Say(".destroy"); }
};

class Objects : public testing::Test {
 protected:
  Objects() { steps.clear(); }
  World world;

  Witness* MakeWitness(const std::string& label, Object* parent = nullptr) {
    Object* object = world.Make(label, parent);
    object->SetActive(false);
    auto* witness = object->Add<Witness>();
    witness->label = label;
    return witness;
  }
  std::string Steps() { return std::exchange(steps, {}); }
};

TEST_F(Objects, LifeFromCreationToDestruction) {
  Witness* a = MakeWitness("a");
  MakeWitness("b", &a->GetObject())->GetObject().SetActive(true);
  EXPECT_EQ(Steps(), "");
  a->GetObject().SetActive(true);
  EXPECT_EQ(Steps(), "a.create a.enable b.create b.enable ");
  world.Frame(0.01);
  EXPECT_EQ(Steps(), "a.start b.start a.frame b.frame ");
  a->GetObject().SetActive(false);
  a->GetObject().SetActive(true);
  EXPECT_EQ(Steps(), "a.disable b.disable a.enable b.enable ");
  Ref<Witness> handle = a;
  a->GetObject().Destroy();
  EXPECT_TRUE(handle);
  EXPECT_EQ(Steps(), "");
  world.Frame(0.01);
  EXPECT_FALSE(handle);
  EXPECT_EQ(Steps(), "a.frame b.frame a.disable b.disable b.destroy a.destroy ");
}

TEST_F(Objects, WhateverWakesInAFrameStartsBeforeItIsSeen) {
  Witness* early = MakeWitness("early");
  early->CallLater(0.001, [early] { early->GetObject().SetActive(true); });
  world.Frame(0.01);
  EXPECT_EQ(Steps(), "early.create early.enable early.start ");
  world.Frame(0.01);
  EXPECT_EQ(Steps(), "early.frame ");
}

TEST_F(Objects, PlacesFollowTheParent) {
  Object* parent = world.Make("parent");
  Object* child = parent->AddChild("child");
  parent->SetLocalPosition({1, 2, 3});
  parent->SetLocalRotation({0, 0, 90});
  parent->SetLocalScale({2, 2, 1});
  child->SetLocalPosition({1, 0, 1});
  EXPECT_NEAR((child->Position() - Vec3(1, 4, 4)).Length(), 0, 1e-5);
  child->SetParent(nullptr, true);
  EXPECT_NEAR((child->LocalPosition() - Vec3(1, 4, 4)).Length(), 0, 1e-5);
}

TEST_F(Objects, EventsSkipTheDeadAndKeepTheirOrder) {
  MulticastEvent<int> event;
  std::string heard;
  Object* owner = world.Make("owner");
  event.AddListener(owner, [&](int n) { heard += "owner" + std::to_string(n) + " "; });
  event.AddListener([&](int) {
    heard += "plain ";
    event.AddListener([&](int) { heard += "late "; });
  });
  event.Invoke(1);
  EXPECT_EQ(std::exchange(heard, {}), "owner1 plain ");
  owner->Destroy();
  world.Frame(0.01);
  event.Invoke(2);
  EXPECT_EQ(heard, "plain late ");

  MulticastEvent<> press;
  Witness* witness = MakeWitness("w");
  press.AddListener(witness, &Witness::OnFrame);
  press.AddListener(witness, &Witness::OnFrame);
  press.Invoke();
  EXPECT_EQ(Steps(), "w.frame w.frame ");
  press.RemoveListeners(witness);
  EXPECT_FALSE(press.HasListeners());
}

Routine CountWaits(int& count, int waits, double seconds) {
  for (int i = 0; i < waits; ++i) {
    co_await Seconds(seconds);
    ++count;
  }
}

Routine Outer(std::string& log) {
  int inner = 0;
  co_await CountWaits(inner, 3, 0.1);
  log += "inner" + std::to_string(inner);
  co_await EndOfFrame();
  log += " end";
}

TEST_F(Objects, RoutinesWaitExactSumsAndDieWithTheirObject) {
  Witness* witness = MakeWitness("w");
  witness->GetObject().SetActive(true);
  int count = 0, stopped = 0;
  std::string log;
  witness->StartRoutine(CountWaits(count, 75, 0.02));
  witness->StartRoutine(Outer(log));
  RoutineHandle handle = witness->StartRoutine(CountWaits(stopped, 75, 0.02));
  for (int i = 0; i < 30; ++i) {
    world.Frame(0.05001);
    if (i == 4) handle.Stop();
  }
  EXPECT_EQ(count, 75);
  EXPECT_EQ(stopped, 12);
  EXPECT_EQ(log, "inner3 end");

  witness->StartRoutine(CountWaits(count, 10, 0.02));
  int calls = 0;
  witness->CallEvery(0, 0.05, [&] { ++calls; });
  witness->GetObject().SetActive(false);
  world.Frame(0.101);
  EXPECT_EQ(count, 75);
  EXPECT_EQ(calls, 3);
  witness->GetObject().Destroy();
  world.Frame(0.1);
  calls = 0;
  world.Frame(0.1);
  EXPECT_EQ(calls, 0);
}

TEST_F(Objects, TimeScaleZeroFreezesTheGame) {
  Object* object = world.Make("o");
  tween::LocalMoveX(object, 1, 0.1f);
  int calls = 0;
  MakeWitness("w")->CallLater(0.05, [&] { ++calls; });
  gameTime.scale = 0;
  world.Frame(1);
  EXPECT_EQ(object->LocalPosition().x, 0);
  EXPECT_EQ(calls, 0);
  gameTime.scale = 1;
  world.Frame(0.2);
  EXPECT_EQ(object->LocalPosition().x, 1);
  EXPECT_EQ(calls, 1);
}

TEST_F(Objects, TweensCompleteOnceOrNever) {
  Object* object = world.Make("o");
  int completed = 0, killed = 0;
  tween::Scale(object, 2, 0)->OnComplete([&] { ++completed; });
  TweenHandle dropped = tween::LocalMoveX(object, 1, 1)->OnComplete([&] { ++killed; });
  EXPECT_EQ(object->LocalScale().x, 1);
  world.Frame(0.1);
  EXPECT_EQ(object->LocalScale().x, 2);
  dropped->Kill();
  TweenHandle jumped = tween::LocalMoveY(object, 5, 1)->OnComplete([&] { ++completed; });
  jumped->Complete();
  EXPECT_EQ(object->LocalPosition().y, 5);
  TweenHandle endless = tween::RotateBy(object, 720, 1)->SetLoops(-1)->OnComplete([&] { ++killed; });
  for (int i = 0; i < 30; ++i) world.Frame(0.1);
  EXPECT_TRUE(endless->IsPlaying());
  tween::Kill(object, true);
  EXPECT_EQ(completed, 2);
  EXPECT_EQ(killed, 0);

  const TweenHandle kept = tween::LocalMoveX(object, 9, 1)->OnComplete([&] { ++killed; });
  object->Destroy();
  world.Frame(0.1);
  kept->Complete();
  world.Frame(0.1);
  EXPECT_EQ(killed, 0);
  EXPECT_EQ(world.GetTweens().Count(), 0u);
}

TEST_F(Objects, EndlessTweensKeepTheirPaceForDays) {
  constexpr float DAY = 86400;
  Object* object = world.Make("o");
  tween::LocalMoveX(object, 1, 1)->SetEase(Ease::LINEAR)->SetLoops(-1, true);
  for (int day = 0; day < 14; ++day) world.GetTweens().Advance(DAY);
  for (int i = 1; i <= 60; ++i) {
    world.GetTweens().Advance(1.0 / 60);
    ASSERT_NEAR(object->LocalPosition().x, static_cast<float>(i) / 60, 1e-3);
  }
}

TEST_F(Objects, SequencesRunTheirStepsInOrder) {
  Object* object = world.Make("o");
  std::string log;
  auto sequence = tween::MakeSequence(object);
  sequence->Append(tween::LocalMoveX(object, 1, 0.1f)->OnComplete([&] { log += "moved "; }));
  sequence->AppendCallback([&] { log += "between "; });
  sequence->Append(tween::LocalMoveX(object, 0, 0.1f));
  sequence->Join(tween::Scale(object, 3, 0.1f));
  sequence->OnComplete([&] { log += "end"; });
  world.Frame(0.1);
  EXPECT_FLOAT_EQ(object->LocalPosition().x, 1);
  world.Frame(0.05);
  world.Frame(0.06);
  EXPECT_EQ(log, "moved between end");
  EXPECT_EQ(object->LocalPosition().x, 0);
  EXPECT_EQ(object->LocalScale().x, 3);
}

class Templates : public Objects {
 protected:
  void Write(const std::string& name, const std::string& text) { resources_.Write(name + ".xml", text); }
  const TemporaryResources resources_;
};

TEST_F(Templates, TieFieldsAndMethodsTogetherBeforeTheyWake) {
  Write("Row", R"(<Witness name="row" label="row" partner="" rows=""/>)");
  Write("Panel", R"(<Witness label="panel" position="1, 2">
  <Object name="partner"/>
  <Object name="rows">
    <Use template="Row" label="one" onPress="Say:!"/>
    <Use template="Row" label="two" active="false"/>
  </Object>
</Witness>)");
  auto* panel = Instantiate<Witness>("Panel");
  ASSERT_TRUE(panel);
  EXPECT_EQ(Steps(), "panel.create panel.enable one.create one.enable ");
  EXPECT_EQ(panel->partner->name, "partner");
  ASSERT_EQ(panel->rows.size(), 2u);
  panel->rows[0]->onPress.Invoke();
  EXPECT_EQ(Steps(), "one! ");
  EXPECT_EQ(panel->GetObject().Position(), Vec3(1, 2, 0));
  Object* copy = InstantiateLike(&panel->rows[1]->GetObject(), &panel->GetObject());
  ASSERT_TRUE(copy);
  EXPECT_EQ(copy->Get<Witness>()->label, "two");
}

TEST_F(Templates, LeaveOpenWhatTheirUsersGive) {
  resources_.Write("drawings/star.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>");
  Write("Part", R"(<Witness name="part" label="${caption:nothing}" partner="" rows="" onPress="Say:!">
  <Object name="$inner" if="$inner" slot="true"/>
</Witness>)");
  Write("Pair", R"(<Witness label="pair" partner="" rows="$order" picture="star">
  <Use template="Part" name="a" caption="$first"/>
  <Object name="row"><Use template="Part" name="b" caption="b" inner="heart" onPress="Say:?"><Object name="beat"/></Use></Object>
</Witness>)");
  Write("User", R"(<Use template="Pair" first="A" order="b, a"/>)");
  Write("Handed", R"(<Use template="Part" inner="heart"/>)");
  Write("Giver", R"(<Use template="Handed"><Object name="beat"/></Use>)");
  EXPECT_EQ(CheckTemplate("User"), std::vector<std::string>());
  auto* pair = Instantiate<Witness>("User");
  ASSERT_TRUE(pair);
  ASSERT_EQ(pair->rows.size(), 2u);
  EXPECT_EQ(pair->rows[0]->label, "b");
  EXPECT_EQ(pair->rows[1]->label, "A");
  ASSERT_TRUE(pair->picture);
  EXPECT_EQ(pair->picture->GetName(), "star");
  EXPECT_TRUE(pair->rows[0]->GetObject().FindPath("heart/beat"));
  EXPECT_EQ(pair->rows[1]->GetObject().ChildCount(), 0u);
  EXPECT_TRUE(Instantiate("Giver")->FindPath("heart/beat")) << "a slot is handed on";
  steps.clear();
  pair->rows[0]->onPress.Invoke();
  EXPECT_EQ(Steps(), "b? ");
  EXPECT_EQ(InstantiateLike(&pair->rows[1]->GetObject())->Get<Witness>()->label, "A");
  EXPECT_EQ(Instantiate<Witness>("Part")->label, "nothing");
}

TEST_F(Templates, FaultsAreNamedWithFileAndLine) {
  Write("Broken", "<Object>\n  <Witness\n</Object>");
  Write("Wrong",
        "<Object>\n  <Nobody/>\n  <Witness enabled=\"maybe\"/>\n  <Object colour=\"red\"/>\n</Object>");
  Write("Self", "<Object><Use template=\"Self\"/></Object>");
  LogRecord log;
  EXPECT_EQ(Instantiate("Missing"), nullptr);
  EXPECT_EQ(Instantiate("Broken"), nullptr);
  EXPECT_TRUE(log.Has("there is no template Missing"));
  EXPECT_TRUE(log.Has("Broken.xml:"));
  const auto errors = CheckTemplate("Wrong");
  ASSERT_EQ(errors.size(), 5u) << testing::PrintToString(errors);
  EXPECT_EQ(errors[0], "Wrong.xml:2: there is no component Nobody");
  EXPECT_EQ(errors[1], "Wrong.xml:3: \"maybe\" does not fit enabled");
  EXPECT_EQ(errors[2], "Wrong.xml:4: Object has no colour");
  EXPECT_FALSE(CheckTemplate("Self").empty());
}

}  // namespace
}  // namespace engine

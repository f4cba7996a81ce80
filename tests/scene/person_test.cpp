#include "scene/person/person_base.h"

#include <gtest/gtest.h>

#include "engine/armature/figure.h"
#include "engine/objects/world.h"
#include "framework/sorting_order_fixer.h"

namespace Tamber {
namespace {

ENUMERATION(Gesture, WALK, BOW)

class Walker : public PersonBase {
 public:
  COMPONENT(Walker, PersonBase)
  std::string GetAniName(AniFlow flow) const override {
    return flow.As<Gesture>() == Gesture::WALK ? "walk" : "bow";
  }
  void Hurry(float speed) { ChangeMoveSpeed(speed); }
};

class Person : public testing::Test {
 protected:
  Person() {
    LoadArmatures("armatures/person");
    Object* object = world.Make("walker");
    auto* figure = object->AddChild("figure")->Add<Armature>();
    figure->Show("1000");
    walker = object->Add<Walker>();
  }
  void Live(double seconds) {
    constexpr double FRAME = 0.02;
    for (double passed = 0; passed < seconds - FRAME / 2; passed += FRAME) world.Frame(FRAME);
  }
  Vec2 Place() const { return walker->GetObject().Position(); }

  World world;
  Walker* walker = nullptr;
  int arrivals = 0;
  const PersonBase::Action arrive = [this] { ++arrivals; };
};

TEST_F(Person, WalksAtHisSpeedAlsoWhenItChangesOnTheWay) {
  walker->MoveTo(Vec2(6, 0), arrive);
  Live(1);
  EXPECT_NEAR(Place().x, 2, 0.1);
  walker->Hurry(4);
  walker->Hurry(1);
  Live(1);
  EXPECT_NEAR(Place().x, 3, 0.1);
  walker->Hurry(6);
  Live(0.6);
  EXPECT_EQ(arrivals, 1);
  EXPECT_EQ(Place().x, 6);
}

TEST_F(Person, FreezesInTheMiddleOfAStepAndOfAGesture) {
  int bows = 0;
  walker->MoveTo(Vec2(0, -4), arrive);
  walker->ChangeAni(Gesture::BOW, 1, [&] { ++bows; });
  const float length = walker->aniCtrl->GetDuration("bow");
  Live(length / 2);
  const Vec2 before = Place();
  walker->SetFlowState(false);
  Live(5);
  EXPECT_EQ(Place(), before);
  EXPECT_EQ(bows, 0);
  walker->SetFlowState(true);
  Live(length / 2 + 0.1);
  EXPECT_EQ(bows, 1) << "the rest of the one bow";
  Live(3);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(Person, StartsFrozenWhatHeBeginsInAPause) {
  walker->SetFlowState(false);
  walker->MoveTo(Vec2(1, 0), arrive);
  walker->ChangeAni(Gesture::BOW, 1, arrive);
  Live(5);
  EXPECT_EQ(arrivals, 0);
  walker->SetFlowState(true);
  Live(5);
  EXPECT_EQ(arrivals, 2);
}

TEST_F(Person, StandsInFrontOfWhatIsFartherUpWhileHeWalks) {
  walker->MoveTo(Vec2(0, -4), arrive);
  Live(1);
  EXPECT_NEAR(walker->GetLayerOrder(), SortingOrderFixer::GetSortingOrder(-2), 10);
}

TEST_F(Person, DropsAWalkAndAGestureForNewOnes) {
  int old = 0;
  walker->MoveTo(Vec2(1, 0), [&] { ++old; });
  walker->ChangeAni(Gesture::BOW, 1, [&] { ++old; });
  walker->MoveTo(Vec2(-1, 0), arrive);
  walker->ChangeAni(Gesture::BOW, 1, arrive);
  EXPECT_FALSE(walker->GetFlipX());
  Live(5);
  EXPECT_EQ(old, 0);
  EXPECT_EQ(arrivals, 2);
}

TEST_F(Person, ArrivesAtOnceWithoutAWay) {
  walker->MoveTo(nullptr, arrive);
  EXPECT_EQ(arrivals, 1);
}

}  // namespace
}  // namespace Tamber

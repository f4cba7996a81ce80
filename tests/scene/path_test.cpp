#include <gtest/gtest.h>

#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "scene/path/store_scene_path_mgr.h"

namespace Tamber {
namespace {

struct Place {
  const char* name;
  Vec2 position;
  const char* neighbours = "";
};

// A walkway of two rows with a seat on each side, and the entrance.
//
//   2.1 - 2.2 - 2.3
//    |           |
//   1.1         1.3 - enter
class Walkway : public testing::Test {
 protected:
  void Build(const std::vector<Place>& walkway, const std::vector<Place>& besides,
             const std::vector<Place>& named) {
    Object* object = world.Make("paths");
    object->SetActive(false);
    paths = object->Add<StoreScenePathMgr>();
    paths->mainPathPointHolder = Fill(object->AddChild("main"), walkway);
    paths->tableAroundPointHolder = Fill(object->AddChild("seats"), besides);
    paths->keyPointHolder = Fill(object->AddChild("others"), named);
    object->SetActive(true);
    paths->guestEnterPoint = Find("enter");
    paths->Init();
  }
  static Object* Fill(Object* holder, const std::vector<Place>& places) {
    for (const Place& place : places) {
      Object* point = holder->AddChild(place.name);
      point->SetLocalPosition(place.position);
      point->Add<PathPoint>()->neighbours = place.neighbours;
    }
    return holder;
  }
  PathPoint* Find(std::string_view name) const {
    Object* found = paths->GetObject().Find(name);
    return found ? found->Get<PathPoint>() : nullptr;
  }
  static std::string Names(const PathPointList* path) {
    std::string names;
    if (!path) return "none";
    for (const PathPoint* point : *path) names += point->GetObject().name + " ";
    return names;
  }

  const std::vector<Place> main{
      {"1.1", {0, 0}}, {"1.3", {4, 0}}, {"2.1", {0, 2}}, {"2.2", {2, 2}}, {"2.3", {4, 2}}};
  const std::vector<Place> seats{{"1.1_1.1", {0, -1}}, {"2.2_3.5", {2, 3}}};
  const std::vector<Place> others{{"enter", {5, 0}, "1.3"}, {"exit", {-1, 0}, "1.1, 2.1"}};
  World world;
  LogRecord log;
  StoreScenePathMgr* paths = nullptr;
};

TEST_F(Walkway, LeadsFromTheEntranceToTheWalkwayBesideASeatAndOut) {
  Build(main, seats, others);
  constexpr int FIRST_SEAT = 1, FIFTH_SEAT_OF_THIRD_STAND = 37;
  EXPECT_EQ(Names(paths->GetGuestToSeatPath(FIRST_SEAT)), "enter 1.3 2.3 2.2 2.1 1.1 ");
  EXPECT_EQ(Names(paths->GetGuestToSeatPath(FIFTH_SEAT_OF_THIRD_STAND)), "enter 1.3 2.3 2.2 ");
  EXPECT_EQ(Names(paths->GetSeatToPointPath(FIFTH_SEAT_OF_THIRD_STAND, Find("exit"))), "2.2 2.1 exit ");
  EXPECT_EQ(Names(paths->GetPointToPointPath(Find("2.2"), Find("2.2"))), "2.2 ");
  EXPECT_TRUE(log.lines.empty()) << log.lines.front();
}

TEST_F(Walkway, FindsPointsByPlaceAndColumn) {
  Build(main, seats, others);
  EXPECT_EQ(paths->GetNearPathPoint({1, 2}), Find("2.1")) << "the first of two that are equally near";
  EXPECT_EQ(paths->FindSameColNearRowMainPoint(1, 2), Find("2.2"));
  EXPECT_EQ(paths->GetMainPathPoint(1, 2), nullptr);
  EXPECT_EQ(paths->GetSeatAroundPoint(-1), nullptr);
  EXPECT_EQ(paths->GetTableAroundPointList(3), PathPointList{Find("2.2_3.5")});
}

TEST_F(Walkway, NamesWhatIsWrongWithALayoutAndStillLeadsElsewhere) {
  auto brokenMain = main;
  brokenMain.push_back({"9.9", {9, 9}});
  brokenMain.push_back({"2.2", {2, 2}});
  brokenMain.push_back({"middle", {1, 1}});
  Build(brokenMain, {{"1.1_1.1", {0, -1}}, {"9.9_1.2", {8, 8}}}, {{"enter", {5, 0}, "1.3, 7.7"}});
  EXPECT_TRUE(log.Has("{2.2} is there twice"));
  EXPECT_TRUE(log.Has("to {9.9_1.2}"));
  EXPECT_TRUE(log.Has("\"7.7\""));
  EXPECT_TRUE(log.Has("str:middle, split:. is invalid"));
  EXPECT_EQ(paths->GetGuestToSeatPath(2), nullptr);
  EXPECT_NE(paths->GetGuestToSeatPath(1), nullptr);
}

}  // namespace
}  // namespace Tamber

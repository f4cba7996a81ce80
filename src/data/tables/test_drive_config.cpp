/*
 * Loads the test drive table from JSON and looks things up in it by id, by guest or at random. All
 * answers come from the one struct that Init fills, and the pointers given out lead into it, so
 * they hold only until it is loaded again.
 */
#include "data/tables/test_drive_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::TestDriveConfigAccessor>;

namespace Tamber {

void TestDriveConfigAccessor::Init() {
  testDriveConfig = ConfigUtil::LoadJson<TestDriveConfig>(ResConfigPathConfig::TEST_DRIVE);
}

const TestDriveConfig::IntervalTimeConfig* TestDriveConfigAccessor::GetAppearIntervalTimeConfig(
    int todayFinishNum) const {
  const auto& list = testDriveConfig.appearIntervalTimeList;
  // The table numbers the drives from 1, so with 2 finished today the entry for drive 3 is wanted.
  const auto* config = FindBy(list, &TestDriveConfig::IntervalTimeConfig::testDriveNum, todayFinishNum + 1);
  // Drives beyond the table keep the timing of its last entry: with entries for 1 to 4 and 9
  // finished, drive 10 isn't found and index 3 is taken. Last means last in the file, not the
  // highest number.
  return config ? config : EntryAt(list, static_cast<int>(list.size()) - 1);
}

const TestDriveConfig::RoadConfig* TestDriveConfigAccessor::GetRoadConfig(int roadId) const {
  return FindBy(testDriveConfig.roadList, &TestDriveConfig::RoadConfig::id, roadId);
}

const TestDriveConfig::PropConfig* TestDriveConfigAccessor::GetPropConfig(int propId) const {
  return FindBy(testDriveConfig.propList, &TestDriveConfig::PropConfig::id, propId);
}

std::vector<const TestDriveConfig::DemandGroupConfig*>
TestDriveConfigAccessor::GetDemandGroupConfigByGuestNameId(const std::string& guestNameId) const {
  // Several groups may share a guest's name, so all that match are returned, and the list is empty
  // when none does.
  return FilterBy(testDriveConfig.demandGroupList, &TestDriveConfig::DemandGroupConfig::guestNameId,
                  guestNameId);
}

const TestDriveConfig::DemandGroupConfig* TestDriveConfigAccessor::GetDemandGroupConfigById(int id) const {
  return FindBy(testDriveConfig.demandGroupList, &TestDriveConfig::DemandGroupConfig::id, id);
}

std::optional<std::string> TestDriveConfigAccessor::RandomGuestHappyTalkContent() const {
  return RandomText(testDriveConfig.guestHappyTalkContentList);
}

std::optional<std::string> TestDriveConfigAccessor::RandomGuestAngryTalkContent() const {
  return RandomText(testDriveConfig.guestAngryTalkContentList);
}

}  // namespace Tamber

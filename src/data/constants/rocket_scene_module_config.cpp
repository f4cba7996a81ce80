#include "data/constants/rocket_scene_module_config.h"

#include "data/lookup.h"

namespace Tamber {

using Names = RocketSceneModuleConfig::Names;

namespace {

const Names LATER_GROWTH = {"class0",   "class1",   "class1_2", "class2_3", "class3_4", "class4_5",
                            "class5_6", "class6_7", "class7_8", "class8_9", "class9_10"};
const Names LATER_STOPS = {"class0",      "class1_stop", "class2_stop", "class3_stop",
                           "class4_stop", "class5_stop", "class6_stop", "class7_stop",
                           "class8_stop", "class9_stop", "class10_stop"};

}  // namespace

const Names RocketSceneModuleConfig::SHOW_STAND_ANIM_LIST = {"16_showstand1", "16_showstand2",
                                                             "16_showstand3"};
const Names& RocketSceneModuleConfig::SHOW_STAND_STOP_LIST = SHOW_STAND_ANIM_LIST;

const std::array<Names, 3> RocketSceneModuleConfig::ROCKET_ANIM_LIST = {
    Names{"class1", "class1_2", "class2_3", "class3_4", "class4_5", "class5_6"}, LATER_GROWTH, LATER_GROWTH};
const std::array<Names, 3> RocketSceneModuleConfig::ROCKET_STOP_ANIM_LIST = {
    Names{"class1_stop", "class2_stop", "class3_stop", "class4_stop", "class5_stop", "class6_stop"},
    LATER_STOPS, LATER_STOPS};

int RocketSceneModuleConfig::GetRocketIdByLaunchNum(int launchNum) {
  return NearestValue(ROCKET_ID_LIST, launchNum);
}

const Names& RocketSceneModuleConfig::GetRocketAnimListByLaunchNum(int launchNum) {
  return *NearestEntry(ROCKET_ANIM_LIST, launchNum);
}

const Names& RocketSceneModuleConfig::GetRocketStopAnimListByLaunchNum(int launchNum) {
  return *NearestEntry(ROCKET_STOP_ANIM_LIST, launchNum);
}

std::string RocketSceneModuleConfig::GetRocketUpgradeAnim(int launchNum, int stageId) {
  return NearestValue(GetRocketAnimListByLaunchNum(launchNum), stageId);
}

std::string RocketSceneModuleConfig::GetRocketStopAnim(int launchNum, int stageId) {
  return NearestValue(GetRocketStopAnimListByLaunchNum(launchNum), stageId);
}

bool RocketSceneModuleConfig::NeedShowUpgradeAnim(int launchNum, int stageId) {
  return stageId < static_cast<int>(GetRocketAnimListByLaunchNum(launchNum).size());
}

std::string RocketSceneModuleConfig::GetShowStandAnim(int index) {
  return NearestValue(SHOW_STAND_ANIM_LIST, index);
}

}  // namespace Tamber

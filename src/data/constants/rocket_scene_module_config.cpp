/*
 * Holds the animation names of the three rockets and finds them by launch and stage. A launch
 * number first picks one rocket's list, then the stage picks a name in it. The upgrade and stop
 * lists run in parallel, so one stage index serves both. The lists are built at start-up in the
 * order written here, and later ones copy earlier ones, so that order must stay.
 */
#include "data/constants/rocket_scene_module_config.h"

#include "data/lookup.h"

namespace Tamber {

using Names = RocketSceneModuleConfig::Names;

const Names RocketSceneModuleConfig::SHOW_STAND_ANIM_LIST = {"16_showstand1", "16_showstand2",
                                                             "16_showstand3"};
// A second name for the same vector, not a copy: the stand uses equal names moving and still.
const Names& RocketSceneModuleConfig::SHOW_STAND_STOP_LIST = SHOW_STAND_ANIM_LIST;

// The first rocket has no class0, so its stage 0 is already class1; the other two start one class
// lower.
const Names RocketSceneModuleConfig::ROCKET_UPGRADE_ANIM_LIST_1 = {"class1",   "class1_2", "class2_3",
                                                                   "class3_4", "class4_5", "class5_6"};
const Names RocketSceneModuleConfig::ROCKET_UPGRADE_ANIM_LIST_2 = {
    "class0",   "class1",   "class1_2", "class2_3", "class3_4", "class4_5",
    "class5_6", "class6_7", "class7_8", "class8_9", "class9_10"};
// A copy, so the third rocket can get names of its own without touching the second.
const Names RocketSceneModuleConfig::ROCKET_UPGRADE_ANIM_LIST_3 = ROCKET_UPGRADE_ANIM_LIST_2;
// Copies the lists, which must be filled by now. Their sizes 6, 11 and 11 add up to the header's
// ROCKET_ANIM_COUNT_LIST of 6, 17 and 28; change both together.
const std::array<Names, 3> RocketSceneModuleConfig::ROCKET_ANIM_LIST = {
    ROCKET_UPGRADE_ANIM_LIST_1, ROCKET_UPGRADE_ANIM_LIST_2, ROCKET_UPGRADE_ANIM_LIST_3};

// Each entry is the pose in which the upgrade animation at the same index ends: class1_2 leads to
// class2_stop, both at index 1.
const Names RocketSceneModuleConfig::ROCKET_STOP_ANIM_1 = {"class1_stop", "class2_stop", "class3_stop",
                                                           "class4_stop", "class5_stop", "class6_stop"};
const Names RocketSceneModuleConfig::ROCKET_STOP_ANIM_2 = {
    "class0",      "class1_stop", "class2_stop", "class3_stop", "class4_stop", "class5_stop",
    "class6_stop", "class7_stop", "class8_stop", "class9_stop", "class10_stop"};
const Names RocketSceneModuleConfig::ROCKET_STOP_ANIM_3 = ROCKET_STOP_ANIM_2;
const std::array<Names, 3> RocketSceneModuleConfig::ROCKET_STOP_ANIM_LIST = {
    ROCKET_STOP_ANIM_1, ROCKET_STOP_ANIM_2, ROCKET_STOP_ANIM_3};

int RocketSceneModuleConfig::GetRocketIdByLaunchNum(int launchNum) {
  return NearestValue(ROCKET_ID_LIST, launchNum);
}

// The reference points into the static array, so it stays valid after the call.
const Names& RocketSceneModuleConfig::GetRocketAnimListByLaunchNum(int launchNum) {
  return *NearestEntry(ROCKET_ANIM_LIST, launchNum);
}

const Names& RocketSceneModuleConfig::GetRocketStopAnimListByLaunchNum(int launchNum) {
  return *NearestEntry(ROCKET_STOP_ANIM_LIST, launchNum);
}

// Stage 3 gives class3_4 at launch 0, but class2_3 at launch 1.
std::string RocketSceneModuleConfig::GetRocketUpgradeAnim(int launchNum, int stageId) {
  return NearestValue(GetRocketAnimListByLaunchNum(launchNum), stageId);
}

std::string RocketSceneModuleConfig::GetRocketStopAnim(int launchNum, int stageId) {
  return NearestValue(GetRocketStopAnimListByLaunchNum(launchNum), stageId);
}

// The lookups hold a stage that is too high inside the list, so only this tells that it has no
// animation of its own: at launch 0, stage 5 has one and stage 6 hasn't.
bool RocketSceneModuleConfig::NeedShowUpgradeAnim(int launchNum, int stageId) {
  return stageId < static_cast<int>(GetRocketAnimListByLaunchNum(launchNum).size());
}

std::string RocketSceneModuleConfig::GetShowStandAnim(int index) {
  return NearestValue(SHOW_STAND_ANIM_LIST, index);
}

}  // namespace Tamber

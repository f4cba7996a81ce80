#pragma once

#include <array>
#include <string>
#include <vector>

namespace Tamber {

// The rocket and its launch button. Launches count from 0; each index is held inside its list.
struct RocketSceneModuleConfig {
  using Names = std::vector<std::string>;

  static const Names SHOW_STAND_ANIM_LIST;  // the armature of the stand by stage
  static const Names& SHOW_STAND_STOP_LIST;
  static constexpr std::array ROCKET_ID_LIST{34, 35, 36};
  static constexpr const char* ROCKET_BEFORE_FLY_ANIM_NAME = "take_off";
  static constexpr const char* ROCKET_FLY_ANIM_NAME = "fly";
  static constexpr int LAUNCH_NEED_COUNT_DOWN = 10;
  static constexpr int FLOOR_NUMBER = 10;    // of a rocket that can be launched
  static constexpr int PLATFORM_NUMBER = 4;  // on which car models stand

  // By launch: how the rocket grows into each stage, and how it stands there.
  static const std::array<Names, 3> ROCKET_ANIM_LIST;
  static const std::array<Names, 3> ROCKET_STOP_ANIM_LIST;

  static int GetRocketIdByLaunchNum(int launchNum);
  static const Names& GetRocketAnimListByLaunchNum(int launchNum);
  static const Names& GetRocketStopAnimListByLaunchNum(int launchNum);
  static std::string GetRocketUpgradeAnim(int launchNum, int stageId);
  static std::string GetRocketUpgradeAnim(int stageId) { return GetRocketUpgradeAnim(0, stageId); }
  static std::string GetRocketStopAnim(int launchNum, int stageId);
  static std::string GetRocketStopAnim(int stageId) { return GetRocketStopAnim(0, stageId); }
  static bool NeedShowUpgradeAnim(int launchNum, int stageId);
  static std::string GetShowStandAnim(int index);
};

}  // namespace Tamber

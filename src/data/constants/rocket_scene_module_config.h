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
  static constexpr std::array ROCKET_ID_LIST{34, 35, 36};  // by launch
  static constexpr const char* ROCKET_BEFORE_FLY_ANIM_NAME = "take_off";
  static constexpr const char* ROCKET_FLY_ANIM_NAME = "fly";
  static constexpr int LAUNCH_NEED_COUNT_DOWN = 10;  // seconds
  static constexpr int FLOOR_NUMBER = 10;            // of a rocket that can be launched
  static constexpr int PLATFORM_NUMBER = 4;          // on which car models stand

  static constexpr const char* LAUNCH_BTN_OPEN_ANIM_NAME = "open";  // its lid
  static constexpr const char* LAUNCH_BTN_OPEN_STOP_ANIM_NAME = "open_stop";
  static constexpr const char* LAUNCH_BTN_OFF_ANIM_NAME = "off";
  static constexpr const char* LAUNCH_BTN_OFF_STOP_ANIM_NAME = "off_stop";
  static constexpr const char* LAUNCH_BTN_PRESS_ANIM_NAME = "press";

  // How the rockets grow into each stage; all of them by launch, and how many there are up to each launch.
  static const Names ROCKET_UPGRADE_ANIM_LIST_1, ROCKET_UPGRADE_ANIM_LIST_2, ROCKET_UPGRADE_ANIM_LIST_3;
  static const std::array<Names, 3> ROCKET_ANIM_LIST;
  static constexpr std::array ROCKET_ANIM_COUNT_LIST{6, 17, 28};
  // How they stand there.
  static const Names ROCKET_STOP_ANIM_1, ROCKET_STOP_ANIM_2, ROCKET_STOP_ANIM_3;
  static const std::array<Names, 3> ROCKET_STOP_ANIM_LIST;
  static constexpr std::array ROCKET_STOP_ANIM_COUNT_LIST{6, 17, 28};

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

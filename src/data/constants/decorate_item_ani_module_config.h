#pragma once

#include <array>
#include <string>

#include "data/enums/showroom_enums.h"
#include "engine/types/geometry.h"

namespace Tamber {

// The armatures of carpets, arches and the people with balloons: "road_carpet_3".
struct DecorateItemAniModuleConfig {
  static constexpr const char* LINE_UP_CARPET = "line_up_carpet";
  static constexpr const char* GUEST_LEAVE_CARPET = "guest_carpet";
  static constexpr const char* BIG_STOMACH_KING_LEAVE_CARPET = "tyrant_carpet";
  static constexpr const char* ROAD_CARPET = "road_carpet";
  static constexpr const char* ARCH = "archway";
  static constexpr const char* WELCOME_PEOPLE = "balloon_people";
  static constexpr const char* FLY_ANI_NAME = "fly";
  static constexpr const char* STAND_ANI_NAME = "stand";
  static constexpr const char* SHAKE_ANI_NAME = "shake";
  static constexpr const char* STOP_ANI_NAME = "stop";
  // The showroom whose carpets each showroom has, from showroom 1.
  static constexpr std::array DECORATE_SCENE_ID_2_REAL_ID_MAP{1, 2, 3, 2, 3, 6, 7, 8, 9, 10};
  static constexpr std::array SHOW_ROAD_SCENE_ID_LIST{1, 2, 3, 4, 5, 7, 9};  // whose road has a second carpet
  // Where the unlock picture lands, from the place of the decoration.
  static constexpr Vec3 DECORATE_UNLOCK_OFFSET_1{0, 0, 0};  // of no part yet
  static constexpr Vec3 DECORATE_UNLOCK_OFFSET_2{0, 1, 0};  // of every part

  static std::string GetLineUpCarpet(int sceneId) { return Name(LINE_UP_CARPET, sceneId); }
  static std::string GetGuestLeaveCarpet(int sceneId) { return Name(GUEST_LEAVE_CARPET, sceneId); }
  static std::string GetBigStomachKingLeaveCarpet(int sceneId) {
    return Name(BIG_STOMACH_KING_LEAVE_CARPET, sceneId);
  }
  static std::string GetRoadCarpet(int sceneId) { return Name(ROAD_CARPET, sceneId); }
  static std::string GetArch(int sceneId) { return Name(ARCH, sceneId); }
  static std::string GetWelcomePeople(int sceneId) { return Name(WELCOME_PEOPLE, sceneId); }

  // The showroom whose look is used: some share theirs.
  static int FixSceneId(int sceneId, SceneDecoratePartEnum part);
  // Empty for the waiters, who are dressed otherwise.
  static std::string GetArmatureName(int sceneId, SceneDecoratePartEnum part);
  static bool CheckShouldShowExtendDecorate(int sceneId, SceneDecoratePartEnum part);
  static constexpr Vec3 GetDecorateUnlockOffsetPos(SceneDecoratePartEnum) { return DECORATE_UNLOCK_OFFSET_2; }

 private:
  static std::string Name(const char* base, int sceneId) { return base + ("_" + std::to_string(sceneId)); }
};

}  // namespace Tamber

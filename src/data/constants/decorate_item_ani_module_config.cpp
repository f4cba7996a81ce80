#include "data/constants/decorate_item_ani_module_config.h"

#include "data/lookup.h"
#include "engine/platform/log.h"

namespace Tamber {

int DecorateItemAniModuleConfig::FixSceneId(int sceneId, SceneDecoratePartEnum part) {
  if (part == SceneDecoratePartEnum::ARCH || part == SceneDecoratePartEnum::WELCOME_BALLOON_PEOPLE)
    return sceneId;
  const int* realId = EntryAt(DECORATE_SCENE_ID_2_REAL_ID_MAP, sceneId - 1);
  return realId ? *realId : 1;
}

std::string DecorateItemAniModuleConfig::GetArmatureName(int sceneId, SceneDecoratePartEnum part) {
  const int realId = FixSceneId(sceneId, part);
  switch (part) {
    case SceneDecoratePartEnum::LINE_UP_CARPET:
      return GetLineUpCarpet(realId);
    case SceneDecoratePartEnum::GUEST_LEAVE_CARPET:
      return GetGuestLeaveCarpet(realId);
    case SceneDecoratePartEnum::BIG_STOMACH_KING_CARPET:
      return GetBigStomachKingLeaveCarpet(realId);
    case SceneDecoratePartEnum::ROAD_CARPET:
      return GetRoadCarpet(realId);
    case SceneDecoratePartEnum::ARCH:
      return GetArch(realId);
    case SceneDecoratePartEnum::WELCOME_BALLOON_PEOPLE:
      return GetWelcomePeople(realId);
    case SceneDecoratePartEnum::GUEST_WAITER:
    case SceneDecoratePartEnum::BIG_STOMACH_KING_WAITER:
      LogInfo("这部分装饰 -没有龙骨动画， -或者不需要改变骨骼， -或者不需要通过装饰来改变骨骼");
      return {};
  }
  LogError("unknown type:{0}", static_cast<int>(part));
  return {};
}

bool DecorateItemAniModuleConfig::CheckShouldShowExtendDecorate(int sceneId, SceneDecoratePartEnum part) {
  switch (part) {
    case SceneDecoratePartEnum::LINE_UP_CARPET:
      return sceneId == 4 || sceneId == 5;
    case SceneDecoratePartEnum::BIG_STOMACH_KING_CARPET:
      return true;
    case SceneDecoratePartEnum::ROAD_CARPET:
      return std::ranges::find(SHOW_ROAD_SCENE_ID_LIST, sceneId) != SHOW_ROAD_SCENE_ID_LIST.end();
    case SceneDecoratePartEnum::ARCH:
      return sceneId == 7;
    case SceneDecoratePartEnum::GUEST_LEAVE_CARPET:
    case SceneDecoratePartEnum::WELCOME_BALLOON_PEOPLE:
    case SceneDecoratePartEnum::GUEST_WAITER:
    case SceneDecoratePartEnum::BIG_STOMACH_KING_WAITER:
      return false;
  }
  LogError("unknown type:{0}", static_cast<int>(part));
  return false;
}

}  // namespace Tamber

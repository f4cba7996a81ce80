#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <string>
#include <vector>

#include "data/constants/car_model_module_config.h"
#include "data/enums/application_enums.h"
#include "data/enums/function_type_enum.h"
#include "data/enums/item_enums.h"
#include "data/enums/showroom_enums.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

namespace Tamber {
struct ItemConfig;

struct GameFunctionSprite {
  FunctionTypeEnum typeEnum{};
  std::string sprite;
  FIELDS(GameFunctionSprite, typeEnum, sprite)
};

struct SpecialTextureSprite {
  SpecialTextureEnum typeEnum{};
  std::string sprite;
  FIELDS(SpecialTextureSprite, typeEnum, sprite)
};

// Knows the picture of everything that has an id. Null when there is none.
class TextureMgr : public Component {
 public:
  inline static Ref<TextureMgr> instance;
  std::string coinSprite, diamondSprite, emptyPlateSprite, starSprite;
  std::vector<GameFunctionSprite> functionSpriteList;
  std::vector<SpecialTextureSprite> specialSpriteList;
  SHARED_COMPONENT(TextureMgr, Component, coinSprite, diamondSprite, emptyPlateSprite, starSprite,
                   functionSpriteList, specialSpriteList)

  // Some cars and stands share a picture.
  static int FixCarId(int id) { return id == 35 || id == 36 ? 34 : std::min(id, 41); }
  static int FixCarStageId(int id, int stageId);
  static int FixArenaId(int arenaId);

  Sprite* GetCarUpgradeButtonIcon(int id, int stageId) const;
  Sprite* GetCarUpgradeButtonIconByCarLevel(int id, int carLevel) const;
  Sprite* GetCarSprite(int id, int stageId) const;
  Sprite* GetCarSkinSprite(int id, int skinId) const;
  Sprite* GetCarSpriteByIdAndStageLevel(int id, int stageId) const;
  Sprite* GetRocketDemandSprite(int id) const;
  Sprite* GetCarKeySprite(int sceneId) const;
  Sprite* GetOrderCardSprite(int sceneId) const;
  Sprite* GetHandbookCarSprite(int sceneId, int carId, int stageId) const;

  Sprite* GetSceneBgSprite(int sceneId) const {
    return Load("texture/home/scene/scene{0}/scene_{0}", sceneId);
  }
  static bool CheckDontHasSceneRoadSprite(int sceneId) { return sceneId == 9 || sceneId == 10; }
  Sprite* GetSceneRoadSprite(int sceneId) const {
    return CheckDontHasSceneRoadSprite(sceneId) ? nullptr
                                                : Load("texture/home/scene/scene{0}/road_{0}", sceneId);
  }
  Sprite* GetEngineerTableSprite(int sceneId) const;
  Sprite* LoadBidDishTableBySceneId(int sceneId, bool isUnlock) const {
    return Load("texture/home/store_scene/kitchen/big_gridiron_{0}{1}", (sceneId - 1) / 2 + 1,
                isUnlock ? "_2" : "");
  }
  Sprite* GetDecorateSprite(int sceneId, SceneDecoratePartEnum decoratePartEnum) const;
  static std::string GetDecorateSpriteName(int sceneId, SceneDecoratePartEnum decoratePartEnum);
  Sprite* GetArenaSprite(int arenaId) const {
    return Load("texture/home/arena/arena_{0}", FixArenaId(arenaId));
  }
  Sprite* GetArenaLockSprite(int arenaId) const { return GetArenaSprite(arenaId); }

  Sprite* GetGuestPic(int guestId) const { return Load("texture/home/person/guest/{0}", guestId); }
  Sprite* GetWaiterPic(int waiterId) const { return Load("texture/home/person/worker/{0}", waiterId); }
  Sprite* GetBossPic(int bossId) const { return Load("texture/home/person/boss/{0}", bossId); }
  Sprite* GetCarModelSprite(int id) const {
    return Load("texture/home/person/car_model/{0}", CarModelModuleConfig::FixCarModelId(id));
  }
  Sprite* GetCarModelShadowSprite(int id) const {  // of one who is still missing
    return Load("texture/home/person/car_model/{0}_shadow", CarModelModuleConfig::FixCarModelId(id));
  }

  Sprite* GetCoinSprite(const std::string& icon) const { return Load("texture/home/coin/{0}", icon); }
  Sprite* GetCoinSprite(int index) const { return Load("texture/home/coin/cash{0}", index); }
  Sprite* GetDiamondSprite(const std::string& icon) const { return Load("texture/home/diamond/{0}", icon); }
  Sprite* GetDiamondSprite(int index) const { return Load("texture/home/diamond/diamond{0}", index); }
  Sprite* GetTaskAchievementSprite(const std::string& icon) const {
    return icon.empty() ? nullptr : Load("texture/window/task_achievement/{0}", icon);
  }
  Sprite* GetAfterSellDemandItemSprite(int typeEnum) const;
  Sprite* GetColorEggPic(int eggId) const {
    return Load("texture/window/color_egg/painted_eggshell_{0}", eggId);
  }
  Sprite* GetRacingTrophySprite(int trophyId) const {
    return Load("texture/window/racing/racing_trophy/{0}", trophyId);
  }
  Sprite* GetRacingCarPartSprite(int carPartIconId) const {
    return Load("texture/window/racing/racing_car_part/{0}", carPartIconId);
  }

  Sprite* GetMapSprite(int sceneId) const { return Load("texture/window/new_scene_map/scene{0}", sceneId); }
  Sprite* GetMapMaskSprite(int sceneId) const {
    return Load("texture/window/new_scene_map/scene{0}_1", sceneId);
  }
  Sprite* GetMapLightSprite(int sceneId) const {
    return Load("texture/window/new_scene_map/scene{0}_2", sceneId);
  }
  Sprite* GetMapTitleSprite(int) const { return Load("texture/window/new_scene_map/scene_map_name_bg"); }
  Sprite* GetMapTitleMaskSprite(int) const {
    return Load("texture/window/new_scene_map/scene_map_name_bg_1");
  }
  Sprite* GetExploreSceneSprite(int sceneId) const {
    return Load("texture/window/explore/explore_landmark{0}", sceneId);
  }
  Sprite* GetExploreSceneMaskSprite(int sceneId) const {
    return Load("texture/window/explore/explore_landmark{0}_mask", sceneId);
  }
  Sprite* GetTestDriveRoadSprite(int id) const {
    return Load("texture/window/test_drive/road/roadway_{0}", id);
  }
  Sprite* GetShowTestDriveRoadSprite(int id, int index) const {
    return Load("texture/window/test_drive/roadway_{0}_{1}", id, index);
  }
  Sprite* GetTestDriveCitySprite(int id, int index) const {
    return Load("texture/window/test_drive/city_{0}_{1}", id, index);
  }
  Sprite* GetTestDriveSkySprite(int id) const { return Load("texture/window/test_drive/sky_{0}", id); }
  Sprite* GetTestDrivePropSprite(int id) const { return Load("texture/window/test_drive/prop/prop_{0}", id); }
  Sprite* GetShowRacingRoadSprite(int id, int index) const {
    return Load("texture/window/racing/racing_game/track_{0}_{1}", id, index);
  }
  Sprite* GetShowRacingUpBgSprite(int id, int index) const {
    return Load("texture/window/racing/racing_game/ground_up_{0}_{1}", id, index);
  }
  Sprite* GetShowRacingDownBgSprite(int id, int index) const {
    return Load("texture/window/racing/racing_game/ground_down_{0}_{1}", id, index);
  }
  Sprite* GetShowRacingMapSprite(int iconId) const {
    return Load("texture/window/racing/racing_game/map_{0}", iconId);
  }
  // The road that a race runs on, or that a car likes best.
  Sprite* GetRacingRoadSignSprite(int id) const { return Load("texture/window/racing/road_sign_{0}", id); }
  Sprite* GetShowRacingShiftRoadSprite(int id) const {
    return Load("texture/window/racing/racing_event/drift_{0}", id);
  }
  Sprite* GetShowRacingRoadBlockSprite(int id) const {
    return Load("texture/window/racing/racing_event/roadblock_{0}", id);
  }

  Sprite* GetFunctionSprite(FunctionTypeEnum functionTypeEnum) const;
  Sprite* GetSpecialSprite(SpecialTextureEnum type) const;
  // The icon of a reward; of a car as it looks on that level.
  Sprite* GetItemSprite(ItemTypeEnum type, int id, int level) const;
  Sprite* GetItemSprite(const ItemConfig& config) const;
  Sprite* GetSigninSprite(ItemTypeEnum type, int id) const;

  void OnCreate() override { instance = this; }

 private:
  template <class... Args>
  static Sprite* Load(fmt::format_string<Args...> path, Args&&... args) {
    return FindSprite(fmt::format(path, std::forward<Args>(args)...));
  }
};

}  // namespace Tamber

#include "windows/change_skin/new_skin_show.h"

#include "effects/effect_mgr.h"
#include "framework/localization_mgr.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/home_camera_mgr.h"
#include "scene/sequence/unlock_sequences.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/table.h"
#include "services/hot_sell_svr.h"
#include "services/store_scene_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

using Skin = CarSkinConfig::CarSkinDetailConfig;

// Only where the player can see it.
void DressCarOnScreen(const Skin& skin) {
  Table* stand = StoreSceneMgr::instance->FindAimCarInCurExistScene(skin.sceneId, skin.carId);
  const auto* button = DishUpgradeButtonCollection::instance->GetButtonPosById(skin.carId);
  if (!stand || !button) return;
  const Vec2 from = EffectMgr::instance->GetUIToStoreSceneWorldPos(button->dishImg->GetObject().Position());
  Sprite* picture = TextureMgr::instance->GetCarSkinSprite(skin.carId, skin.iconId);
  const auto tell = [&skin] {
    const LocalizationMgr& texts = *LocalizationMgr::INSTANCE;
    WindowMgr::instance->ShowNormalToast(
        texts.Format("car_skin_changed", texts.GetLocalizationText(skin.GetNameKey()), skin.profitPercent),
        false, 2, 0.3f, 0.2f);
  };
  UnlockSequences::PlayDishUpgradeChangeImgEffect(from, *stand, picture, tell, false);
}

}  // namespace

void ShowNewSkin(const Skin& skin) {
  if (!HotSellSvr::INSTANCE->hotSelling) {
    HomeCameraMgr::instance->GoToStoreScene(skin.sceneId, 0, [&skin] { DressCarOnScreen(skin); });
  } else if (skin.sceneId == StoreSceneSvr::INSTANCE->GetCurSceneStayId()) {
    DressCarOnScreen(skin);
  } else {
    RedrawCar(skin);
  }
}

void RedrawCar(const Skin& skin) {
  if (Table* stand = StoreSceneMgr::instance->FindAimCarInCurExistScene(skin.sceneId, skin.carId)) {
    stand->ChangeCurCarSprite();
  }
}

}  // namespace Tamber

#include "windows/scene_map/new_scene_item.h"

#include "engine/ui/button.h"
#include "home/home_camera_mgr.h"
#include "shell/texture_mgr.h"
#include "windows/scene_map/new_scene_map.h"

namespace Tamber {

namespace {

void Show(Image& image, Sprite* sprite) {
  image.SetSprite(sprite);
  image.SetNativeSize();
}

}  // namespace

void NewSceneItem::Init(const SceneConfig& sceneCfg, int highestId) {
  sceneConfig = &sceneCfg;
  sceneName->SetKeyWithParam(sceneCfg.name);
  sceneCfg.id > highestId ? SetLockImg() : InitUnlockView();
}

void NewSceneItem::InitUnlockView() {
  SetUnlockImg();
  auto& onClick = sceneImg->Get<Button>()->onClick;
  onClick.RemoveListeners(this);
  onClick.AddListener(this, &NewSceneItem::GoThere);
}

void NewSceneItem::GoThere() {
  HomeCameraMgr::instance->GoToStoreScene(sceneConfig->id, HomeCameraMgr::AS_LONG_AS_THE_WAY_IS_FAR);
  parent->OnCloseBtnClick();
}

void NewSceneItem::SetLockImg() { Show(*sceneImg, TextureMgr::instance->GetMapMaskSprite(sceneConfig->id)); }

void NewSceneItem::SetUnlockImg() {
  Show(*sceneImg, TextureMgr::instance->GetMapSprite(sceneConfig->id));
  Show(*sceneTitleImg, TextureMgr::instance->GetMapTitleSprite(sceneConfig->id));
}

void NewSceneItem::SetLightImg() {
  Show(*sceneImg, TextureMgr::instance->GetMapLightSprite(sceneConfig->id));
  Show(*sceneTitleImg, TextureMgr::instance->GetMapTitleSprite(sceneConfig->id));
}

}  // namespace Tamber

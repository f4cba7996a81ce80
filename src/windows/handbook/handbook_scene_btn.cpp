#include "windows/handbook/handbook_scene_btn.h"

#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"
#include "engine/ui/button.h"

namespace Tamber {

void HandbookSceneBtn::Init(int scene, std::function<void(int)> callback) {
  sceneId = scene;
  Get<Button>()->onClick.AddListener(this, [this, callback = std::move(callback)] { callback(sceneId); });
}

void HandbookSceneBtn::CheckSelectState(int sceneIdToSelect) {
  const bool isSelected = sceneId == sceneIdToSelect;
  Get<Button>()->interactable = !isSelected;
  background->SetSprite(FindSprite(isSelected ? btnDisableBg : btnEnableBg));
  number->color = isSelected ? btnDisableTextColor : btnEnableTextColor;
}

}  // namespace Tamber

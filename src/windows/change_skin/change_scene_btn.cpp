#include "windows/change_skin/change_scene_btn.h"

#include <fmt/format.h>
#include "app/events/feature_events.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"
#include "services/easter_egg_svr.h"

namespace Tamber {

void ChangeSceneBtn::Init(int sceneId) {
  curSceneId = sceneId;
  place->SetSprite(FindSprite(fmt::format("texture/window/new_scene_map/scene{}", sceneId)));
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.AddListener(this,
                                                                       [this](int) { RefreshRedDot(); });
  NormalStatus();
  RefreshRedDot();
}

void ChangeSceneBtn::RefreshRedDot() {
  redDot->SetActive(EasterEggSvr::INSTANCE->CheckEasterEggReceiveNoticeBySceneId(curSceneId));
}

void ChangeSceneBtn::SelectStatus() {
  btnImg->SetSprite(FindSprite(selectImg));
  redDot->SetActive(false);
}

void ChangeSceneBtn::NormalStatus() { btnImg->SetSprite(FindSprite(normalImg)); }

}  // namespace Tamber

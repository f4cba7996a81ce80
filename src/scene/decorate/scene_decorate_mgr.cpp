/*
 * Finds the decorations below the layout's object and hands each the facade that it works through.
 */
#include "scene/decorate/scene_decorate_mgr.h"

#include "scene/decorate/scene_decorate_item.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_layout.h"

namespace Tamber {

void SceneDecorateMgr::Init() {
  for (auto* item : facade->sceneLayout->GetObject().AllBelow<AbsSceneDecorateItem>(true)) item->Init(facade);
}

}  // namespace Tamber

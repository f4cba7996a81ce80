#include "scene/table/seat_item.h"

#include "data/constants/store_scene_module_config.h"
#include "engine/objects/object.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void SeatItem::Init(int sceneId) {
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::SEAT_ITEM);
  spriteRenderer->SetSprite(TextureMgr::instance->GetCarKeySprite(sceneId));
}

void SeatItem::Init(const OrderPtr& orderData) {
  if (orderData) Init(orderData->sceneId);
}

void SeatItem::RefreshLayer(int layerOrder) { spriteRenderer->sortingOrder = layerOrder; }

void SeatItem::Remove() {
  StoreSceneClickableItem::Remove();
  clickMask->GetObject().SetActive(false);
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber

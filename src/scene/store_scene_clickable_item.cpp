#include "scene/store_scene_clickable_item.h"

#include "engine/objects/object.h"

namespace Tamber {

const ComponentRegistration<StoreSceneClickableItem> StoreSceneClickableItem::registration;

void StoreSceneClickableItem::Init(std::function<void()> action) {
  if (action) AddClickEvent(std::move(action));
}

void StoreSceneClickableItem::AddClickEvent(std::function<void()> callBack) {
  clickMask->RemoveClickEvent(this);
  clickMask->AddClickEvent(this, std::move(callBack));
}

void StoreSceneClickableItem::SetPos(Vec2 pos) {
  GetObject().SetPosition(pos);
  SetOrderLayer();
}

void StoreSceneClickableItem::Remove() { clickMask->RemoveClickEvent(this); }

}  // namespace Tamber

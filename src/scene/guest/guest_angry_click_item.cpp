#include "scene/guest/guest_angry_click_item.h"

#include <algorithm>

#include "app/events/user_events.h"
#include "data/constants/store_scene_module_config.h"
#include "data/enums/economy_enums.h"
#include "scene/free_width.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestAngryClickItem::Init(Vec2 pos) {
  constexpr float HALF = 0.5f;
  SetPos({std::min(pos.x, FREE_RIM - HALF), pos.y});
  GlobalBuffEventHolder::ON_BUFF_ENABLE.AddListener(this, [this](GlobalBuffTypeEnum type) {
    if (type == GlobalBuffTypeEnum::SECRETARY) MockClick();
  });
}

void GuestAngryClickItem::SetOrderLayer() {
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::DEMAND_ITEM);
}

void GuestAngryClickItem::Remove() {
  GlobalBuffEventHolder::ON_BUFF_ENABLE.RemoveListeners(this);
  StoreSceneClickableItem::Remove();
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber

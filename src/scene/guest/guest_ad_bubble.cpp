#include "scene/guest/guest_ad_bubble.h"

#include "data/tables/ad_config.h"
#include "engine/platform/log.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestAdBubble::Init(std::function<void()> action, Vec2 pos, const AdPeopleConfig& config) {
  using enum ItemTypeEnum;
  GuestBubble::Init(std::move(action), pos);
  const ItemTypeEnum type = config.acceptRewardItemConfig.type;
  itemSpriteRenderer->SetSprite(type == DIAMOND ? diamondImg : coinImg);
  if (type != DIAMOND && type != COIN && type != COIN_SCENE_EARNING_MINUTE) {
    LogError("unknown itemType:{0}", NameOf(type));
  }
}

void GuestAdBubble::GoBack() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber

#include "scene/guest/guest_word_mgr.h"

#include "data/constants/guest_module_config.h"
#include "data/tables/guest_talk_config.h"
#include "framework/random_util.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_word_bubble_item.h"
#include "scene/store_scene_facade.h"
#include "services/hot_sell_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestWordMgr::Init() {
  ResetBubbleShowInterval();
  CallEvery(1, 1, [this] { Refresh(); });
}

void GuestWordMgr::ResetBubbleShowInterval() {
  guestBubbleInterval = RandomUtil::RandomInclude(GuestWordModuleConfig::BUBBLE_CREATE_INTERVAL);
}

void GuestWordMgr::Refresh() {
  constexpr int TICK_MS = 1000;
  if (hadBubble) return;
  if (guestBubbleInterval > 0) {
    guestBubbleInterval -= TICK_MS;
  } else {
    TryShowBubbleWord();
  }
}

void GuestWordMgr::TryShowBubbleWord() {
  if (HotSellSvr::INSTANCE->hotSelling) return;
  Guest* guest = facade->guestMgr->GetBubbleWordGuest();
  const auto word = GuestWordConfigAccessor::INSTANCE->RandomGuestBuyTalkContent(GetSceneId());
  auto* bubble = guest && word ? ObjectMgr::instance->Get<GuestWordBubbleItem>() : nullptr;
  if (!bubble) return;
  ResetBubbleShowInterval();
  hadBubble = true;
  guest->ShowWordBubble(bubble);
  bubble->onBubbleRemove.AddListener(this, [this] { hadBubble = false; });
  bubble->Init(GetSceneId(), *word, false);
}

}  // namespace Tamber

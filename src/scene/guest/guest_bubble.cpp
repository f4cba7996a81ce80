#include "scene/guest/guest_bubble.h"

#include <algorithm>

#include "data/constants/store_scene_module_config.h"
#include "engine/objects/object.h"
#include "engine/time/tween_functions.h"
#include "framework/sorting_order_fixer.h"
#include "scene/free_width.h"

namespace Tamber {

void GuestBubble::Init(std::function<void()> action, Vec2 pos) {
  isShown = true;
  StoreSceneClickableItem::Init(std::move(action));
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::DEMAND_ITEM);
  // The farthest from the middle that a bubble may stand, so that all of it is on the screen.
  constexpr float RIM = 3.05f;
  constexpr float HALF = 0.55f;
  SetPos({std::clamp(pos.x, -RIM, std::min(RIM, FREE_RIM - HALF)), pos.y});
}

void GuestBubble::SetOrderLayer() {
  const int order = SortingOrderFixer::GetSortingOrder(GetObject().Position().y);
  bgSpriteRenderer->sortingOrder = order;
  itemSpriteRenderer->sortingOrder = order + 1;
}

void GuestBubble::Remove() {
  if (!std::exchange(isShown, false)) return;
  StoreSceneClickableItem::Remove();
  StopAni();
  GoBack();
}

void GuestBubble::ScaleAni() {
  constexpr double SECONDS = 0.5;
  StopAni();
  shakeTweener = tween::Scale(aniTran, GetBeat(), SECONDS)->SetEase(Ease::IN_OUT_SINE)->SetLoops(-1, true);
}

void GuestBubble::StopAni() {
  if (shakeTweener) shakeTweener->Kill();
  if (aniTran) aniTran->SetLocalScale({1, 1, 1});
}

}  // namespace Tamber

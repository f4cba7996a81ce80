#include "scene/trouble/trouble_guest.h"

#include "framework/sorting_order_fixer.h"

namespace Tamber {

void TroubleGuest::Settle(const Object& place, float tapDepth) {
  aniCtrl->sortingOrder = SortingOrderFixer::GetSortingOrder(place.Position().y) + BEFORE_THE_NEIGHBOURS;
  guestTalkBubble->GetObject().SetLocalPosition(bubblePlace);
  guestTalkBubble->Init([this] { OnClick(); }, guestTalkBubble->GetObject().Position());
  clickMask->SetLayerOrder(tapDepth);
  clickMask->RemoveClickEvent(this);
  clickMask->AddClickEvent(this, [this] { OnClick(); });
}

}  // namespace Tamber

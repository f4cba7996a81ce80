/*
 * Swaps an advertisement's icon for a badge borrowed from a pool while the player has any VIP and
 * no VIP animation is playing. Both events end in Refresh, which asks for the current state
 * afresh, so it can run again at any time without borrowing a second badge.
 */
#include "kit/vip_ad_btn.h"

#include "app/events/user_events.h"
#include "engine/objects/object.h"
#include "services/mall_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void VipAdBtn::OnStart() {
  // The lent badge carries this component too, but has no icon; returning here keeps it from
  // listening and from borrowing a badge itself.
  if (!adImage) return;
  if (!adBtn) adBtn = adImage->GetObject().GetParent();
  Refresh();
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, &VipAdBtn::OnVipStateChange);
  MallEventHolder::ON_VIP_ANI_STATE_CHANGE.AddListener(this, &VipAdBtn::OnVipAniStateChange);
}

void VipAdBtn::Refresh() {
  const bool isVip = MallSvr::INSTANCE->CheckHadAnyVip() && !vipAniPlaying;
  adImage->SetEnabled(!isVip);
  const std::string pool = TypeOf<VipAdBtn>().name;
  if (isVip && !vipObj) {
    vipObj = ObjectMgr::instance->Get(pool, &adImage->GetObject());
    if (vipObj) vipObj->SetLocalPosition({});
  } else if (!isVip && vipObj) {
    // The exchange clears vipObj as the badge goes back, so the next Refresh knows that none is on
    // loan.
    ObjectMgr::instance->Free(pool, std::exchange(vipObj, nullptr));
  }
  for (const Ref<Object>& object : showList) object->SetActive(isVip);
  for (const Ref<Object>& object : hideList) object->SetActive(!isVip);
}

void VipAdBtn::OnVipStateChange(bool state) {
  Refresh();
  if (!state || !noAdBtn || !noAdBtn->IsActive()) return;
  adBtn->SetActive(true);
  noAdBtn->SetActive(false);
}

// The badge is only seen once the animation that celebrates it is over.
void VipAdBtn::OnVipAniStateChange(bool state) {
  vipAniPlaying = state;
  Refresh();
}

}  // namespace Tamber

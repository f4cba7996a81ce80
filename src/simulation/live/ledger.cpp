#include "simulation/live/ledger.h"

#include "app/events/showroom_events.h"
#include "engine/time/game_time.h"
#include "scene/guest/guest.h"
#include "scene/store_scene_facade.h"
#include "services/hot_sell_svr.h"

namespace Tamber {

Ledger::Ledger() { GuestEventHolder::ON_GUEST_STATE_CHANGE.AddListener(this, &Ledger::Write); }

void Ledger::Write(Guest* guest, GuestStateEnum state) {
  const auto write = [&](const std::string& what) {
    lines.push_back(fmt::format("{:8.1f}  showroom {}  guest {}  {}", gameTime.now,
                                guest->facade->GetSceneId(), guest->data->roleId, what));
  };
  if (state == GuestStateEnum::LINE_UP) {
    ++arrivals;
    write("comes");
  } else if (state == GuestStateEnum::WAIT_COOK_DISH && guest->orderData) {
    ++orders;
    write(fmt::format("has ordered car {}", guest->orderData->item.id));
  } else if (state == GuestStateEnum::LEAVE && guest->walkAniState == GuestWalkAniEnum::WALK_ANGRY) {
    ++angry;
    write("leaves in a rage");
  } else if (state == GuestStateEnum::LEAVE && guest->data->orderCount > 0 && !guest->noPay) {
    ++sales;
    const BigNumber price = guest->orderData->ComputedOrderTotalGetCoin(true);
    if (!HotSellSvr::INSTANCE->hotSelling) paid = paid + price;
    write(fmt::format("has paid {}", price.GetShowString()));
  } else if (state == GuestStateEnum::LEAVE_NO_BUY) {
    write("leaves without a car");
  }
}

}  // namespace Tamber

#include "kit/price_button.h"

#include "app/events/user_events.h"
#include "engine/objects/object.h"
#include "services/user_svr.h"

namespace Tamber {

void PriceButton::OnCreate() {
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.AddListener(this, &PriceButton::Refresh);
  UserEventHolder::ON_DIAMOND_CHANGE.AddListener(this, &PriceButton::Refresh);
}

void PriceButton::SetPrice(ItemTypeEnum type, const BigNumber& newPrice) {
  priceType = type;
  price = newPrice;
  icon->SetSprite(type == ItemTypeEnum::DIAMOND ? diamond : coin);
  constexpr int DIGITS = 4;  // a sum of prices could have more than the button has room for
  amount->SetText(price.GetShowString(DIGITS));
  novelty.Show(type, icon->GetObject());
  Refresh();
}

void PriceButton::SetClosed(bool closed) {
  isClosed = closed;
  Refresh();
}

bool PriceButton::CanPay() const { return GetPurse() >= price; }

// A price that has leapt may still be small change, which nobody has to look at.
bool PriceButton::RefusesNewPrice() {
  constexpr double LEAP = 3, FELT = 0.05;  // times what was paid last, and of the purse
  if (novelty.Refuses(price >= paid * LEAP && price > GetPurse() * FELT)) return true;
  paid = price;
  return false;
}

BigNumber PriceButton::GetPurse() const {
  const UserSvr& user = *UserSvr::INSTANCE;
  return priceType == ItemTypeEnum::DIAMOND ? BigNumber(user.GetDiamond()) : user.GetCoin();
}

void PriceButton::Refresh() { look->SetSprite(CanPay() && !isClosed ? payable : tooDear); }

}  // namespace Tamber

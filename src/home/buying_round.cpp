#include "home/buying_round.h"

#include "engine/time/game_time.h"
#include "kit/shake_head.h"
#include "shell/window_mgr.h"

namespace Tamber {

static double boughtAt = -1;  // in real time, which begins anew with each world

void BuyingRound::Bought() { boughtAt = gameTime.realNow; }

void BuyingRound::LackCoins(Object& button, const BigNumber& price) {
  const double since = gameTime.realNow - boughtAt;
  if (since >= 0 && since < 1) return ShakeHead(button);
  WindowMgr::instance->ShowCoinNotEnoughToast(price);
}

}  // namespace Tamber

#pragma once

#include "engine/objects/object.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {

// Whoever buys until his coins are gone taps once too often. That tap means nothing: within a second of a purchase the
// button only shakes its head, and a later tap leads to the missing coins.
struct BuyingRound {
  static void Bought();
  static void LackCoins(Object& button, const BigNumber& price);
};

}  // namespace Tamber

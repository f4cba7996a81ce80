#pragma once

#include <string>

#include "engine/time/routine.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"

namespace Tamber {

// Lets a sum run up from nothing in a label, which then leaps for joy. `before` stands in front of it.
void CountUp(Label& label, const BigNumber& sum, const std::string& before = "");

// Lets a label follow a sum that has changed: what comes in is counted up from what was `shown` so far, what is
// spent is gone at once.
Routine CountOn(Label& label, BigNumber& shown, BigNumber aim);

}  // namespace Tamber

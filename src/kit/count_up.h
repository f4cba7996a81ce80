#pragma once

#include <string>

#include "engine/ui/label.h"
#include "framework/big_number.h"

namespace Tamber {

// Lets a sum run up from nothing in a label, which then leaps for joy. `before` stands in front of it.
void CountUp(Label& label, const BigNumber& sum, const std::string& before = "");

}  // namespace Tamber

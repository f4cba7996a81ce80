#pragma once

namespace Tamber {

// Taps one button in the showroom on screen, as somebody would who has only its prices to go by: the next new car
// before all else, and until he can pay it, whatever is cheapest and leaves him so many times its price. Once he has
// all cars he buys what the next showroom asks for.
void Shop(double caution);

}  // namespace Tamber

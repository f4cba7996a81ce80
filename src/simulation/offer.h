#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/enums/item_enums.h"
#include "framework/big_number.h"

namespace Tamber {

// The next level of a car or rocket, or of the guests, waiters or chefs of a showroom: what one button sells.
struct Offer {
  std::string name;  // "car level", "new car", "new look", "new waiter", ...
  int sceneId = 0;
  ItemTypeEnum costType = ItemTypeEnum::COIN;
  BigNumber cost;
  bool isNeeded = false;  // the next showroom waits for it
  bool isNewCar = false;
  std::function<bool()> buy;
  BigNumber gain;  // what the showrooms would earn more each second
};

// All that can be bought in the open showrooms, whatever the player has.
std::vector<Offer> GetOffers();

// Opens all showrooms, brings everything in them to its highest level and dresses the cars.
void OwnEverything();

}  // namespace Tamber

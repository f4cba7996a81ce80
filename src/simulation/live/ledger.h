#pragma once

#include <string>
#include <vector>

#include "engine/objects/tracked.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {
enum class GuestStateEnum : int;
class Guest;

// Writes down who comes to the showrooms, who orders, who buys and who leaves, for as long as it lives.
class Ledger : public Tracked {
 public:
  Ledger();

  std::vector<std::string> lines;
  int arrivals = 0, orders = 0, sales = 0;
  int angry = 0;  // who left without their cars
  BigNumber paid;

 private:
  void Write(Guest* guest, GuestStateEnum state);
};

}  // namespace Tamber

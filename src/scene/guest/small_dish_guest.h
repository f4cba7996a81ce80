#pragma once

#include "scene/guest/guest.h"

namespace Tamber {

// A guest in the figure of his character.
class SmallDishGuest : public Guest {
 public:
  COMPONENT(SmallDishGuest, Guest)

  // False when there is no such figure; he is gone then.
  bool RealInit(StoreSceneFacade* curFacade, std::shared_ptr<SmallDishGuestData> guestData);
  void Remove() override;
};

}  // namespace Tamber

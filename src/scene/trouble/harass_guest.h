#pragma once

#include "data/enums/showroom_enums.h"
#include "scene/trouble/trouble_guest.h"

namespace Tamber {

// He sits down on a car and will not get up, so that nobody sees what its model is good for.
class HarassGuest : public TroubleGuest {
 public:
  COMPONENT(HarassGuest, TroubleGuest)

  void InitWhenOnTable(ArenaTypeEnum arenaId, int arenaLevel, Object* parent, bool looksBack);

 protected:
  void OnClick() override;
};

}  // namespace Tamber

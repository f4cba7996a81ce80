#pragma once

#include "scene/trouble/trouble_guest.h"

namespace Tamber {

// A buyer who comes back with a complaint, stands in the showroom and cries, and everybody hears it. He
// belongs to the showroom's layout and is switched off between his visits.
class RightsProtectionGuest : public TroubleGuest {
 public:
  COMPONENT(RightsProtectionGuest, TroubleGuest)

  void Init(int id);  // of the showroom
  void Leave();

 protected:
  void OnClick() override;

 private:
  Routine Visit(int sceneId);
  void Cry(int sceneId);

  RoutineHandle visit;
};

}  // namespace Tamber

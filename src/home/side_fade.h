#pragma once

#include "engine/ui/canvas.h"
#include "framework/names.h"

namespace Tamber {

// Fades what belongs to the showrooms, or to the garage, while the camera is on its way to the other side, and in
// again when it comes back. What lies below it can't be tapped unseen.
class SideFade : public CanvasGroup {
 public:
  bool isInGarage = false;
  bool staysDownstairs = false;  // also fades on the way up to the locked showroom
  COMPONENT(SideFade, CanvasGroup, isInGarage, staysDownstairs)

  void OnEnable() override { alpha = 0, touchable = true; }  // softly, but it takes the first tap
  void OnFrame() override;

 private:
  float ShareOfWay() const;  // that the camera has gone: 1 from the middle on, where the other side begins
};

}  // namespace Tamber

#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon {

// How much longer than the design the screen is. It is measured once; all lengths are pixels of the screen.
class FitScreenUtil {
 public:
  static constexpr float DESIGN_WIDTH = 750, DESIGN_HEIGHT = 1334;
  static constexpr float DESIGN_ASPECT = DESIGN_WIDTH / DESIGN_HEIGHT;
  static constexpr float LONG_SCREEN_MIN_DIFF_HEIGHT = 10;  // from which it counts as long

  static bool CheckShouldFitScreen();
  // How far something must go down that needs at least `may`; 0 on other screens.
  static float GetFitDis(float may);

 private:
  static void Measure();

  inline static bool hasInit = false;
  inline static bool shouldFit = false;
  inline static float shouldChangeDis = 0;
};

// Moves its rectangle on long screens, by design pixels.
class FitScreenByTransform : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  float change = -150;
  COMPONENT(FitScreenByTransform, Component, change)

  void OnStart() override;
};

}  // namespace Quillon

#pragma once

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// How much the guest likes the ride so far.
class TestDriverPraiseBar : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> progressBar;
  Ref<Label> progress;
  COMPONENT(TestDriverPraiseBar, Component, progressBar, progress)

  void OnStart() override;
  void UpdatePraise();
  static std::string GetPercent();  // "60%"
};

}  // namespace Tamber

#pragma once

#include <cstdint>
#include <functional>

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// Tells how much of a time is left, anew every second, and is gone when there is none. On a label, or on
// a picture that holds one. The label may have a text with a {0} for it:
//   <Label name="nextTime" with="LocalizationText, CountDownText" key="explore_next_chance"/>
//   nextTime->Start([] { return ExploreSvr::INSTANCE->GetNowAddExploreCountNeedTime(); });
class CountDownText : public Component {
 public:
  bool hours = true;  // 01:02:03, else 62:03
  COMPONENT(CountDownText, Component, hours)

  using Rest = std::function<std::int64_t()>;  // in milliseconds
  void Start(Rest getRest);
  void Refresh();  // also between two seconds, when something has changed

  void OnCreate() override;

 private:
  Rest rest;
  Ref<Label> label;
};

}  // namespace Tamber

#pragma once

#include <utility>
#include <vector>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Lifts things above a dark mask that lies over all the rest, for as long as it lives. A routine keeps it
// among its variables, so that no mask outlasts the show.
class Spotlight {
 public:
  explicit Spotlight(bool transparentMask = false);
  ~Spotlight() { End(); }
  Spotlight(const Spotlight&) = delete;

  void Add(Object* object);
  void End();

 private:
  std::vector<std::pair<Ref<Object>, int>> raised;  // with the render layer that it came from
  bool isOn = true;
};

}  // namespace Tamber

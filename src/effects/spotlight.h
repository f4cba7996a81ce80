#pragma once

#include <utility>
#include <vector>

#include "engine/objects/object.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

// Raises things of the showrooms above the darkness, until it is switched off or gone.
class Spotlight {
 public:
  Spotlight() = default;
  Spotlight(const Spotlight&) = delete;
  Spotlight& operator=(const Spotlight&) = delete;
  ~Spotlight() { Off(); }

  void On(Object* thing) {
    // What another light has raised comes down with that one.
    if (!thing || thing->GetLayer() == LayerEnum::TOP) return;
    raised.emplace_back(thing, thing->GetLayer());
    thing->SetLayerBelow(LayerEnum::TOP);
  }
  void Off() {
    for (const auto& [thing, layer] : raised) {
      if (thing) thing->SetLayerBelow(layer);
    }
    raised.clear();
  }

 private:
  std::vector<std::pair<Ref<Object>, int>> raised;  // each with its own layer
};

}  // namespace Tamber

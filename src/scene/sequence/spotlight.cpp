#include "scene/sequence/spotlight.h"

#include "effects/home_ui_dark_mask.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

Spotlight::Spotlight(bool transparentMask) {
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Show(transparentMask);
}

void Spotlight::Add(Object* object) {
  if (!object) return;
  raised.emplace_back(object, object->GetLayer());
  object->SetLayerBelow(LayerEnum::TOP);
}

void Spotlight::End() {
  if (!std::exchange(isOn, false)) return;
  for (const auto& [object, layer] : raised) {
    if (object) object->SetLayerBelow(layer);
  }
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Hide();
}

}  // namespace Tamber

/*
 * Asks the facade for the id every time, so that no copy can go stale.
 */
#include "scene/abstract_store_scene_component.h"

#include "scene/store_scene_facade.h"

namespace Tamber {

int AbstractStoreSceneComponent::GetSceneId() const { return facade ? facade->GetSceneId() : -1; }

}  // namespace Tamber

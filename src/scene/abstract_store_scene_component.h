#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

class StoreSceneFacade;

// The base of all that runs one showroom. It reaches everything else in there through the facade, which sets
// itself before it calls Init.
class AbstractStoreSceneComponent : public Component {
 public:
  Ref<StoreSceneFacade> facade;
  FIELDS_OF(AbstractStoreSceneComponent, Component)

  virtual void Init() {}
  int GetSceneId() const;  // -1 without a facade
};

}  // namespace Tamber

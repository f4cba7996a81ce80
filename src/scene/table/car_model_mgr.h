#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "scene/abstract_store_scene_component.h"

namespace Tamber {

class CarModel;

// The car models who dance in the showroom for as long as a fever lasts.
class CarModelMgr : public AbstractStoreSceneComponent {
 public:
  Ref<Object> modelStandAreaHolder;  // they stand below it
  COMPONENT(CarModelMgr, AbstractStoreSceneComponent, modelStandAreaHolder)

  void Init() override;
  const std::vector<Ref<CarModel>>& GetCurCarModelList() const { return modelList; }

 private:
  void OnHotSellStateChange(bool isHotSelling);

  std::vector<Ref<CarModel>> modelList;
};

}  // namespace Tamber

#pragma once

#include "data/records/car_skin_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Other looks for the cars.
class CarSkinSvr : public RecordSvr<CarSkinTotalData> {
 public:
  static constexpr Instance<CarSkinSvr> INSTANCE{};
  CarSkinSvr() : RecordSvr(StorageKeyConfig::CAR_SKIN) {}

  bool UnlockCarSkin(int /*id*/) { return false; }
  bool UseCarSkin(int /*carId*/, int /*carSkinId*/) { return false; }
  bool CancelCarSkinUse(int /*carId*/) { return false; }
  bool CheckCarSkinUnlock(int /*id*/) { return false; }
  bool CheckCarSkinUsed(int /*carSkinId*/) { return false; }
  int GetCarUseSkinId(int /*carId*/) { return 0; }
  int GetSceneSumProfitAdditionPercentBySceneId(int /*sceneId*/) { return 0; }
};

}  // namespace Tamber::inline Service

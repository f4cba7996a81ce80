#pragma once

#include "data/records/car_skin_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Other looks for the cars. Each skin fits one car; worn, it raises all prices of that car's showroom.
class CarSkinSvr : public RecordSvr<CarSkinTotalData> {
 public:
  static constexpr Instance<CarSkinSvr> INSTANCE{};
  CarSkinSvr() : RecordSvr(StorageKeyConfig::CAR_SKIN) {}

  void PostInit() override;

  bool UnlockCarSkin(int id);  // true the first time
  bool UseCarSkin(int carId, int carSkinId);
  bool CancelCarSkinUse(int carId);

  bool CheckCarSkinUnlock(int id);
  bool CheckCarSkinUsed(int carSkinId) const;
  int GetCarUseSkinId(int carId);             // 0 when it wears none, -1 when there is no such car
  std::string GetCarArmatureName(int carId);  // of the car in the skin that it wears
  int GetSceneSumProfitAdditionPercentBySceneId(int sceneId);

 private:
  std::shared_ptr<CarSkinData> GetCarSkinData(int id);
  std::shared_ptr<CarSkinUseData> GetCarSkinUseData(int carId);
  void Wear(CarSkinUseData& car, int carSkinId);
};

}  // namespace Tamber

#pragma once

#include "data/enums/showroom_enums.h"
#include "scene/person/person_base.h"

namespace Tamber {

// A collected car model, on the stand of a car or among those who dance through a fever.
class CarModel : public PersonBase {
 public:
  static constexpr int CAR_MODEL_SHOW_LOVE_INTERVAL_TIME = 10;  // seconds
  COMPONENT(CarModel, PersonBase)

  int modelId = 0;

  void InitWhenOnTable(int carModelId, ArenaTypeEnum arenaId, int arenaLevel, Object* parent,
                       int sortingOrder);
  void InitWhenOnHotSell(int carModelId);
  void ResetPosition(ArenaTypeEnum arenaId, int arenaLevel);
  void Remove();

  void AniStand(int playTime = LOOP, Action complete = nullptr);
  void AniShowLove(int playTime = LOOP, Action complete = nullptr);
  void AniStandAndRepeatingShowLove();
  double GetLoveSeconds() const;

  std::string GetAniName(AniFlow ani) const override;
  std::string GetSkinName(const std::string& skinKey) const override { return skinKey; }

 private:
  void Dress(int carModelId, int sortingOrder);

  RoutineHandle showLove;
};

}  // namespace Tamber

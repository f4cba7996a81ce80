#pragma once

#include "engine/text/world_text.h"
#include "scene/table/table.h"

namespace Tamber {

class DarkStage;

// The stand of the last showroom. First its launch pad is built, then a rocket grows on it, floor by floor,
// until it is launched. Car models stand on platforms beside it, of which each launch brings one more.
class Rocket : public Table {
 public:
  Ref<WorldText> rocketHeightNumber;     // floors that the clouds hide; its parent is the label
  std::vector<Ref<Object>> catWalkList;  // the platforms
  Ref<Object> harassGuestPos;
  Ref<Object> parkedCar;  // in the place of a rocket, when all have left
  COMPONENT(Rocket, Table, rocketHeightNumber, catWalkList, harassGuestPos, parkedCar)

  // One more floor. The action is always called, also when there is nothing to see.
  void ShowUpgradeAni(Action action);

  int GetStageId() const override;
  void ShowUnlockAni(Action complete) override;
  bool HaveCarModel() const override { return GetHaveCarModelCatWalkIndex() >= 0; }
  Object* GetHaveCarModelCatWalkTransform() override { return harassGuestPos; }
  int GetHaveCarModelCatWalkIndex() const override;
  void CheckShowOrHideCarModel(bool needAnim, Action action) override;
  void CheckShowOrHideCarModelRocket(int catWalkIndex, bool needAnim, Action action) override;
  void HideCarModel(int catWalkIndex) override;
  void PlayCarShakeAnim() override {}

  Rocket();
  ~Rocket() override;

 protected:
  void ComInit() override;
  void AddEvent() override;
  void ChangeCurShowStandArmature() override;
  void ChangeCurCarSprite() override;
  BigNumber GetExtraSellCoin() const override;

 private:
  int GetLaunchesDone() const;
  bool HasLaunchedAll() const;
  int GetLaunchStage() const;
  int GetAnimationStage() const;
  bool IsYoung() const;  // only its pad is there
  void ShowCatWalk();
  void CheckShowOrHideRocketHeight();
  void PlayHighlighted(Armature& figure, const std::string& animation, Action complete);

  void RocketLaunch();
  void ClearThePad();

  std::vector<Ref<CarModel>> carModelList;
  std::unique_ptr<DarkStage> spotlight;
};

}  // namespace Tamber

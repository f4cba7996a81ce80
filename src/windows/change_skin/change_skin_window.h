#pragma once

#include <functional>
#include <vector>

#include "effects/car_upgrade_showing_text.h"
#include "engine/armature/armature.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "windows/change_skin/car_skin_item.h"
#include "windows/change_skin/change_scene_btn.h"

namespace Tamber {

// The colour eggs of one showroom, and the skins that came out of them. A new skin has the whole window as its
// stage.
class ChangeSkinWindow : public WindowBase, public Takes<int, int>, public IHasCloseBtn {
 public:
  Ref<Object> changeSceneBtnParent, changeSceneBtn;  // where the tabs stand, and what they are made like
  Ref<Object> skinContent, carSkinItem;              // the same for the eggs
  Ref<LocalizationText> sceneName;
  Ref<Label> hammerNumber;
  Ref<CanvasGroup> stage;  // what the new skin is shown on
  Ref<Object> moveCar;     // waits beside the screen
  Ref<Armature> carDb;
  Ref<CarUpgradeShowingText> carUpgradeText;
  Ref<Object> wardrobe;  // fills the sides of a single egg
  Ref<Object> animMask;  // takes the finger while something is shown
  COMPONENT(ChangeSkinWindow, WindowBase, changeSceneBtnParent, changeSceneBtn, skinContent, carSkinItem,
            sceneName, hammerNumber, stage, moveCar, carDb, carUpgradeText, wardrobe, animMask)
  METHODS(ChangeSkinWindow, CloseBtnClick, Hurry)

  using Action = std::function<void()>;

  // An egg that has gone unnoticed in a showroom without any belongs to the nearest one below that has some.
  void Init(int sceneId, int carId) override;
  void RefreshHammerNumber(int number);
  void ResetAllCarSkinItem();
  // The car drives up in its new skin, tells its name, and shrinks to its place.
  void PlayCarComeMiddleAnim(int carId, int skinId, Vec2 targetPos, const std::string& carSkinName,
                             Action complete);
  void ShowMask(bool state) { animMask->SetActive(state); }

  void Hurry();  // sends a new skin that is on its stage to its card
  void CloseBtnClick() { Close(); }
  void OnCloseBtnClick() override;

 private:
  void RefreshAllSceneBtn();
  void FitToTabs();
  void OnSceneBtnClick(int sceneId);
  void Select(int sceneId);
  void ShowCarUpgradeText(const std::string& carSkinName, Vec2 targetPos, Action complete);

  int nowSceneId = 0;
  std::vector<Ref<ChangeSceneBtn>> changeSceneBtnList;
  std::vector<Ref<CarSkinItem>> carSkinItemList;
};

}  // namespace Tamber

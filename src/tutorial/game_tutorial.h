#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/types/multicast_event.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/touch_handlers.h"
#include "framework/sorting_layer_enum.h"
#include "kit/tutorial_finger.h"
#include "tutorial/game_tutorial_tips1.h"
#include "tutorial/tutorial_base.h"

namespace Tamber {

// What frames the hole in the darkness. BLACK leaves it dark, but lets touches through: what is to be seen
// there is raised above it with a Spotlight.
ENUMERATION(FocusShape, BOX, CIRCLE, ROUND_BOX, ROUND_BOX1, BLACK)

// The layer above the home screen through which every tutorial speaks: darkness with a hole in it, a frame of
// light, fingers and words. It takes the finger from all that lies in the dark.
//
// There are two worlds. Focus, light board, words and the top finger take places of the showrooms' world; the
// other fingers those of the user interface, in which the buttons are. GameTutorial::ToUi goes from one to
// the other. All of them are asked for their place in every frame, so they stay right when the window changes
// its shape.
class GameTutorial : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<GameTutorial> instance;
  Ref<Object> hardTutorial;                // all that step-by-step tutorials show
  Ref<CanvasGroup> gameTutorialMaskLayer;  // the darkness
  Ref<Object> upMaskRt, downMaskRt, leftMaskRt, rightMaskRt, focusAreaCenterRt;
  Ref<Object> focusAreaCircularImgRt, focusAreaRoundBoxImgRt, focusAreaRoundBox1ImgRt, focusAreaBlackImg;
  Ref<Object> lightBoard, lightBoardRoundBox, lightBoardRing;
  Ref<Object> blockInputLayer, clickEveryWhereLayer;
  Ref<GameTutorialTips1> gameTutorialTips1, topGameTutorialTips1;
  Ref<TutorialFinger> hardTutorialFinger, topHardTutorialFinger, softTutorialFinger, firstLevelUpTipsFinger;
  Ref<Object> arrowImg;
  Ref<Object> softTutorialContainer;  // all that hints show; not to be seen while a tutorial leads
  COMPONENT(GameTutorial, Component, hardTutorial, gameTutorialMaskLayer, upMaskRt, downMaskRt, leftMaskRt,
            rightMaskRt, focusAreaCenterRt, focusAreaCircularImgRt, focusAreaRoundBoxImgRt,
            focusAreaRoundBox1ImgRt, focusAreaBlackImg, lightBoard, lightBoardRoundBox, lightBoardRing,
            blockInputLayer, clickEveryWhereLayer, gameTutorialTips1, topGameTutorialTips1,
            hardTutorialFinger, topHardTutorialFinger, softTutorialFinger, firstLevelUpTipsFinger, arrowImg,
            softTutorialContainer)
  METHODS(GameTutorial, OnBlackMaskClick, OnEveryWhereLayerClick)

  bool isInHardTutorial = false;
  Ref<TutorialBase> curTutorial;
  MulticastEvent<> onMaskClickEvent;  // a tap in the dark
  MulticastEvent<> onEveryWhereClickEvent;

  // ---- Tutorials that lead step by step ----
  template <class T>
  T* StartTutorial() {
    SetInHardTutorial(true);
    T* tutorial = GetObject().AddChild(TypeOf<T>().name)->template Add<T>();
    curTutorial = tutorial;
    tutorial->StartTutorial(this);
    return tutorial;
  }
  void HardTutorialComplete();
  void StartHardTutorial();
  void ShowGameTutorialMaskLayer();
  void HideGameTutorialMaskLayer();
  void SetCanvasLayerToWindow() { SetCanvasLayer(SortingLayerEnum::WINDOW); }
  void SetCanvasLayerToUI() { SetCanvasLayer(SortingLayerEnum::UI); }
  void BlockAllInput() { blockInputLayer->SetActive(true); }
  void ResumeAllInput() { blockInputLayer->SetActive(false); }

  void OnBlackMaskClick();

  // ---- The hole and its frame; sizes in design pixels ----
  void FocusByAnchoredPosition(Spot pos, Vec2 size, FocusShape shape);  // from the middle of the canvas
  void FocusByWorldPos(const Spot& worldPos, Vec2 size, FocusShape shape);
  void HideFocus();
  void ShowLightBoard(const Spot& worldPos, Vec2 size, FocusShape shape);
  Vec2 WorldPosToAnchoredPos(Vec2 worldPos) const;
  static Spot ToUi(Spot inShowrooms);

  // ---- Words ----
  void ShowTips1(const Spot& at, const std::string& text, bool isShowClickToNext);
  void ShowTopTips(const Spot& at, const std::string& text, bool isShowClickToNext);
  void ShowTipsLocal(const Spot& at, const std::string& key, bool isShowClickToNext,
                     const std::vector<std::string>& paramList = {});
  void ShowTopTipsLocal(const Spot& at, const std::string& key, bool isShowClickToNext,
                        const std::vector<std::string>& paramList = {});
  void HideTips1() { gameTutorialTips1->Hide(); }
  void HideTopTips1() { topGameTutorialTips1->Hide(); }

  // ---- Fingers ----
  void ShowClickFinger(Spot position) { hardTutorialFinger->Tap(std::move(position)); }
  void ShowDragFinger(Spot fromPos, Spot toPos, float duration);
  void MoveFinger(Spot pos) { hardTutorialFinger->Move(std::move(pos)); }
  void HideFinger() { hardTutorialFinger->Hide(); }
  void HideClickFinger() { HideFinger(); }
  void HideDragFinger() { HideFinger(); }
  void ShowClickFingerInTopLayer(Spot position) { topHardTutorialFinger->Tap(std::move(position)); }
  void ShowPressFingerInTopLayer(Spot position) { topHardTutorialFinger->Press(std::move(position)); }
  void HideTopFinger() { topHardTutorialFinger->Hide(); }
  void PlaySoftTutorialFingerClickAnim(Spot pos) { softTutorialFinger->Tap(std::move(pos)); }
  void PlaySoftTutorialFingerDragAnimByDuration(Spot fromPos, Spot toPos, float duration);
  void PlaySoftTutorialFingerDragAnimBySpeed(Spot fromPos, Spot toPos, float speed);  // units a second
  void StopSoftTutorialFinger() { softTutorialFinger->Hide(); }
  void PlayFirstTimeLevelUpFingerAnim(Spot pos) { firstLevelUpTipsFinger->Tap(std::move(pos)); }
  void StopFirstTimeLevelUpFingerAnim() { firstLevelUpTipsFinger->Hide(); }
  void ShowArrowImg(Vec2 pos, float rotation);
  void HideArrowImg() { arrowImg->SetActive(false); }

  // ---- A tap anywhere ----
  // Calls back at every tap until the layer is hidden. With hideAfterMask it lies below the darkness.
  void ShowEveryWhereClickLayer(std::function<void()> callBack, bool hideAfterMask);
  void HideEveryWhereClickLayer();
  void OnEveryWhereLayerClick() { onEveryWhereClickEvent.Invoke(); }

  void OnCreate() override;
  void OnFrame() override;

 private:
  struct Frame {
    Spot middle;  // from that of the canvas
    Vec2 size;
  };

  void SetInHardTutorial(bool state);
  void SetCanvasLayer(SortingLayerEnum layer);
  std::array<Object*, 5> GetFocusParts() const;
  void LayOutFocus();
  void PointAtOneThing();
  static bool IsPointedAtElsewhere();
  void DrawIn();

  std::optional<Frame> focus, board;
  std::size_t clickEveryWhereLayerIndex = 0;  // its usual place among its siblings
};

// Takes taps wherever they fall.
class GameTutorialEveryWhereInputLayer : public Component, public ClickHandler {
 public:
  MulticastEvent<> onClick;
  COMPONENT(GameTutorialEveryWhereInputLayer, Component, onClick)

  void OnTouchClick(const Touch&) override { onClick.Invoke(); }
};

}  // namespace Tamber

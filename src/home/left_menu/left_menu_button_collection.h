#pragma once

#include "framework/window_base.h"
#include "home/left_menu/left_menu_button.h"

namespace Tamber {

// The features of the home screen that may have something to get. Exploring has a button of its own.
ENUMERATION(RedDotBtnEnum, BANK, TASK, AFTER_SELL, CAR_MODEL, EXPLORE)

// The ways to tasks, bank, car models and after-sales, on a shelf that slides in from the left rim. Folded,
// it keeps the one button that has something to get, and tells with a dot whether others have, too.
class LeftMenuButtonCollection : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<LeftMenuButtonCollection> instance;
  Ref<LeftMenuButton> taskBtn, bankBtn, carModelBtn, afterSellBtn;
  Ref<Object> row;         // of the buttons
  Ref<Object> leftMenuBg;  // the shelf below them
  Ref<Image> foldBtnImg;   // an arrow to where the shelf goes next
  Ref<Object> foldBtnRedDotImage;
  COMPONENT(LeftMenuButtonCollection, Component, taskBtn, bankBtn, carModelBtn, afterSellBtn, row, leftMenuBg,
            foldBtnImg, foldBtnRedDotImage)
  METHODS(LeftMenuButtonCollection, UseTaskBtn, UseBankBtn, UseCarModelBtn, UseAfterSellBtn, FoldBtnClick)

  void Init();

  // As if the button was tapped.
  void UseTaskBtn();
  void UseBankBtn();
  void UseExploreBtn();  // which stands at the other end of the road
  void UseCarModelBtn();
  void UseAfterSellBtn();
  void FoldBtnClick();

  // The story and the first lesson need the screen for themselves.
  void TutorialStartAndHideThis() { GetObject().SetActive(false); }
  void TutorialEndAndShowThis();

  Vec2 GetCarModelBtnPos() const;  // where car models fly to: the folded menu swallows them
  float GetMostRightX() const;     // in the world of the user interface
  // Whether the unfolded menu covers that point of the user interface, or of the showrooms.
  bool IsBlockByUIByUIPos(Vec2 pos) const;
  bool IsBlockByUIByScenePos(Vec2 pos) const;

  void OnCreate() override { instance = this; }

 private:
  void AddEvent();
  void Refresh();
  LeftMenuButton& GetButton(RedDotBtnEnum feature) const;
  bool IsUnlocked(RedDotBtnEnum feature) const;
  bool HasNotice(RedDotBtnEnum feature) const;
  void FitShelf();

  bool folding = false;
  Ref<WindowBase> afterSellWindow;
  float shelfLength = 0;
};

}  // namespace Tamber

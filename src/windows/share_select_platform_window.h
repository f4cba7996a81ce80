#pragma once

#include <functional>

#include "framework/plugins/share_platform_enum.h"
#include "framework/window_base.h"

namespace Tamber {

// Asks where to tell of the game, beside the button that wants to know. One of the two callbacks runs.
class ShareSelectPlatformWindow : public WindowBase, public IHasCloseBtn {
 public:
  using Select = std::function<void(SharePlatformEnum)>;
  using Cancel = std::function<void()>;

  Ref<Object> bgTrans, btnHolder;
  COMPONENT(ShareSelectPlatformWindow, WindowBase, bgTrans, btnHolder)
  METHODS(ShareSelectPlatformWindow, OnCancelBtnClick)

  void Init(Vec2 originUiPos, Select selectCb, Cancel cancelCb);
  void OnSelectPlatformBtnClick(SharePlatformEnum platform);
  void OnCancelBtnClick();
  void OnCloseBtnClick() override { OnCancelBtnClick(); }

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  Vec2 CalBgPos(Vec2 originUiPos) const;

  Select selectCallback;
  Cancel cancelCallback;
};

// One of the places.
class ShareSelectPlatformBtn : public Component {
 public:
  SharePlatformEnum sharePlatformEnum = SharePlatformEnum::WX;
  COMPONENT(ShareSelectPlatformBtn, Component, sharePlatformEnum)
  METHODS(ShareSelectPlatformBtn, OnClick)

  void Init(ShareSelectPlatformWindow* window) { selectPlatformWindow = window; }

 private:
  void OnClick() {
    if (selectPlatformWindow) selectPlatformWindow->OnSelectPlatformBtnClick(sharePlatformEnum);
  }

  Ref<ShareSelectPlatformWindow> selectPlatformWindow;
};

}  // namespace Tamber

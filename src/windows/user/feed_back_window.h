#pragma once

#include "engine/ui/label.h"
#include "framework/window_base.h"

namespace Tamber {

// Where to tell us what is good and what isn't.
class FeedBackWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Label> weChatNumber;
  Ref<Object> contactUs;  // who answers there speaks simplified Chinese
  COMPONENT(FeedBackWindow, WindowBase, weChatNumber, contactUs)
  METHODS(FeedBackWindow, CopyBtnClick, OnCloseBtnClick)

  void OnStart() override;
  void OnCloseBtnClick() override { Close(); }

 private:
  void CopyBtnClick();
};

}  // namespace Tamber

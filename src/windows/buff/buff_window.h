#pragma once

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// The base of the windows that switch on a boost of all showrooms, for a quarter of an hour or that much
// more. The first time is free, then it costs an advertisement.
class BuffWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Object> adBtn, cannotClickAdBtn, acceptNoAdBtn;
  FIELDS_OF(BuffWindow, WindowBase, adBtn, cannotClickAdBtn, acceptNoAdBtn)
  METHODS(BuffWindow, OnAdBtnClick, OnCannotClickAdBtnClick, OnAcceptNoAdBtnClick)

  void OnStart() override;
  void OnCloseBtnClick() override { Close(); }

 protected:
  struct Boost {
    GlobalBuffTypeEnum type;
    FunctionTypeEnum function;
    const char* adName;
    const char* shownToken;
    const char* clickedToken;
    bool tellsPosition;  // with the reports about its advertisement
    bool isFirstTimeFree;
  };
  virtual const Boost& GetBoost() const = 0;
  virtual void ShowTime(const std::string& /*time*/) {}  // how long it lasts, in words

 private:
  void OnAdBtnClick();
  void OnCannotClickAdBtnClick();
  void OnAcceptNoAdBtnClick() { Enable(); }
  void Enable();
};

}  // namespace Tamber

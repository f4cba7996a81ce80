#pragma once

#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/star_row.h"

namespace Tamber {

// Asks for a good rating, when things go well. Who goes to give it is thanked on his return.
class FiveStarPraiseWindow : public WindowBase, public Takes<int>, public IHasCloseBtn {
 public:
  Ref<LocalizationText> praiseDetailText;
  Ref<Object> goPraiseBtn, rejectPraiseBtn, getRewardBtn;
  Ref<StarRow> stars;
  COMPONENT(FiveStarPraiseWindow, WindowBase, praiseDetailText, goPraiseBtn, rejectPraiseBtn, getRewardBtn,
            stars)
  METHODS(FiveStarPraiseWindow, OnGoPraiseBtnClick, OnRejectPraiseBtnClick, OnGetRewardBtnClick)

  void Init(int sceneId) override;
  void OnCloseBtnClick() override { Close(); }

 private:
  void OnGoPraiseBtnClick();
  void OnRejectPraiseBtnClick() { Close(); }
  void OnGetRewardBtnClick() { Close(); }
  void LightStars();
  void Thank();

  RoutineHandle thanking;
};

}  // namespace Tamber

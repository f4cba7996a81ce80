#include "windows/reward/get_reward_window.h"

#include "services/item_svr.h"
#include "windows/reward/car_model_views.h"

namespace Tamber {

void GetRewardWindow::InitWithNoAdBtn(const std::vector<ItemConfig>& list, bool needShowGetBtn,
                                      bool theNeedReceiveWhenGetBtnClick) {
  showGetBtn = needShowGetBtn;
  showAdBtn = false;
  Init(list, theNeedReceiveWhenGetBtnClick);
}

void GetRewardWindow::InitWithGetAndAdBtn(const std::vector<ItemConfig>& list,
                                          const std::string& adControlName, const std::string& adAnalysisName,
                                          bool theNeedReceiveWhenGetBtnClick) {
  showGetBtn = showAdBtn = true;
  adButton->adKey = adControlName;
  adButton->adName = adAnalysisName;
  Init(list, theNeedReceiveWhenGetBtnClick);
}

void GetRewardWindow::Init(const std::vector<ItemConfig>& list, bool theNeedReceiveWhenGetBtnClick) {
  needReceiveWhenGetBtnClick = theNeedReceiveWhenGetBtnClick;
  StartShow(list);
}

void GetRewardWindow::ChangeTextProfitToModel() {
  for (const Ref<LocalizationText>& text : {adBtnText, cannotClickBtnText}) {
    text->SetKeyWithNonLocalizationParam("function_car_model", {});
    auto* label = text->Get<Label>();
    label->SetText(label->GetText() + "x2");
  }
}

void GetRewardWindow::OnShown() {
  getButton->SetActive(showGetBtn);
  closeButton->SetActive(!showGetBtn);
  adButton->GetObject().SetActive(showAdBtn);
}

void GetRewardWindow::OnClickCloseBtn() {
  if (!CanChoose()) return;
  if (carModelViews.resetQueue) carModelViews.resetQueue();
  Close();
}

void GetRewardWindow::ReceiveRewardAndClose(bool isDoubleReward) {
  if (!CanChoose()) return;
  if (carModelViews.resetQueue) carModelViews.resetQueue();
  const int times = (needReceiveWhenGetBtnClick ? 1 : 0) + (isDoubleReward ? 1 : 0);
  for (int i = 0; i < times; ++i) {
    ItemSvr::INSTANCE->IncreaseMultipleItem(itemConfigList, true, CoinIncreaseReasonEnum::UNKNOWN);
  }
  Close();
}

}  // namespace Tamber

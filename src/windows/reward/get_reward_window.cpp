#include "windows/reward/get_reward_window.h"

#include "services/item_svr.h"
#include "windows/car_model/car_model_window_queue_mgr.h"

namespace Tamber {

void GetRewardWindow::InitWithNoAdBtn(const std::vector<ItemConfig>& list, bool needShowGetBtn,
                                      bool needReceive) {
  showGetBtn = needShowGetBtn;
  showAdBtn = false;
  Init(list, needReceive);
}

void GetRewardWindow::InitWithGetAndAdBtn(const std::vector<ItemConfig>& list,
                                          const std::string& adControlName, const std::string& adAnalysisName,
                                          bool needReceive) {
  showGetBtn = showAdBtn = true;
  adButton->adKey = adControlName;
  adButton->adName = adAnalysisName;
  Init(list, needReceive);
}

void GetRewardWindow::Init(const std::vector<ItemConfig>& list, bool needReceive) {
  StartShow(list);
  if (needReceive) Pay();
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
  CarModelWindowQueueMgr::ResetCarModel();
  Close();
}

void GetRewardWindow::ReceiveTwice() {
  if (!CanChoose()) return;
  Pay();
  OnClickCloseBtn();
}

void GetRewardWindow::Pay() const {
  ItemSvr::INSTANCE->IncreaseMultipleItem(itemConfigList, true, CoinIncreaseReasonEnum::UNKNOWN);
}

}  // namespace Tamber

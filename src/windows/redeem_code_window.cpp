#include "windows/redeem_code_window.h"

#include <algorithm>

#include "app/server/http_common_server_mgr.h"
#include "engine/types/string_util.h"
#include "framework/json_util.h"
#include "framework/localization_mgr.h"
#include "services/item_svr.h"
#include "services/main_svr.h"
#include "shell/window_mgr.h"
#include "windows/reward/get_reward_window.h"

namespace Tamber {

namespace {

constexpr std::size_t MIN_REDEEM_CODE_INPUT_LEN = 6, MAX_REDEEM_CODE_INPUT_LEN = 20;

bool CanBeCode(std::string_view text) {
  const auto isLetterOrDigit = [](char c) {
    return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
  };
  return text.size() >= MIN_REDEEM_CODE_INPUT_LEN && text.size() <= MAX_REDEEM_CODE_INPUT_LEN &&
         std::ranges::all_of(text, isLetterOrDigit);
}

void Say(const std::string& text, float seconds) {
  WindowMgr::instance->ShowNormalToast(text, false, seconds);
}

std::string GetText(const std::string& key) { return LocalizationMgr::INSTANCE->GetLocalizationText(key); }

// So much can be shown and counted. A present with more is a mistake of the server, and would stop the game.
void LeaveOutTooMuch(std::vector<ItemConfig>& items) {
  constexpr std::size_t MOST = 50;
  if (items.size() <= MOST) return;
  LogError("a present of {0} things", items.size());
  items.resize(MOST);
}

// The server has marked the code as used, so the player gets his present whatever windows are open by now.
void Pay(const std::shared_ptr<UseRedeemCodeResultDTO>& result) {
  const auto rewards = result ? JsonUtil::ToObject<std::vector<ItemConfig>>(result->ext) : nullptr;
  if (!rewards || rewards->empty()) return Say(GetText("redeem_no_reward"), 2);
  LeaveOutTooMuch(*rewards);
  for (ItemConfig& bag : *rewards) LeaveOutTooMuch(bag.itemList);
  WindowMgr::instance->Show<GetRewardWindow>(1)->InitWithNoAdBtn(*rewards, false, false);
  ItemSvr::INSTANCE->IncreaseMultipleItem(*rewards, true, CoinIncreaseReasonEnum::UNKNOWN);
  MainSvr::INSTANCE->SaveBeforeDrawing();
}

}  // namespace

void RedeemCodeWindow::OnExchangeRedeemCodeBtnClick() {
  if (!exchangeBtn->interactable) return;  // Enter was pressed twice
  const std::string code(Trim(redeemCodeInputField->text));
  if (!CanBeCode(code)) return Say(GetText("redeem_code_wrong"), 1);
  exchangeBtn->interactable = false;
  const auto allowNext = [self = Ref(this)] {
    if (self) self->exchangeBtn->interactable = true;
  };
  HttpCommonServerMgr::INSTANCE->UseRedeemCode(
      code,
      [allowNext](const std::shared_ptr<UseRedeemCodeResultDTO>& result) {
        Pay(result);
        allowNext();
      },
      [allowNext](int error, const std::string& message) {
        Say(LocalizationMgr::INSTANCE->Format("redeem_failed", error, message), 2);
        allowNext();
      });
}

}  // namespace Tamber

#include "windows/bank/bank_item.h"

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "kit/shake_head.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"
#include "windows/bank/bank_window.h"

namespace Tamber {

void BankItem::OnStart() {
  RefreshView();
  UserEventHolder::ON_DIAMOND_CHANGE.AddListener(this, &BankItem::RefreshView);
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &BankItem::RefreshView);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &BankItem::RefreshView);
}

bool BankItem::IsLocked(int sceneId) { return StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() < sceneId; }

bool BankItem::ExplainLock(int sceneId, const std::string& tip) {
  if (!IsLocked(sceneId)) return false;
  WindowMgr::instance->ShowNormalToast(tip, true, 2);
  return true;
}

void BankItem::ShowRest(LocalizationText& text, int rest, int limit, bool canHave) {
  const auto paint = [](const char* colour, int number) {
    return fmt::format("<color={}>{}</color>", colour, number);
  };
  if (canHave) return text.SetNonLocalizationParam({paint("'#FF6075'", rest), paint("'#FF6075'", limit)});
  text.SetNonLocalizationParam({paint("red", 0), paint("'#343C4F'", limit)});
}

void BankItem::ShakeHead() { Tamber::ShakeHead(*btnBgImg->GetObject().GetParent()); }

void BankItem::CloseBank() {
  if (auto* bank = GetObject().GetAbove<BankWindow>()) bank->OnCloseBtnClick();
}

}  // namespace Tamber

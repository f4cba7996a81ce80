#include "windows/bank/bank_item.h"

#include "app/events/user_events.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"
#include "windows/bank/bank_window.h"

namespace Tamber {

void BankItem::OnStart() {
  RefreshView();
  UserEventHolder::ON_DIAMOND_CHANGE.AddListener(this, &BankItem::RefreshView);
}

bool BankItem::IsLocked(int sceneId) {
  return StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() < sceneId;
}

bool BankItem::ExplainLock(int sceneId, const std::string& tip) {
  if (!IsLocked(sceneId)) return false;
  WindowMgr::instance->ShowNormalToast(tip, true, 2);
  return true;
}

void BankItem::ShowRest(LocalizationText& text, int rest, int limit, bool canHave) {
  const char* of = canHave ? "<color='#FF6075'>{}</color>" : "<color='#343C4F'>{}</color>";
  text.SetNonLocalizationParam({canHave ? fmt::format(fmt::runtime(of), rest) : "<color=red>0</color>",
                                fmt::format(fmt::runtime(of), limit)});
}

void BankItem::CloseBank() {
  if (auto* bank = GetObject().GetAbove<BankWindow>()) bank->OnCloseBtnClick();
}

}  // namespace Tamber

#include "windows/after_sell/after_sell_demand_item_in_scene.h"

#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "framework/extend_util.h"
#include "shell/audio/audio_mgr.h"
#include "windows/after_sell/after_sell_window.h"

namespace Tamber {

void AfterSellDemandItemInScene::OnItemClick() {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::AFTER_SELL_PICK_ITEM, AudioMgr::DEFAULT_VOLUME);
  if (AfterSellWindow::instance) AfterSellWindow::instance->OnDemandItemInSceneClick(this);
}

void AfterSellDemandItemInScene::Show() {
  if (isShowing()) return;
  GetObject().SetActive(true);
  if (displayCtrl) displayCtrl->OnItemShow();
  GetObject().SetLocalScale({0, 0, 1});
  tween::Scale(&GetObject(), 1, 0.3f)->SetEase(Ease::OUT_BACK);
}

void AfterSellDemandItemInScene::Hide() {
  if (!isShowing()) return;
  GetObject().SetActive(false);
  if (displayCtrl) displayCtrl->OnItemHide();
}

void AfterSellDemandItemInScene::Refuse() {
  tween::Kill(&GetObject(), true);
  tween::PunchRotation(&GetObject(), 14, 0.4f, 6);
}

void DemandItemInSceneDisplayCtrl::AddItem(AfterSellDemandItemInScene* itemInScene) {
  demandItemInSceneList.push_back(itemInScene);
  maxShowItemNum = static_cast<int>(demandItemInSceneList.size());
  itemInScene->displayCtrl = this;
}

void DemandItemInSceneDisplayCtrl::RandomShowItemByNum(int needShowItemNum) {
  if (curShowItemNum >= needShowItemNum) return;
  ExtendUtil::Shuffle(demandItemInSceneList);
  for (AfterSellDemandItemInScene* item : demandItemInSceneList) {
    if (!item->isShowing()) item->Show();
    if (curShowItemNum >= needShowItemNum) return;
  }
  LogWarning("can not find demand item in scene to show! need show number:{0}", needShowItemNum);
}

}  // namespace Tamber

#include "scene/unlock/store_scene_unlock_item.h"

#include "app/analysis_mgr.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "engine/drawing/sprite.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "scene/unlock/store_scene_condition_item.h"
#include "scene/unlock/store_scene_info_window.h"
#include "scene/unlock/store_scene_unlock_content_item.h"
#include "services/ad_platform_svr.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void StoreSceneUnlockItem::Init(int sceneId) {
  unlockSceneId = sceneId;
  config = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneId);
  title->SetKeyWithParam(config->name);
  SetUnlockCondition();
  SetUnlockContent();
  infoBtn->GetObject().SetActive(sceneId >= StoreSceneModuleConfig::SCENE_UNLOCK_ITEM_NEED_INFO_BTN_SCENE);
  unlockBtn->GetObject().SetActive(true);
  adBtn->SetActive(false);
  UnlockStateRefresh();
  AddEvent();
}

void StoreSceneUnlockItem::SetUnlockCondition() {
  std::vector<SceneUnlockConditionConfig> conditions = config->unlockConditionList;
  if (conditions.empty()) conditions.emplace_back().description = "store_scene_unlock_no_condition";
  for (const SceneUnlockConditionConfig& condition : conditions) {
    auto* row = ObjectMgr::instance->Get<StoreSceneConditionItem>(&conditionHolder->GetObject());
    if (!row) return;
    row->Init(unlockSceneId, condition);
    conditionItemList.emplace_back(row);
  }
  conditionHolder->Rebuild();
}

void StoreSceneUnlockItem::SetUnlockContent() {
  const auto add = [this](const auto& init) {
    auto* tile = ObjectMgr::instance->Get<StoreSceneUnlockContentItem>(&contentHolder->GetObject());
    if (!tile) return;
    init(*tile);
    contentItemList.emplace_back(tile);
  };
  const auto cars = CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(unlockSceneId);
  if (cars.empty()) LogError("configList is null or empty");
  for (const BaseCarConfig* car : cars) {
    add([&](auto& tile) { tile.InitAsCarItem(*car); });
  }
  for (const FunctionTypeEnum function : config->unlockFunctionList) {
    add([&](auto& tile) { tile.InitAsFunctionItem(ItemTypeEnum::FUNCTION, static_cast<int>(function)); });
  }
  const auto& guests = GuestConfigAccessor::INSTANCE->GetAllGuestInfoConfigBySceneId(unlockSceneId);
  if (std::ssize(contentItemList) > MAX_SHOW_CONTENT_ITEM_NUM) {
    LogError("contentIemList.count:{0}, is too much!", contentItemList.size());
  } else if (!guests.empty()) {
    add([&](auto& tile) { tile.InitAsGuestItem(guests); });
  }
  // The last showroom brings one car only, but what a car: its tile and that of the guests fill the room.
  constexpr int FEW = 2;
  const float scale = std::ssize(contentItemList) <= FEW ? 2 : 1;
  contentHolder->cellSize = StoreSceneUnlockContentItem::SIZE * scale;
  for (StoreSceneUnlockContentItem* tile : contentItemList) tile->content->SetLocalScale({scale, scale});
  contentHolder->Rebuild();
}

void StoreSceneUnlockItem::AddEvent() {
  StoreSceneEventHolder::ON_STORE_SCENE_CONDITION_CHANGE.AddListener(
      this, [this](SceneUnlockConditionKeyEnum, int configId) { Refresh(configId); });
  StoreSceneEventHolder::ON_STORE_SCENE_ALL_CONDITION_FINISHED.AddListener(this, [this](int sceneId) {
    if (sceneId == unlockSceneId) UnlockStateRefresh();
  });
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int sceneId) {
    if (sceneId == unlockSceneId) Remove();
  });
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.AddListener(this, &StoreSceneUnlockItem::UnlockStateRefresh);
  unlockBtn->onClick.AddListener(this, &StoreSceneUnlockItem::TryUnlockScene);
}

void StoreSceneUnlockItem::Remove() {
  StoreSceneEventHolder::ON_STORE_SCENE_CONDITION_CHANGE.RemoveListeners(this);
  StoreSceneEventHolder::ON_STORE_SCENE_ALL_CONDITION_FINISHED.RemoveListeners(this);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.RemoveListeners(this);
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.RemoveListeners(this);
  unlockBtn->onClick.RemoveListeners(this);
  UnlockAniState(false);
  onMaskRemove.Invoke();
  onMaskRemove.RemoveAllListeners();
  LiftDusk();
}

void StoreSceneUnlockItem::Free() {
  for (StoreSceneConditionItem* row : conditionItemList) row->Remove();
  for (StoreSceneUnlockContentItem* tile : contentItemList) tile->Remove();
  conditionItemList.clear();
  contentItemList.clear();
  ObjectMgr::instance->Free(this);
}

void StoreSceneUnlockItem::LiftDusk() {
  constexpr float PANEL_SECONDS = 0.3f, DUSK_SECONDS = 0.7f;
  const float darkness = dusk->color.a;
  tween::Scale(body, 0, PANEL_SECONDS)->SetEase(Ease::IN_BACK);
  tween::Fade(dusk.Get(), 0, DUSK_SECONDS)->OnComplete([this, darkness] {
    body->SetLocalScale({1, 1, 1});
    dusk->SetAlpha(darkness);
    Free();
  });
}

// ---- May it be opened? ----

void StoreSceneUnlockItem::Refresh(int configId) {
  if (configId != -1 && configId != unlockSceneId) return;
  for (StoreSceneConditionItem* row : conditionItemList) row->Refresh();
}

// Who has watched few advertisements so far watches one for it.
void StoreSceneUnlockItem::UnlockStateRefresh() {
  const bool isMet = StoreSceneSvr::INSTANCE->CheckSceneUnlockCondition(unlockSceneId);
  if (isMet) {
    const bool needsAd = AdPlatformSvr::INSTANCE->GetTotalAdCount() < unlockSceneId;
    unlockBtn->GetObject().SetActive(!needsAd);
    adBtn->SetActive(needsAd);
  }
  unlockBtnImg->SetSprite(FindSprite(isMet ? canUnlockSprite : canNotUnlockSprite));
  UnlockAniState(isMet);
}

void StoreSceneUnlockItem::UnlockAniState(bool state) {
  teachHand->SetActive(state);
  if (!state && pulse) {
    pulse->Kill();
    pulse = nullptr;
    unlockBtn->GetObject().SetLocalScale({1, 1, 1});
  } else if (state && !pulse) {
    pulse = tween::PunchScale(&unlockBtn->GetObject(), {0.2f, 0.2f}, 1, 1, 1)->SetLoops(-1);
  }
}

// Whoever closed the game before the farewell to the showroom below, and now comes straight here, still gets it.
void StoreSceneUnlockItem::TryUnlockScene() {
  StoreSceneSvr::INSTANCE->CheckSceneUnlockConditionProgress(SceneUnlockConditionKeyEnum::USER_LEVEL,
                                                             unlockSceneId - 1);
  if (!StoreSceneSvr::INSTANCE->UnlockStoreScene(unlockSceneId)) {
    WindowMgr::instance->ShowNormalToast("store_scene_unlock_not_yet", true);
    return;
  }
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::ATTRIBUTE_UPGRADE, 1);
}

void StoreSceneUnlockItem::OnInfoBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickSceneEarnConditionTip");
  WindowMgr::instance->Show<StoreSceneInfoWindow>(1);
}

}  // namespace Tamber

#include "scene/table/table_unlock_item.h"

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "data/constants/ad_names.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/platform/log.h"
#include "framework/localization_mgr.h"
#include "framework/sorting_layer_enum.h"
#include "framework/sorting_order_fixer.h"
#include "scene/free_width.h"
#include "scene/store_scene.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

static constexpr const char* AD_NAME = RewardAdControlName::UNLOCK_TABLE;

void TableUnlockItem::Init(int sceneIdx, int, int dishIdx) {
  if (std::exchange(hadInit, true)) {
    LogWarning("TableUnlockItem Error Init Many Time");
    return;
  }
  sceneId = sceneIdx;
  dishId = dishIdx;
  clickable = true;
  smallCarConfig = CarConfigAccessor::INSTANCE->GetCarConfig(dishId);
  carNameText->text = LocalizationMgr::INSTANCE->GetLocalizationText(smallCarConfig->GetNameText());
  tableSpriteRenderer->SetSprite(
      TextureMgr::instance->GetArenaLockSprite(static_cast<int>(smallCarConfig->arenaId)));
  for (ClickMask* mask : {clickMask.Get(), clickMask2.Get(), adClickMask.Get()})
    mask->SetLayerOrder(SpriteSortOrderModuleConfig::TABLE);
  AdUnlockShowState(false);
  RefreshCostText();
  AddEvent();
}

void TableUnlockItem::AddEvent() {
  UserEventHolder::ON_COIN_CHANGE.AddListener(this, &TableUnlockItem::RefreshCostText);
  clickMask->AddClickEvent(this, [this] { OnClick(); });
  clickMask2->AddClickEvent(this, [this] { OnClick(); });
  adClickMask->AddClickEvent(this, [this] { OnClickByAd(); });
}

void TableUnlockItem::Remove() {
  hadInit = false;
  UserEventHolder::ON_COIN_CHANGE.RemoveListeners(this);
  for (ClickMask* mask : {clickMask.Get(), clickMask2.Get(), adClickMask.Get()}) mask->RemoveClickEvent(this);
  ObjectMgr::instance->Free(this);
}

// All of it lies behind whoever stands around the stand, and its sign keeps off the home screen's buttons.
// Behind the kitchen nobody walks, but masts and flags hang there, so the sign lies in front of them.
void TableUnlockItem::SetPos(Vec2 pos) {
  constexpr float BACK_EDGE = 1.2f, KITCHEN = 2, HALF = 0.85f;
  GetObject().SetPosition(pos);
  sign->SetLocalPosition({std::min(pos.x, FREE_RIM - HALF) - pos.x, 0});
  const bool isFar = pos.y > StoreScene::SceneIdToPosY(sceneId) + KITCHEN;
  const std::string layer =
      SortingLayerEnumUtil::GetName(isFar ? SortingLayerEnum::FOR_GROUND : SortingLayerEnum::STORE_SCENE);
  for (auto* picture : sign->AllBelow<SpriteRenderer>(true)) picture->sortingLayer = layer;
  for (auto* text : sign->AllBelow<WorldText>(true)) text->sortingLayer = layer;
  int order = SortingOrderFixer::GetSortingOrder(pos.y + BACK_EDGE);
  tableSpriteRenderer->sortingOrder = order;
  unlockBgSpriteRenderer->sortingOrder = unlockBgSpriteRenderer2->sortingOrder = ++order;
  coinSpriteRenderer->sortingOrder = coinSpriteRenderer2->sortingOrder = ++order;
  unlockCostText->sortingOrder = unlockCostText2->sortingOrder = carNameText->sortingOrder = ++order;
  lockSpriteRenderer->sortingOrder = ++order;
}

void TableUnlockItem::RefreshCostText() {
  const BigNumber cost = smallCarConfig->GetUnlockCostNum();
  Sprite* background =
      FindSprite(UserSvr::INSTANCE->GetCoin() >= cost ? canUnlockSprite : canNotUnlockSprite);
  unlockBgSpriteRenderer->SetSprite(background);
  unlockBgSpriteRenderer2->SetSprite(background);
  unlockCostText->text = unlockCostText2->text = cost.GetShowString();
}

void TableUnlockItem::OnClick() {
  if (!clickable) return;
  LogInfo("TableUnlockItemClick");
  gameViews.clickCarButton(dishId);
}

void TableUnlockItem::AdUnlockShowState(bool state) {
  if (adLayout->IsSelfActive() == state) return;
  adLayout->SetActive(state);
  coinLayout->SetActive(!state);
  if (state) AnalysisMgr::SendShowAdRewardBtnEvent(AD_NAME);
}

void TableUnlockItem::OnClickByAd() {
  if (!std::exchange(clickable, false)) return;
  const auto release = [self = Ref(this)] {
    if (self) self->clickable = true;
  };
  const auto unlock = [=, carId = dishId] {
    gameViews.clickCarButtonByAd(carId);
    release();
  };
  AdMgr::WatchForReward({.place = AD_NAME}, unlock, release, release);
}

}  // namespace Tamber

#include "windows/scene_unlock/scene_unlock_reward_window.h"

#include "data/constants/ad_names.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "effects/effect_mgr.h"
#include "engine/objects/template.h"
#include "engine/ui/ui_tweens.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"
#include "windows/reward/reward_title.h"

namespace Tamber {

namespace {

std::vector<SceneUnlockRewardItemConfig> TransToList(const std::vector<GuestInfoConfig>& guestList,
                                                     const std::vector<const BaseCarConfig*>& dishList) {
  std::vector<SceneUnlockRewardItemConfig> list;
  for (const GuestInfoConfig& guest : guestList) {
    list.push_back({SceneUnlockRewardTypeEnum::GUEST, guest.id, guest.GetNameText()});
  }
  for (const BaseCarConfig* car : dishList) {
    list.push_back({SceneUnlockRewardTypeEnum::DISH, car->id, car->GetNameText()});
  }
  return list;
}

void PlayItemSound() { AudioMgr::instance->PlayEffect(AudioEffectEnum::UNLOCK_SCENE_SHOW_ITEM, 1); }

}  // namespace

void SceneUnlockRewardWindow::Init(int sceneId) {
  MakeItems(sceneId);
  if (const SceneConfig* config = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneId)) {
    sceneName->SetKeyWithParam(config->name);
    sceneDescription->SetKeyWithParam(config->description);
    coinText->SetText("+" + config->GetUnlockReward(ItemTypeEnum::COIN).GetShowString());
    diamondText->SetText("+" + config->GetUnlockReward(ItemTypeEnum::DIAMOND).GetShowString(0));
  }
  sceneImage->SetSprite(TextureMgr::instance->GetSceneBgSprite(sceneId));
  sceneImage->SetNativeSize();
  flow = StartRoutine(ShowFlow());
  AdMgr::ShowBannerAd(BannerAdControlName::SCENE_UNLOCK_REWARD);
}

// They have their places before they land, in rows as long as each other.
void SceneUnlockRewardWindow::MakeItems(int sceneId) {
  constexpr int MOST_COLUMNS = 4;
  const auto list = TransToList(GuestConfigAccessor::INSTANCE->GetAllGuestInfoConfigBySceneId(sceneId),
                                CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId));
  const int count = static_cast<int>(list.size());
  const int rows = std::max(1, (count + MOST_COLUMNS - 1) / MOST_COLUMNS);
  layout->columns = (count + rows - 1) / rows;
  for (const SceneUnlockRewardItemConfig& config : list) {
    Object* made = InstantiateLike(&sceneUnlockRewardItem->GetObject(), &layout->GetObject());
    made->SetActive(true);
    items.emplace_back(made->Get<SceneUnlockRewardItem>())->Init(config);
  }
}

Routine SceneUnlockRewardWindow::ShowFlow() {
  constexpr double TITLE_SECONDS = 0.81, ITEM_SECONDS = 0.33;
  ShowRewardTitle(titleText, bgLight);
  co_await Seconds(TITLE_SECONDS);
  titleStar->SetActive(true);
  while (shownNumber < items.size()) {
    ShowNextItem();
    PlayItemSound();
    co_await Seconds(ITEM_SECONDS);
  }
}

void SceneUnlockRewardWindow::ShowNextItem() {
  items[shownNumber]->Land();
  canClose = ++shownNumber == items.size();
  if (canClose) ShowGift();
}

void SceneUnlockRewardWindow::ShowGift() {
  constexpr float SECONDS = 0.25f;
  gift->SetActive(true);
  gift->SetLocalScale({0, 0, 1});
  tween::Scale(gift, 1, SECONDS)->SetEase(Ease::OUT_BACK);
}

void SceneUnlockRewardWindow::OnClick() {
  if (canClose) return Close();
  if (!showingAll) ShowAll();
}

void SceneUnlockRewardWindow::ShowAll() {
  constexpr double UNTIL_SEEN = 0.76;
  showingAll = true;
  flow.Stop();
  while (shownNumber < items.size()) ShowNextItem();
  canClose = false;
  CallLater(UNTIL_SEEN, [this] { canClose = true; });
  PlayItemSound();
}

// Closes a moment later, so that the tap is heard. What the opening has paid flies into the till.
void SceneUnlockRewardWindow::Close() {
  constexpr double TAP_SECONDS = 0.1, ALL_THE_WAY_UP = 2;
  if (!BeginClose()) return;
  CallLater(TAP_SECONDS, [this] {
    AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, 1);
    EffectMgr::instance->PlayCoinFlyToBar(coinIcon->Position(), 6);
    EffectMgr::instance->WaitForGift(ALL_THE_WAY_UP);
    EffectMgr::instance->PlayDiamondFlyFx(EffectEnum::LITTLE, diamondIcon->Position());
    Remove();
  });
}

void SceneUnlockRewardWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::SCENE_UNLOCK_REWARD); }

}  // namespace Tamber

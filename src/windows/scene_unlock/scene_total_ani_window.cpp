#include "windows/scene_unlock/scene_total_ani_window.h"

#include "data/constants/ad_names.h"
#include "data/tables/scene_config.h"
#include "effects/effect_mgr.h"
#include "engine/objects/template.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/rect.h"
#include "framework/num_util.h"
#include "framework/random_util.h"
#include "services/store_scene_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

namespace {

Vec2 SomewhereInTheSky() {
  constexpr float WIDTH = 230, HEIGHT = 90;
  return {RandomUtil::RandomInclude(-WIDTH, WIDTH), RandomUtil::RandomInclude(-HEIGHT, HEIGHT)};
}

}  // namespace

void SceneTotalAniWindow::Init(int sceneIdx) {
  const SceneConfig* config = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneIdx);
  if (!config) return Remove();
  sceneId = sceneIdx;
  addCoin = config->GetUnlockReward(ItemTypeEnum::COIN);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SCENE_UPGRADE, 1);
  photo->LineUp(sceneId - 1);
  rewardText->SetText("0");  // it is counted after the photo
  constexpr float WIDTH_WITHOUT_BUTTON = 350;
  Rect& plate = *reward->GetRect();
  if (!OffersAd()) plate.SetSize({WIDTH_WITHOUT_BUTTON, plate.GetSize().y});
  mainAniCor = StartRoutine(AniFlow());
  AdMgr::ShowBannerAd(BannerAdControlName::SCENE_UPGRADE);
}

// The farewell comes again after each start until the next showroom is open, its advertisement doesn't.
bool SceneTotalAniWindow::OffersAd() const { return !StoreSceneSvr::INSTANCE->HasGetAdReward(sceneId); }

Routine SceneTotalAniWindow::AniFlow() {
  constexpr double DARKNESS = 1.21, FIRST_LIGHTS = 0.29, POSE = 0.6, ADMIRATION = 0.37;
  co_await Seconds(DARKNESS);
  photo->SwitchOnTheLight();
  co_await Seconds(FIRST_LIGHTS);
  fireWorkAniCor = StartRoutine(FireWorkFlow());
  co_await Seconds(POSE);
  photo->Take();
  co_await Seconds(ADMIRATION);
  counting = StartRoutine(NumUtil::RefreshTextAnim(rewardText, 0, addCoin, rewardNumberShowTime, false, "x"));
  co_await Seconds(rewardNumberShowTime);
  counting.Stop();
  rewardText->SetText("x" + addCoin.GetShowString());
  ShowSureBtn();
  co_await Seconds(sureBtnShowTime);
  onAniComplete.Invoke();
}

void SceneTotalAniWindow::ShowAll() {
  if (isShown || IsClosing()) return;
  mainAniCor.Stop();
  counting.Stop();
  photo->TakeAtOnce();
  if (!fireWorkAniCor.IsRunning()) fireWorkAniCor = StartRoutine(FireWorkFlow());
  rewardText->SetText("x" + addCoin.GetShowString());
  ShowSureBtn();
  onAniComplete.Invoke();
}

void SceneTotalAniWindow::ShowSureBtn() {
  isShown = true;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, 1);
  if (!OffersAd()) return;
  adButton->SetActive(true);
  adButton->SetLocalScale({0, 0, 1});
  tween::Scale(adButton, 1, sureBtnShowTime)->SetEase(Ease::OUT_BACK);
}

Routine SceneTotalAniWindow::FireWorkFlow() {
  constexpr double PERIOD = 1.1, REST_SECONDS = 0.5;
  while (true) {
    Ref<Object> rocket = InstantiateLike(fireWork, fireworkLayout);
    rocket->SetLocalPosition(SomewhereInTheSky());
    rocket->SetActive(true);
    co_await Seconds(PERIOD);
    CallLater(REST_SECONDS, [rocket] {
      if (rocket) rocket->Destroy();
    });
  }
}

void SceneTotalAniWindow::ReceiveReward() {
  adButton->SetActive(false);
  StoreSceneSvr::INSTANCE->GetSceneUnlockRewardBecauseAd(sceneId);
  EffectMgr::instance->PlaySomeCoinFlyFx(
      0,
      [self = Ref(this)] {
        if (self) self->Close();
      },
      moneyIcon->Position());
}

void SceneTotalAniWindow::Close() {
  fireWorkAniCor.Stop();
  fireworkLayout->SetActive(false);
  WindowBase::Close();
}

void SceneTotalAniWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::SCENE_UPGRADE); }

}  // namespace Tamber

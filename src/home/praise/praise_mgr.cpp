#include "home/praise/praise_mgr.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "engine/time/tween_functions.h"
#include "home/praise/praise_item.h"
#include "services/praise_svr.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void PraiseMgr::OnCreate() {
  instance = this;
  praiseBar->SetActive(false);
  tailLight->SetActive(false);
}

void PraiseMgr::Init() {
  CheckUnlock();
  RefreshPraise();
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int) { CheckUnlock(); });
  UserEventHolder::ON_PRAISE_CHANGE.AddListener(this, [this](int) { RefreshPraise(); });
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_DATA.AddListener(this, &PraiseMgr::CreatePraiseRefresh);
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, [] { PraiseSvr::INSTANCE->ResetDayOpenBoxCnt(); });
}

void PraiseMgr::CheckUnlock() {
  functionUnlock = StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::PRAISE_BOX);
  praiseBar->SetActive(functionUnlock);
}

void PraiseMgr::RefreshPraise() {
  const PraiseData& data = PraiseSvr::INSTANCE->data;
  const bool isDone = PraiseSvr::INSTANCE->CheckBoxCountMax();
  const bool canOpen = PraiseSvr::INSTANCE->CheckCanOpenBox();
  praiseFgImage->fillAmount =
      isDone ? 1 : static_cast<float>(data.curPraise) / static_cast<float>(data.needPraise);
  if (isDone) {
    praiseValueText->SetKeyWithParam("praise_today_limit");
  } else if (canOpen) {
    AnalysisMgr::SendUserBehaviorEvent("CollectPraiseFull");
    praiseValueText->SetKeyWithParam("praise_open_box");
  } else {
    praiseValueText->SetKeyAsText(std::to_string(data.curPraise) + "/" + std::to_string(data.needPraise));
  }
  ShowTips(canOpen);
}

void PraiseMgr::ShowTips(bool isOn) {
  tailLight->SetActive(isOn);
  iconImage->SetSprite(isOn ? boxSprite : praiseSprite);
  if (shakeTweener) shakeTweener->Kill();
  iconImage->GetObject().SetLocalRotation({});
  if (isOn) Shake();
}

void PraiseMgr::Shake() {
  shakeTweener = tween::PunchRotation(&iconImage->GetObject(), -20, 1, 5, 2)
                     ->SetDelay(0.5f)
                     ->SetEase(Ease::LINEAR)
                     ->OnComplete([this] { Shake(); });
}

// ---- Praise ----

void PraiseMgr::CreatePraiseAtPos(Vec2 targetPos) {
  praiseCountDownFinished = false;
  if (auto* item = ObjectMgr::instance->Get<PraiseItem>()) item->Init(targetPos);
}

bool PraiseMgr::CheckCreatePraise() const {
  return functionUnlock && praiseCountDownFinished && PraiseSvr::INSTANCE->createPraiseEnable() &&
         praiseCreateEnable > 0;
}

void PraiseMgr::CreatePraiseRefresh(int ms) {
  if (!functionUnlock || praiseCountDownFinished) return;
  PraiseSvr::INSTANCE->RefreshCreateIntervalRange();
  praiseCountDownFinished = PraiseSvr::INSTANCE->RefreshPraiseCreateInterval(ms) <= 0;
}

void PraiseMgr::GetPraiseSuccess() {
  praiseShineParticleSystem->Play();
  PraiseSvr::INSTANCE->IncreaseProgress(1);
  PraiseSvr::INSTANCE->RefreshCreateInterval();
}

void PraiseMgr::TryGetBoxReward() {
  AnalysisMgr::SendUserBehaviorEvent("ClickOpenPraiseBox");
  if (!PraiseSvr::INSTANCE->TryOpenPraiseBox()) return;
  if (AudioMgr::instance) AudioMgr::instance->PlayEffect(AudioEffectEnum::REWARD_BUTTON_CLICK, 1);
  Open<std::vector<ItemConfig>, int>("GiftBagWindow", PraiseSvr::INSTANCE->GetBoxReward(),
                                     PraiseSvr::INSTANCE->GetTodayOpenCount());
}

}  // namespace Tamber

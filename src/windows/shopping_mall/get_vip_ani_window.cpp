#include "windows/shopping_mall/get_vip_ani_window.h"

#include "app/events/user_events.h"
#include "engine/ui/ui_tweens.h"
#include "home/top/top_user_bar.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void GetVipAniWindow::OnStart() {
  MallEventHolder::ON_VIP_ANI_STATE_CHANGE.Invoke(true);
  StartRoutine(Crown());
}

void GetVipAniWindow::OnDestroy() { MallEventHolder::ON_VIP_ANI_STATE_CHANGE.Invoke(false); }

Routine GetVipAniWindow::Crown() {
  constexpr double BEFORE_CROWN = 0.35, ADMIRING = 0.9, ENJOYING = 1.5;
  constexpr float CHANGING = 0.3f;
  aniCtrl->SetActive(true);
  co_await Seconds(BEFORE_CROWN);
  iconImage->SetActive(true);
  co_await Seconds(ADMIRING);
  co_await Seconds(FlyToHead());
  iconImage->SetActive(false);
  tween::Fade(vipHeadImg.Get(), 1, CHANGING)->OnComplete([] {
    if (TopUserBar::instance) TopUserBar::instance->RefreshHeadImg();
  });
  tween::Fade(normalHeadImg.Get(), 0, CHANGING);
  co_await Seconds(ENJOYING);
  Remove();
}

float GetVipAniWindow::FlyToHead() {
  constexpr float SECONDS_PER_UNIT = 0.1f, DROP = 0.2f, DROP_SECONDS = 0.1f, LANDED_SCALE = 0.35f,
                  LIGHT_SECONDS = 0.6f;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, AudioMgr::DEFAULT_VOLUME);
  crownTrack->SetActive(true);
  tween::Scale(aniCtrl, 0, LIGHT_SECONDS)->SetEase(Ease::IN_CUBIC);
  const Vec2 from = moveGroup->Position();
  const Vec2 aim = TopUserBar::instance ? TopUserBar::instance->GetHeadImagePos() : from;
  for (const Ref<Image>& head : {normalHeadImg, vipHeadImg}) head->GetObject().SetPosition(aim);
  normalHeadImg->SetAlpha(1);
  const float seconds = (aim - from).Length() * SECONDS_PER_UNIT;
  tween::MoveY(moveGroup, from.y - DROP, DROP_SECONDS)->OnComplete([this, aim, seconds] {
    tween::Scale(iconImage, LANDED_SCALE, seconds);
    tween::Jump(moveGroup, aim, 1, 1, seconds)->OnComplete([this] {
      iconImage->SetActive(false);
      crownLight->SetActive(true);
    });
  });
  return seconds;
}

}  // namespace Tamber

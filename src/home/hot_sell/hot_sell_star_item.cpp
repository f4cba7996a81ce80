#include "home/hot_sell/hot_sell_star_item.h"

#include "app/analysis_mgr.h"
#include "app/events/user_events.h"
#include "data/constants/feature_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "effects/drop_way.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "framework/sorting_layer_enum.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "scene/free_width.h"
#include "services/global_buff_svr.h"
#include "services/time_filter_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"

namespace Tamber {

namespace {

constexpr float DEPTH = SpriteSortOrderModuleConfig::HOT_SELL_STAR;

TweenHandle FadeTo(SpriteRenderer* picture, float alpha, float seconds) {
  return tween::Value<float>(
      picture, [picture] { return picture->color.a; }, [picture](float a) { picture->color.a = a; }, alpha,
      seconds);
}

}  // namespace

void HotSellStarItem::Init(Vec2 pos) {
  if (GetObject().GetLayer() != LayerEnum::STORE_SCENE) LogError("热卖星星的层级不对");
  GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  starShineSprite->color.a = 0;
  starBgSprite->color.a = 1;
  autoFade = FadeTo(starBgSprite, 0.3f, 2)->SetLoops(-1, true);
  canClick = true;
  removeCor = CallLater(TO_SHINE_TIME, [this] { Shine(); });
  Drop(pos);
  clickMask->AddClickEvent(this, [this] { OnClick(); });
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.AddListener(this, [this](bool) { RemoveOverTime(); });
  GlobalBuffEventHolder::ON_BUFF_ENABLE.AddListener(this, [this](GlobalBuffTypeEnum) { SecretaryCheck(); });
}

void HotSellStarItem::Drop(Vec2 pos) {
  dropPos = pos + DrawDropWay();
  dropPos.x = std::clamp(dropPos.x, LEFTMOST_DROP, RIGHTMOST_DROP);
  const float seconds = DROP_SECONDS_PER_UNIT * (dropPos - pos).Length();
  Object& star = GetObject();
  star.SetPosition({pos.x, pos.y, DEPTH});
  star.SetLocalScale({0.5f, 0.5f, 1});
  const auto drop = tween::MakeSequence(this);
  drop->Append(tween::Jump(&star, {dropPos.x, dropPos.y, DEPTH}, 1, 1, seconds));
  drop->Join(tween::Scale(&star, 1, seconds));
  moveSequence = drop->OnComplete([this] { SecretaryCheck(); });
}

// The star blinks in its last seconds.
void HotSellStarItem::Shine() {
  constexpr int BLINKS = 6;
  shine = FadeTo(starShineSprite, 1, TO_REMOVE_TIME / BLINKS)->SetLoops(BLINKS, true)->OnComplete([this] {
    RemoveOverTime();
  });
}

void HotSellStarItem::RemoveOverTime() {
  if (!removeOverTime || !canClick) return;
  canClick = false;
  moveSequence->Kill();
  moveSequence = tween::Scale(&GetObject(), 0, 0.15f)->OnComplete([this] { Remove(); });
}

void HotSellStarItem::Remove() {
  canClick = isPendingAutoRemoveForSecretary = false;
  removeOverTime = true;
  StopTimers();
  autoFade->Kill();
  moveSequence->Kill();
  clickMask->RemoveClickEvent(this);
  onStarGetClick = {};
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.RemoveListeners(this);
  GlobalBuffEventHolder::ON_BUFF_ENABLE.RemoveListeners(this);
  ObjectMgr::instance->Free(this);
}

void HotSellStarItem::StopTimers() {
  removeCor.Stop();
  secretaryCor.Stop();
  if (shine) shine->Kill();
}

// ---- Picked up ----

void HotSellStarItem::OnClick() {
  if (!canClick) return;
  AnalysisMgr::SendUserBehaviorEvent("CollectStar");
  if (TimeFilterSvr::INSTANCE->DuringNewUserRegisterDay()) {
    AnalysisMgr::SendNewUserBehaviorEvent("CollectStar");
  }
  canClick = false;
  StopTimers();
  onStarGetClick.Invoke();
  moveSequence->Kill();
  moveSequence = tween::Scale(&GetObject(), 1.8f, 0.05f)->OnComplete([this] { FlyToBar(); });
}

void HotSellStarItem::FlyToBar() {
  constexpr float DIP = 0.2f, DIP_SECONDS = 0.1f, SECONDS_PER_UNIT = 0.1f;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, 1);
  Object& star = GetObject();
  tween::Scale(&star, 1, 0.2f);
  const Vec2 bar = EffectMgr::instance->GetUIToStoreSceneWorldPos(HotSellMgr::instance->GetStarPos());
  const Vec3 from = star.Position();
  const float seconds = (bar - Vec2(from)).Length() * SECONDS_PER_UNIT;
  const auto flight = tween::MakeSequence(this);
  flight->Append(tween::Move(&star, {from.x, from.y - DIP, DEPTH}, DIP_SECONDS));
  flight->Append(tween::Jump(&star, {bar.x, bar.y, DEPTH}, 1, 1, seconds));
  moveSequence = flight->OnComplete([this] {
    HotSellMgr::instance->GetStarSuccess();
    Remove();
  });
}

void HotSellStarItem::SecretaryCheck() {
  const auto isOn = [] { return GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::SECRETARY); };
  if (isPendingAutoRemoveForSecretary || !canClick || !isOn()) return;
  isPendingAutoRemoveForSecretary = true;
  secretaryCor = CallLater(AdEnableBuffModuleConfig::SECRETARY_DELAY_PICK_HOT_SELL_STAR_SECOND, [this, isOn] {
    isPendingAutoRemoveForSecretary = false;
    if (isOn()) OnClick();
  });
}

}  // namespace Tamber

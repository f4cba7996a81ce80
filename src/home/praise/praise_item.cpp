#include "home/praise/praise_item.h"

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/user_events.h"
#include "data/constants/store_scene_module_config.h"
#include "effects/drop_way.h"
#include "effects/effect_mgr.h"
#include "engine/objects/object.h"
#include "engine/time/tween_functions.h"
#include "home/praise/praise_mgr.h"
#include "scene/free_width.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void PraiseItem::Init(Vec2 pos) {
  StopBreathing();  // the last one may have shrunk to nothing, where no depth can be set
  GetObject().SetPosition(pos);
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::PRAISE);
  clickMask->RemoveClickEvent(this);
  clickMask->AddClickEvent(this, [this] { OnClick(); });
  canClick = true;
  removeCor.Stop();
  removeCor = CallLater(TO_SHINE_TIME, [this] { RemoveOverTime(); });
  Drop(pos);
}

void PraiseItem::Drop(Vec2 from) {
  constexpr float HALF = 0.5f;
  dropPos = from + DrawDropWay();
  dropPos.x = std::clamp(dropPos.x, LEFTMOST_DROP, RIGHTMOST_DROP);
  const float seconds = DROP_SECONDS_PER_UNIT * (dropPos - from).Length();
  GetObject().SetLocalScale({HALF, HALF, 1});
  scaleTweener = tween::Scale(&GetObject(), 1, seconds)->OnComplete([this] { Breathe(); });
  if (moveSequence) moveSequence->Kill();
  moveSequence = tween::Jump(&GetObject(), dropPos, 1, 1, seconds);
  PraiseEventHolder::PRAISE_CREATE_EVENT.Invoke(dropPos);
}

void PraiseItem::Breathe() {
  const auto sequence = tween::MakeSequence(&GetObject());
  sequence->AppendInterval(0.2f);
  sequence->Append(tween::Scale(&GetObject(), 1.1f, 1.5f));
  sequence->Append(tween::Scale(&GetObject(), 1, 1)->SetEase(Ease::LINEAR));
  sequence->SetLoops(-1);
  scaleTweener = sequence;
}

void PraiseItem::StopBreathing() {
  if (scaleTweener) scaleTweener->Kill();
  GetObject().SetLocalScale({1, 1, 1});
}

void PraiseItem::OnClick() {
  if (!std::exchange(canClick, false)) return;
  AnalysisMgr::SendUserBehaviorEvent("CollectPraise");
  onPraiseGetClick.Invoke();
  removeCor.Stop();
  PraiseEventHolder::PRAISE_CLICK_EVENT.Invoke();
  Fly();
}

// It ducks, and is off to the bar.
void PraiseItem::Fly() {
  constexpr float LARGE = 1.8f, DUCK = 0.2f, DUCK_SECONDS = 0.1f, SECONDS_PER_UNIT = 0.1f;
  StopBreathing();
  if (AudioMgr::instance) AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_PRAISE, 1);
  scaleTweener = tween::Scale(&GetObject(), LARGE, 0.05f)->OnComplete([this] {
    scaleTweener = tween::Scale(&GetObject(), 1, 0.2f);
  });
  if (moveSequence) moveSequence->Kill();
  moveSequence = tween::LocalMoveBy(&GetObject(), {0, -DUCK}, DUCK_SECONDS)->OnComplete([this] {
    const Vec2 aim = EffectMgr::instance->GetUIToStoreSceneWorldPos(PraiseMgr::instance->GetPraisePos());
    const float distance = (aim - Vec2(GetObject().Position())).Length();
    moveSequence = tween::Jump(&GetObject(), aim, 1, 1, SECONDS_PER_UNIT * distance)->OnComplete([this] {
      PraiseMgr::instance->GetPraiseSuccess();
      Remove();
    });
  });
}

void PraiseItem::RemoveOverTime() {
  StopBreathing();
  canClick = false;
  if (moveSequence) moveSequence->Kill();
  scaleTweener = tween::Scale(&GetObject(), 0, 0.15f)->OnComplete([this] { Remove(); });
}

void PraiseItem::Remove() {
  PraiseEventHolder::PRAISE_DESTROY_EVENT.Invoke();
  canClick = false;
  removeCor.Stop();
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber

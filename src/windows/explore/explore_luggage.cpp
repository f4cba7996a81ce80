#include "windows/explore/explore_luggage.h"

#include "data/constants/application_module_config.h"
#include "effects/effect_mgr.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/ui_tweens.h"
#include "framework/num_util.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void ExploreCounter::Add(BigNumber won) {
  constexpr float COUNT_SECONDS = 0.5f, BUMP_SECONDS = 0.2f;
  counting.Stop();
  counting = StartRoutine(NumUtil::RefreshTextAnim(number, total, total + won, COUNT_SECONDS, false, "x", "",
                                                   [this] { ShowTotal(); }));
  total = total + won;
  const auto bump = tween::MakeSequence(icon);
  for (const float size : {0.9f, 1.1f, 1.0f}) bump->Append(tween::Scale(icon, size, BUMP_SECONDS));
}

void ExploreCounter::ShowTotal() {
  number->SetText("x" + total.GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
}

void ExploreLuggage::AddReward(const ItemConfig& reward, Image& picture, int index) {
  StartRoutine(Pack(reward, Ref(&picture), index));
}

// One has time to read the card before it is emptied.
Routine ExploreLuggage::Pack(ItemConfig reward, Ref<Image> picture, int index) {
  co_await Seconds(0.8);
  const Vec2 from = picture->GetObject().Position();
  sparks->GetObject().SetPosition(from);
  sparks->Play();
  switch (reward.type) {
    case ItemTypeEnum::COIN:
      AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
      FlyInPieces(reward, from, *coin, index);
      break;
    case ItemTypeEnum::DIAMOND:
      AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_DIAMOND, AudioMgr::DEFAULT_VOLUME);
      FlyInPieces(reward, from, *diamond, index);
      break;
    case ItemTypeEnum::CAR_MODEL:
      dishList->AddItem(reward);
      FlyAsOne(reward, *picture, *dish);
      break;
    case ItemTypeEnum::RACING_CAR_PART:
      racingCarPartList->AddItem(reward);
      FlyAsOne(reward, *picture, *racingCarPart);
      break;
    default:
      break;
  }
  // The card is stamped: done.
  picture->SetSprite(FindSprite("drawings/ui/tick"));
  picture->GetObject().SetActive(true);
  tween::PunchScale(&picture->GetObject(), {0.4f, 0.4f}, 0.4f, 2);
}

// The sum rises when the first pieces arrive. Those from the lower rows fly faster.
void ExploreLuggage::FlyInPieces(const ItemConfig& reward, Vec2 from, ExploreCounter& to, int index) {
  constexpr int PIECES = 6, FIRST_ROW = 2;
  const bool isNear = index < FIRST_ROW;
  const float speed = isNear ? 1.4f : 2.6f;
  EffectMgr::instance->PlayItemFly(reward.type, from, to.icon->Position(), PIECES, {}, FlyTypeEnum::UI_TO_UI,
                                   SortingLayerEnum::WINDOW_EFFECT,
                                   [speed](FlyItem* icon) { icon->SetSpeed(speed); });
  CallLater(isNear ? 1.0 : 0.7, [counter = &to, number = reward.number] { counter->Add(number); });
}

void ExploreLuggage::FlyAsOne(const ItemConfig& reward, const Image& picture, ExploreCounter& to) {
  constexpr float FLY_SECONDS = 1.2f, GROW_SECONDS = 0.4f, LARGE = 1.5f;
  Object* flying = &moveReward->GetObject();
  moveReward->SetSprite(picture.GetSprite());
  flying->SetActive(true);
  flying->SetPosition(picture.GetObject().Position());
  flying->SetLocalScale({1, 1, 1});
  const auto grow = tween::MakeSequence(flying);
  grow->Append(tween::Scale(flying, LARGE, GROW_SECONDS)->SetEase(Ease::IN_QUAD));
  grow->Append(tween::Scale(flying, 1, FLY_SECONDS - GROW_SECONDS)->SetEase(Ease::IN_QUAD));
  tween::Move(flying, to.icon->Position(), FLY_SECONDS)
      ->SetEase(Ease::IN_CUBIC)
      ->OnComplete([flying, counter = &to, number = reward.number] {
        flying->SetActive(false);
        counter->Add(number);
      });
}

void ExploreLuggage::DishListBtnClick() {
  if (dish->GetTotal() > 0) dishList->Show();
}

bool ExploreLuggage::HideLists() {
  for (const Ref<DishList>& list : {dishList, racingCarPartList}) {
    if (!list->IsActive()) continue;
    list->ClickToHide();
    return true;
  }
  return false;
}

void ExploreLuggage::RacingCarPartListBtnClick() {
  if (racingCarPart->GetTotal() > 0) racingCarPartList->Show();
}

}  // namespace Tamber

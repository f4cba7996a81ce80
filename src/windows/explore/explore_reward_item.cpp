#include "windows/explore/explore_reward_item.h"

#include "app/analysis_mgr.h"
#include "data/constants/application_module_config.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "framework/json_util.h"
#include "services/explore_svr.h"
#include "services/item_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"
#include "windows/explore/explore_window.h"

namespace Tamber {

namespace {

// From lying flat to standing on its edge.
constexpr float EDGE_SECONDS = 0.12f;
constexpr float SLOW_EDGE_SECONDS = 0.4f;  // of the cards that turn together

void ReportTurnedCard(const ItemConfig& card) {
  const auto report = AnalysisMgr::SendUserBehaviorEvent;
  switch (card.type) {
    case ItemTypeEnum::COIN:
      return report("ClickExploreCoin", {});
    case ItemTypeEnum::DIAMOND:
      return report("ClickExploreDiamond", {});
    case ItemTypeEnum::CAR_MODEL:
      return report("ClickExploreCarModel", {{"carModel", card.id}});
    case ItemTypeEnum::RACING_CAR_PART:
      return report("ClickExploreRacingCarPart", {{"id", card.id}});
    default:
      return report("ClickExploreBomb", {});
  }
}

}  // namespace

void ExploreRewardItem::OnStart() {
  parent = GetObject().GetAbove<ExploreWindow>();
  originPosition = GetObject().LocalPosition();
}

void ExploreRewardItem::ShowBack() {
  isShow = false;
  look->SetSprite(backSprite);
  rewardPart->SetActive(false);
  cardLight->SetAlpha(0);
}

void ExploreRewardItem::ResetPosition() { GetObject().SetLocalPosition(originPosition); }

// ---- Turning ----

void ExploreRewardItem::OnClick() {
  if (isShow || !parent->CanTurnCard()) return;
  AnalysisMgr::SendUserBehaviorEvent("ClickExploreItem");
  const auto result = ExploreSvr::INSTANCE->ExploreOneRound();
  if (!result) return;
  isShow = true;
  parent->OnCardChosen(cardIndex, result->restCardItemList);
  StartRoutine(Turn(result->resultCardItem));
}

// The card rises, trembles for as long as one can hope, and then it is told. A bomb is heard before it is seen.
Routine ExploreRewardItem::Turn(ItemConfig reward) {
  constexpr float RISE_SECONDS = 0.14f, HOPE_SECONDS = 0.24f;
  GetObject().SetSiblingIndex(GetObject().GetParent()->ChildCount() - 1);
  tween::Scale(&GetObject(), 1.12f, RISE_SECONDS)->SetEase(Ease::OUT_BACK);
  co_await Seconds(RISE_SECONDS);
  tween::PunchRotation(&GetObject(), 5, HOPE_SECONDS, 8);
  co_await Seconds(HOPE_SECONDS);

  const bool isBomb = reward.type == ItemTypeEnum::EXPLORE_BOMB;
  if (!isBomb) CardLight();
  AudioMgr::instance->PlayEffect(isBomb ? AudioEffectEnum::EXPLORE_BOMB : AudioEffectEnum::REWARD_ITEM_SHOW,
                                 AudioMgr::DEFAULT_VOLUME);
  Flip(EDGE_SECONDS, [this, reward] { ShowFace(reward); });
  co_await Seconds(EDGE_SECONDS);
  ReportTurnedCard(reward);
  tween::Scale(&GetObject(), 1, 0.3f)->SetDelay(0.3f);
  if (isBomb) {
    StartRoutine(Explode());
  } else {
    parent->AddReward(reward, *rewardImg, cardIndex);
    parent->NextScene();
  }
}

// One sees the bomb just long enough to understand. Its name stays.
Routine ExploreRewardItem::Explode() {
  co_await Seconds(0.1);
  bomb->Play();
  look->SetSprite(burntSprite);
  rewardImg->GetObject().SetActive(false);
  tween::PunchScale(&GetObject(), {0.35f, 0.35f, 0}, 0.5f, 6);
  parent->FeelBomb();
  co_await Seconds(1);
  parent->ShowRestCard();
  co_await Seconds(1);
  parent->ExploreFail();
}

void ExploreRewardItem::CardLight() {
  cardLight->SetAlpha(0);
  tween::Fade(cardLight, 1, 0.15f)->SetLoops(2, true);
}

void ExploreRewardItem::Flip(float edgeSeconds, std::function<void()> onEdge) {
  tween::Kill(sheet);
  tween::ScaleX(sheet, 0, edgeSeconds)->SetEase(Ease::IN_QUAD)->OnComplete([this, onEdge] {
    onEdge();
    tween::ScaleX(sheet, 1, 0.2f)->SetEase(Ease::OUT_BACK);
  });
}

void ExploreRewardItem::ShowCard(const ItemConfig& reward) {
  Flip(SLOW_EDGE_SECONDS, [this, reward] { ShowFace(reward); });
}

void ExploreRewardItem::FoldCard() {
  Flip(SLOW_EDGE_SECONDS, [this] { ShowBack(); });
}

// ---- The face ----

Sprite* ExploreRewardItem::GetPicture(const ItemConfig& reward) const {
  switch (reward.type) {
    case ItemTypeEnum::COIN:
      return coinSprite;
    case ItemTypeEnum::DIAMOND:
      return diamondSprite;
    case ItemTypeEnum::CAR_MODEL:
    case ItemTypeEnum::RACING_CAR_PART:
      return TextureMgr::instance->GetItemSprite(reward);
    case ItemTypeEnum::EXPLORE_BOMB:
      return boomSprite;
    default:
      LogError("没有预设该奖励，请检查代码{0}", JsonUtil::ToString(reward));
      return nullptr;
  }
}

void ExploreRewardItem::ShowFace(const ItemConfig& reward) {
  const bool isBomb = reward.type == ItemTypeEnum::EXPLORE_BOMB;
  Sprite* picture = GetPicture(reward);
  look->SetSprite(rewardSprite);
  rewardPart->SetActive(true);
  rewardImg->GetObject().SetActive(true);
  rewardImg->SetSprite(picture);
  rewardNumber->GetObject().SetActive(picture && !isBomb);
  const int digits =
      reward.type == ItemTypeEnum::COIN ? ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT : 0;
  rewardNumber->SetText("x" + reward.number.GetShowString(digits));
  if (isBomb) {
    rewardName->SetKeyWithParam("explore_bomb");
  } else {
    rewardName->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(reward, true));
  }
}

// ---- Moving about ----

void ExploreRewardItem::PlayShuffleCardAnim(Vec2 gatherAt, float targetAngle) {
  Object* card = &GetObject();
  const Vec3 home = card->Position();
  const auto way = tween::MakeSequence(card);
  way->Append(tween::Move(card, gatherAt, 0.2f));
  way->Append(tween::RotateBy(card, targetAngle, 0.2f));
  way->AppendInterval(0.3f);
  way->Append(tween::RotateBy(card, -targetAngle, 0.2f));
  way->Append(tween::Move(card, home, 0.3f));
}

void ExploreRewardItem::DoMoveOut() {
  constexpr float OFF_SCREEN = -7;
  tween::MoveX(&GetObject(), OFF_SCREEN, 0.75f)->SetEase(Ease::OUT_QUAD);
}

void ExploreRewardItem::DoMoveMiddle(bool moveRight) {
  constexpr float HALF_A_ROW = 145;
  if (isShow) return;
  tween::LocalMoveBy(&GetObject(), {moveRight ? HALF_A_ROW : -HALF_A_ROW, 0, 0}, 1)->SetEase(Ease::OUT_QUAD);
}

}  // namespace Tamber

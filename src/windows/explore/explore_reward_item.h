#pragma once

#include "data/records/item_config.h"
#include "engine/drawing/sprite.h"
#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {
class ExploreWindow;

// A card of an exploration, a postcard that lies on its face. It turns once in each round, either because the
// player has tapped it or to show what he has missed.
class ExploreRewardItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  static constexpr float SHUFFLE_SECONDS = 1.2f;

  Ref<Object> sheet;  // what turns; the card itself moves about
  Ref<Image> look;
  Ref<Object> rewardPart;
  Ref<Image> rewardImg;
  Ref<LocalizationText> rewardName;
  Ref<Label> rewardNumber;
  Ref<Image> cardLight;
  Ref<Particles> bomb;
  Sprite* backSprite = nullptr;
  Sprite* rewardSprite = nullptr;
  Sprite* burntSprite = nullptr;
  Sprite* boomSprite = nullptr;
  Sprite* coinSprite = nullptr;
  Sprite* diamondSprite = nullptr;
  COMPONENT(ExploreRewardItem, Component, sheet, look, rewardPart, rewardImg, rewardName, rewardNumber,
            cardLight, bomb, backSprite, rewardSprite, burntSprite, boomSprite, coinSprite, diamondSprite)
  METHODS(ExploreRewardItem, OnClick)

  void SetCardIndex(int index) { cardIndex = index; }
  void ShowBack();
  void ResetPosition();
  void OnClick();
  void ShowCard(const ItemConfig& reward);  // what the player didn't get
  void FoldCard();
  // To that place in the world and back, tilted by so many degrees between the others.
  void PlayShuffleCardAnim(Vec2 gatherAt, float targetAngle);
  void DoMoveOut();
  void DoMoveMiddle(bool moveRight);  // to the middle of its row

  void OnStart() override;

 private:
  Routine Turn(ItemConfig reward);
  Routine Explode();
  void Flip(float edgeSeconds, std::function<void()> onEdge);
  Sprite* GetPicture(const ItemConfig& reward) const;
  void ShowFace(const ItemConfig& reward);
  void CardLight();

  Ref<ExploreWindow> parent;
  Vec3 originPosition;
  int cardIndex = 0;
  bool isShow = false;
};

}  // namespace Tamber

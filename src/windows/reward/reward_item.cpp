#include "windows/reward/reward_item.h"

#include "engine/ui/canvas.h"
#include "engine/ui/ui_tweens.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber::inline Scene::inline Window::inline Explore {

void RewardItem::PostInit() {
  progressBar->Hide();
  tagImage->SetActive(false);
  numText->SetText("x" + config.number.GetShowString(config.type == ItemTypeEnum::COIN ? 3 : 0));
  nameText->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(config, true));
  if (config.type == ItemTypeEnum::COIN) {
    iconImage->SetSprite(coinSprite);
  } else if (config.type == ItemTypeEnum::DIAMOND) {
    iconImage->SetSprite(diamondSprite);
  } else {
    iconImage->SetSprite(TextureMgr::instance->GetItemSprite(config));
  }
}

void RewardItem::ShowAni(Action action) {
  if (showState != RewardShowStateEnum::PREPARE) {
    if (action) action();
    return;
  }
  showState = RewardShowStateEnum::SHOWING;
  constexpr float LAND_SECONDS = 0.33f, SHINE_DELAY = 0.31f, RING_SECONDS = 0.45f;
  GetObject().SetLocalScale({2, 2, 1});
  tween::Scale(&GetObject(), 1, LAND_SECONDS)->SetEase(Ease::IN_QUAD);
  auto* group = Get<CanvasGroup>();
  group->alpha = 0;
  tween::Fade(group, 1, LAND_SECONDS)->SetEase(Ease::IN_QUAD);

  shineBgImage->SetAlpha(0);
  const auto flash = tween::MakeSequence(shineBgImage);
  flash->Insert(SHINE_DELAY, tween::Fade(shineBgImage.Get(), 0.5f, 0.12f)->SetEase(Ease::OUT_CUBIC));
  flash->Append(tween::Fade(shineBgImage.Get(), 0, 0.13f)->SetEase(Ease::IN_OUT_CUBIC));

  CallLater(SHINE_DELAY, [this, action = std::move(action)] {
    Object& ring = shineRangeImage->GetObject();
    ring.SetActive(true);
    ring.SetLocalScale({1, 1, 1});
    shineRangeImage->SetAlpha(1);
    tween::Scale(&ring, 1.5f, RING_SECONDS)->SetEase(Ease::OUT_CIRC);
    tween::Fade(shineRangeImage.Get(), 0, RING_SECONDS)->SetEase(Ease::OUT_CIRC)->OnComplete([this, action] {
      TryDoExtraAni(action);
    });
  });
}

}  // namespace Tamber::inline Scene::inline Window::inline Explore

#include "windows/reward/tile_landing.h"

#include "engine/ui/ui_tweens.h"

namespace Tamber {

void LandTile(CanvasGroup& tile, Image& flash, Image& ring, std::function<void()> complete) {
  constexpr float LAND_SECONDS = 0.33f, SHINE_DELAY = 0.31f, RING_SECONDS = 0.45f;
  Object& object = tile.GetObject();
  object.SetLocalScale({2, 2, 1});
  tween::Scale(&object, 1, LAND_SECONDS)->SetEase(Ease::IN_QUAD);
  tile.alpha = 0;
  tween::Fade(&tile, 1, LAND_SECONDS)->SetEase(Ease::IN_QUAD);

  flash.SetAlpha(0);
  const auto lightning = tween::MakeSequence(&flash);
  lightning->Insert(SHINE_DELAY, tween::Fade(&flash, 0.5f, 0.12f)->SetEase(Ease::OUT_CUBIC));
  lightning->Append(tween::Fade(&flash, 0, 0.13f)->SetEase(Ease::IN_OUT_CUBIC));

  tile.CallLater(SHINE_DELAY, [&ring, complete = std::move(complete)] {
    ring.GetObject().SetActive(true);
    ring.GetObject().SetLocalScale({1, 1, 1});
    ring.SetAlpha(1);
    tween::Scale(&ring.GetObject(), 1.5f, RING_SECONDS)->SetEase(Ease::OUT_CIRC);
    tween::Fade(&ring, 0, RING_SECONDS)->SetEase(Ease::OUT_CIRC)->OnComplete(complete);
  });
}

}  // namespace Tamber

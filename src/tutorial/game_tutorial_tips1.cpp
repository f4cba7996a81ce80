#include "tutorial/game_tutorial_tips1.h"

#include <algorithm>

#include "engine/time/tween_functions.h"
#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"

namespace Tamber {

void GameTutorialTips1::Show(Spot at, const std::string& text, bool isShowClickToNext) {
  AppearSoon(std::move(at), isShowClickToNext, [=, this] { tipsLocalText->SetKeyAsText(text); });
}

void GameTutorialTips1::ShowLocal(Spot at, const std::string& key, bool isShowClickToNext,
                                  const std::vector<std::string>& paramList) {
  AppearSoon(std::move(at), isShowClickToNext,
             [=, this] { tipsLocalText->SetKeyWithNonLocalizationParam(key, paramList); });
}

void GameTutorialTips1::AppearSoon(Spot at, bool isShowClickToNext, std::function<void()> write) {
  constexpr double SOON = 0.1;
  Hide();
  appearance = CallLater(SOON, [=, this] {
    place = at;
    GetObject().SetActive(true);
    write();
    SetArrow(isShowClickToNext);
    Place();
    GetObject().SetLocalScale({0.6f, 0.6f, 1});
    tween::Scale(&GetObject(), 1, 0.25f)->SetEase(Ease::OUT_BACK);
  });
}

void GameTutorialTips1::Hide() {
  appearance.Stop();
  SetArrow(false);
  tween::Kill(&GetObject());
  GetObject().SetActive(false);
}

void GameTutorialTips1::SetArrow(bool isShown) {
  constexpr float WAY = 12, SECONDS = 0.5f;
  if (bounce) bounce->Kill();
  for (Object* part : {arrowTransform.Get(), arrowLine.Get()}) part->SetActive(isShown);
  if (!isShown) return;
  arrowTransform->SetLocalPosition({});
  bounce = tween::LocalMoveY(arrowTransform, WAY, SECONDS)->SetLoops(-1, true);
}

void GameTutorialTips1::Place() {
  constexpr float RIM = 0.2f;
  const Canvas* canvas = GetObject().GetAbove<Canvas>();
  if (!canvas) return;
  const Vec2 middle = canvas->GetObject().Position();
  const Vec2 room = (canvas->GetObject().GetRect()->GetSize() - GetObject().GetRect()->GetSize()) *
                    (0.5f / PIXELS_PER_UNIT);
  const auto keep = [](float wanted, float centre, float reach) {
    const float most = std::max(0.0f, reach - RIM);
    return std::clamp(wanted, centre - most, centre + most);
  };
  const Vec2 wanted = place();
  GetObject().SetPosition({keep(wanted.x, middle.x, room.x), keep(wanted.y, middle.y, room.y)});
}

}  // namespace Tamber

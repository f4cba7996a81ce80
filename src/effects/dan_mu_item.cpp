/*
 * Places a text just beyond the right edge of the view, moves it out past the left edge at a
 * random pace and gives it back to the pool.
 */
#include "effects/dan_mu_item.h"

#include "data/constants/camera_module_config.h"
#include "engine/drawing/camera.h"
#include "engine/time/tween_functions.h"
#include "framework/random_util.h"

namespace Tamber {

void DanMuItem::Play(int playIndex, float startPosY, const std::string& text,
                     std::function<void(int)> complete) {
  constexpr int QUICKEST = 6, SLOWEST = 9;  // seconds
  content->text = text;
  const TextStyle style{.fontSize = content->fontSize, .isBold = content->isBold};
  // Half the width in world units: added at the start and taken off at the end, it keeps the whole
  // text out of view at both.
  const float half = MeasureText(text, style).x / PIXELS_PER_UNIT / 2;
  const Camera* camera = Camera::Of(GetObject());
  constexpr float WIDTH = CameraModuleConfig::SCREEN_WIDTH, HEIGHT = CameraModuleConfig::SCREEN_HEIGHT;
  // Without a camera, a screen-sized box around the origin serves as the view.
  const Box view = camera ? camera->GetView() : Box{-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT};
  GetObject().SetPosition({view.x + view.width + half, startPosY});
  tween::MoveX(&GetObject(), view.x - half,
               static_cast<float>(RandomUtil::RandomExclude(QUICKEST, SLOWEST + 1)))
      ->SetDelay(static_cast<float>(playIndex))
      ->OnComplete([this, playIndex, complete = std::move(complete)] {
        if (complete) complete(playIndex);
        Free();
      });
}

}  // namespace Tamber

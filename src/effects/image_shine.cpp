/*
 * Lends the image a shine material, sweeps one of its parameters from 0 to 1.2, and then gives the
 * former material back.
 */
#include "effects/image_shine.h"

#include "data/constants/res_template_path_config.h"
#include "engine/time/tween_functions.h"

namespace Tamber {

void ImageShine::Play(float dur, float delay, std::function<void()> com) {
  constexpr float PASSED = 1.2f;
  // Must come before the material is read below: completing the old sweep puts the original back,
  // or else the shine itself would be saved as the original.
  StopAni();
  targetImage = Get<Image>();
  if (!mat) mat = Material::Load(ResMaterialPathConfig::CHAIR_FLASH_LIGHT);
  if (!targetImage || !mat) return;
  spriteOriginMat = targetImage->GetMaterial();
  targetImage->SetMaterial(mat);
  mat->SetFloat("_Duration", 1);
  mat->SetFloat("_PassTime", 0);
  aniTweener =
      tween::Number(this, 0, PASSED, dur, [this](float passTime) { mat->SetFloat("_PassTime", passTime); })
          ->SetEase(Ease::LINEAR)
          ->SetDelay(delay)
          ->OnComplete([this, com = std::move(com)] {
            PutBack();
            if (com) com();
          });
}

void ImageShine::StopAni() {
  // The handle is emptied first, so a completion callback that calls Play or StopAni doesn't
  // complete the same tween again.
  if (const TweenHandle running = std::exchange(aniTweener, nullptr)) running->Complete();
}

void ImageShine::PutBack() {
  // A material that someone else has set meanwhile is left alone.
  if (targetImage && targetImage->GetMaterial() == mat) targetImage->SetMaterial(spriteOriginMat);
}

}  // namespace Tamber

#pragma once

#include <functional>

#include "engine/drawing/material.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// A band of light passes over the image beside it.
class ImageShine : public Component {
 public:
  COMPONENT(ImageShine, Component)

  // A second call ends the sweep before it, with its completion.
  void Play(float dur, float delay, std::function<void()> com = {});
  void StopAni();

  void OnDestroy() override { PutBack(); }

 private:
  void PutBack();

  Ref<Image> targetImage;
  std::shared_ptr<Material> mat, spriteOriginMat;
  TweenHandle aniTweener;
};

}  // namespace Tamber

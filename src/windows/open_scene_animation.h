#pragma once

#include <functional>
#include <string>

#include "engine/time/routine.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/window_base.h"

namespace Tamber {

// The opening story of a new player: a page of pictures with a few words, then what may come of them, and at
// last the showroom behind it all, which waits in silence. It takes 18 seconds, and can't be skipped.
class OpenSceneAnimation : public WindowBase, public Takes<std::function<void()>> {
 public:
  Ref<CanvasGroup> part1;
  Ref<CanvasGroup> text1, text2, face;
  Ref<CanvasGroup> text3, text5;
  Ref<Label> text6;
  Ref<CanvasGroup> text7, hungry, text8, text9;
  Ref<CanvasGroup> part2, part2Text1;
  Ref<Image> mask;  // under both pages
  std::string text6String = "......";
  float duration = 1;         // between most steps
  float textDuration = 0.2f;  // for each letter of text6String
  COMPONENT(OpenSceneAnimation, WindowBase, part1, text1, text2, face, text3, text5, text6, text7, hungry,
            text8, text9, part2, part2Text1, mask, text6String, duration, textDuration)

  // What the end of the story leads to.
  void Init(std::function<void()> complete) override { completeAction = std::move(complete); }

  void OnStart() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  Routine Tell();
  void FadeAni(CanvasGroup& group, float alpha, float seconds);
  Routine Type();

  std::function<void()> completeAction;
};

}  // namespace Tamber

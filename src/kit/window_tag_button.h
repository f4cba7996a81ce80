#pragma once

#include "engine/drawing/sprite.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A tab, with one look while it is open and another one for the rest.
class WindowTagButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Button> btn;
  Ref<Label> btnText;
  Ref<Image> btnBgImg;
  int selectFontSize = 0, unselectFontSize = 0;  // 0 leaves it as it is
  Color selectTextColor, unselectTextColor;
  float selectOutline = 0;  // of the text; the other look has none
  Sprite* selectBgSprite = nullptr;
  Sprite* unselectBgSprite = nullptr;
  COMPONENT(WindowTagButton, Component, btn, btnText, btnBgImg, selectFontSize, unselectFontSize,
            selectTextColor, unselectTextColor, selectOutline, selectBgSprite, unselectBgSprite)

  void SetSelectView(bool select);
};

}  // namespace Tamber

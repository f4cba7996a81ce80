/*
 * Switches a tab between its two looks; where the wanted look has no sprite, the background image
 * is disabled.
 */
#include "kit/window_tag_button.h"

namespace Tamber {

void WindowTagButton::SetSelectView(bool select) {
  const int fontSize = select ? selectFontSize : unselectFontSize;
  if (fontSize != 0) btnText->fontSize = static_cast<float>(fontSize);
  btnText->color = select ? selectTextColor : unselectTextColor;
  btnText->outline = select ? selectOutline : 0;
  btnBgImg->SetSprite(select ? selectBgSprite : unselectBgSprite);
  btnBgImg->SetEnabled(btnBgImg->GetSprite());
}

}  // namespace Tamber

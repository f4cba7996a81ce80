/*
 * Switches between two full images, one active at a time, and reports a press of the finger in any
 * frame that it handles.
 */
#include "effects/home_ui_dark_mask.h"

#include "engine/input/input.h"

namespace Tamber {

void HomeUIDarkMask::OnCreate() {
  instance = this;
  img->color = imgNoClick->color = darkMaskColor;
  Hide();
}

void HomeUIDarkMask::OnFrame() {
  if (input.pressed) onPress.Invoke();
}

void HomeUIDarkMask::Show(bool transparentMask) {
  // Set at each call, because an earlier transparent show leaves the image clear.
  img->color = transparentMask ? Color{0, 0, 0, 0} : darkMaskColor;
  ShowOnly(*img);
}

void HomeUIDarkMask::ShowImgNoClick() { ShowOnly(*imgNoClick); }

void HomeUIDarkMask::ShowOnly(const Image& image) {
  for (const Ref<Image>& each : {img, imgNoClick}) each->GetObject().SetActive(each == &image);
  GetObject().SetActive(true);
}

}  // namespace Tamber

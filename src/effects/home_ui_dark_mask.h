#pragma once

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Darkens the home screen behind things that are raised to the render layer TOP. It keeps no count: each Show
// is paired with a Hide.
class HomeUIDarkMask : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeUIDarkMask> instance;
  Ref<Image> img;         // takes every touch, so that nothing else begins meanwhile
  Ref<Image> imgNoClick;  // lets touches through to what is raised
  Color darkMaskColor{0, 0, 0, 0.65f};
  COMPONENT(HomeUIDarkMask, Component, img, imgNoClick, darkMaskColor)

  MulticastEvent<> onPress;  // the finger came down while it was dark

  void Show(bool transparentMask);
  void ShowImgNoClick();
  void Hide() { GetObject().SetActive(false); }

  void OnCreate() override;
  void OnFrame() override;

 private:
  void ShowOnly(const Image& image);
};

}  // namespace Tamber

#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Puts a badge in place of the advertisement's icon for players who need not watch any. The badge itself,
// which the pool lends, is one of these without an icon.
class VipAdBtn : public Component {
 public:
  Ref<Object> noAdBtn, adBtn;
  Ref<Image> adImage;
  std::vector<Ref<Object>> hideList, showList;  // seen without the badge, and with it
  COMPONENT(VipAdBtn, Component, noAdBtn, adBtn, adImage, hideList, showList)

  void OnStart() override;

 private:
  void Refresh();
  void OnVipStateChange(bool state);
  void OnVipAniStateChange(bool state);

  Ref<Object> vipObj;
  bool vipAniPlaying = false;
};

}  // namespace Tamber

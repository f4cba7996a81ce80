#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "framework/names.h"

namespace Tamber {

// A row of tabs, of which one is open. Each may have a page that comes and goes with it.
//   <Use template="Prefab/Window/Common/Tabs" pages="coins, diamonds">
//     <Use template="Prefab/Window/Common/Tab" caption="bank_tab_coins"/>...
//   </Use>
class Tabs : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  int open = 0;
  std::vector<Ref<Object>> pages;
  MulticastEvent<int> onValueChanged;
  COMPONENT(Tabs, Component, open, pages, onValueChanged)

  void Open(int index);  // tells the listeners when it changes

  void OnCreate() override;

 private:
  void Refresh();
};

}  // namespace Tamber

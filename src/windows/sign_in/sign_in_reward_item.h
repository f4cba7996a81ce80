#pragma once

#include <string>
#include <vector>

#include "data/records/item_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// One of the things in a bag.
class SignInRewardItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> itemImg;
  Ref<Label> number, itemName;
  std::string times = "X";  // before the number
  COMPONENT(SignInRewardItem, Component, itemImg, number, itemName, times)

  void Init(const ItemConfig& config);
  // Makes one like this, which stays hidden itself, for each of them.
  void ShowAll(const std::vector<ItemConfig>& list);
};

}  // namespace Tamber

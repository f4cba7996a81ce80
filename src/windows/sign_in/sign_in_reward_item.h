#pragma once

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
  COMPONENT(SignInRewardItem, Component, itemImg, number, itemName)

  void Init(const ItemConfig& config);
  // Makes one like this, which stays hidden itself, for each of them.
  void ShowAll(const std::vector<ItemConfig>& list);

  // Coins and diamonds need no name, and a single thing no number.
  static void LeaveOutWhatIsSeen(const ItemConfig& config, Label& name, Label& number);
};

}  // namespace Tamber

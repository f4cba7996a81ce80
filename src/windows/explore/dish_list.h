#pragma once

#include <vector>

#include "data/records/item_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "kit/row_list.h"

namespace Tamber {

class DishItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> dishImg;
  Ref<LocalizationText> dishName;
  Ref<Label> dishNumberText;
  COMPONENT(DishItem, Component, dishImg, dishName, dishNumberText)

  void Init(const ItemConfig& reward);
};

// The car models, or the parts, that have been won on the way. A tap hides it again.
class DishList : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<RowList> list;
  COMPONENT(DishList, Component, list)
  METHODS(DishList, ClickToHide)

  void AddItem(const ItemConfig& reward);
  void Show();
  void ClickToHide() { GetObject().SetActive(false); }

 private:
  std::vector<ItemConfig> rewards;
};

}  // namespace Tamber

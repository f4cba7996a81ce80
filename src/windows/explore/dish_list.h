#pragma once

#include <vector>

#include "data/records/item_config.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "framework/localization_text.h"

namespace Tamber {

// The card of a car model, or of a part, and how many of them there are.
class DishItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> dishImg;
  Ref<LocalizationText> dishName;
  Ref<Label> dishNumberText;
  COMPONENT(DishItem, Component, dishImg, dishName, dishNumberText)

  void Init(const ItemConfig& reward);
  void AddNumber(const BigNumber& number);
  int GetDishId() const { return dishId; }

 private:
  int dishId = 0;
  BigNumber dishNumber;
};

// The car models, or the parts, that have been won on the way, in a panel that grows with them. A tap hides it.
class DishList : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> panel;
  Ref<LayoutGroup> content;
  Ref<DishItem> dishItem;
  COMPONENT(DishList, Component, panel, content, dishItem)
  METHODS(DishList, ClickToHide)

  void AddItem(const ItemConfig& reward);
  void Show();
  void ClickToHide() { GetObject().SetActive(false); }

 private:
  std::vector<Ref<DishItem>> items;
};

}  // namespace Tamber

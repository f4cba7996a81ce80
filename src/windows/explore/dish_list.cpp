#include "windows/explore/dish_list.h"

#include <algorithm>

#include "engine/objects/template.h"
#include "engine/time/tween_functions.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void DishItem::Init(const ItemConfig& reward) {
  dishId = reward.id;
  dishImg->SetSprite(TextureMgr::instance->GetItemSprite(reward));
  dishName->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(reward, true));
  AddNumber(reward.number);
}

void DishItem::AddNumber(const BigNumber& number) {
  dishNumber = dishNumber + number;
  dishNumberText->SetText("x" + dishNumber.GetShowString(0));
}

void DishList::AddItem(const ItemConfig& reward) {
  const auto known =
      std::ranges::find(items, reward.id, [](const Ref<DishItem>& item) { return item->GetDishId(); });
  if (known != items.end()) return (*known)->AddNumber(reward.number);
  Object* card = InstantiateLike(&dishItem->GetObject(), &content->GetObject());
  card->SetActive(true);
  items.emplace_back(card->Get<DishItem>());
  items.back()->Init(reward);
}

void DishList::Show() {
  constexpr float RIM = 190, SECONDS = 0.2f;
  GetObject().SetActive(true);
  content->Rebuild();
  panel->GetRect()->SetHeight(content->GetObject().GetRect()->GetSize().y + RIM);
  panel->SetLocalScale({0.8f, 0.8f, 1});
  tween::Scale(panel, 1, SECONDS)->SetEase(Ease::OUT_BACK);
}

}  // namespace Tamber

#include "windows/explore/dish_list.h"

#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void DishItem::Init(const ItemConfig& reward) {
  dishImg->SetSprite(TextureMgr::instance->GetItemSprite(reward));
  dishName->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(reward, true));
  dishNumberText->SetText("x" + reward.number.GetShowString(0));
}

void DishList::AddItem(const ItemConfig& reward) {
  ItemConfigExtensions::AddAndMergeSameItemNumber(rewards, reward);
}

void DishList::Show() {
  GetObject().SetActive(true);
  list->Show(rewards, &DishItem::Init);
}

}  // namespace Tamber

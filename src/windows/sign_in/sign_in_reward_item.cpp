#include "windows/sign_in/sign_in_reward_item.h"

#include "engine/objects/template.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void SignInRewardItem::Init(const ItemConfig& config) {
  itemImg->SetSprite(TextureMgr::instance->GetItemSprite(config));
  number->SetText(times + config.number.GetShowString(0));
  itemName->SetText(ItemSvr::INSTANCE->GetItemName(config, true));
}

void SignInRewardItem::ShowAll(const std::vector<ItemConfig>& list) {
  for (const ItemConfig& config : list) {
    Object* made = InstantiateLike(&GetObject(), GetObject().GetParent());
    made->SetActive(true);
    made->Get<SignInRewardItem>()->Init(config);
  }
}

}  // namespace Tamber

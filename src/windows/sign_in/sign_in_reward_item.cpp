#include "windows/sign_in/sign_in_reward_item.h"

#include "engine/objects/template.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void SignInRewardItem::Init(const ItemConfig& config) {
  itemImg->SetSprite(TextureMgr::instance->GetItemSprite(config));
  number->SetText("X" + config.number.GetShowString(0));
  itemName->SetText(ItemSvr::INSTANCE->GetItemName(config, true));
  LeaveOutWhatIsSeen(config, *itemName, *number);
}

void SignInRewardItem::LeaveOutWhatIsSeen(const ItemConfig& config, Label& name, Label& number) {
  const bool isMoney = config.type == ItemTypeEnum::COIN || config.type == ItemTypeEnum::DIAMOND;
  name.GetObject().SetActive(!isMoney);
  number.GetObject().SetActive(isMoney || config.number > 1);
}

void SignInRewardItem::ShowAll(const std::vector<ItemConfig>& list) {
  for (const ItemConfig& config : list) {
    Object* made = InstantiateLike(&GetObject(), GetObject().GetParent());
    made->SetActive(true);
    made->Get<SignInRewardItem>()->Init(config);
  }
}

}  // namespace Tamber

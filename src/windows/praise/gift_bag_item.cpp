#include "windows/praise/gift_bag_item.h"

#include <algorithm>

#include "data/constants/application_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/image_util.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void GiftBagItem::OnCreate() { iconRoom = iconImage->GetObject().GetRect()->GetSize(); }

void GiftBagItem::SetAsPraiseAward(int boxTime) {
  constexpr int LARGEST_PILE = 3;
  boxOpenTime = std::min(boxTime, LARGEST_PILE);
}

void GiftBagItem::PostInit() {
  progressBar->Hide();
  tagImage->SetActive(false);
  numText->SetText("x" + config.number.GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
  nameText->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(config, true));
  iconImage->GetObject().GetRect()->SetSize(iconRoom);
  ImageUtil::ImageSizeFit(iconImage, FindIcon());
}

Sprite* GiftBagItem::FindIcon() const {
  if (boxOpenTime != ANY_PILE && config.type == ItemTypeEnum::DIAMOND) {
    return TextureMgr::instance->GetDiamondSprite(boxOpenTime);
  }
  if (boxOpenTime != ANY_PILE && config.type == ItemTypeEnum::COIN) {
    return TextureMgr::instance->GetCoinSprite(2 * boxOpenTime);
  }
  return TextureMgr::instance->GetItemSprite(config);
}

void GiftBagItem::Appear(Action there) {
  constexpr float SECONDS = 0.5f;
  Object& tile = GetObject();
  const Vec3 place = tile.Position();
  tile.SetPosition(box->Position());
  tween::Scale(&tile, 1, SECONDS);
  tween::Jump(&tile, place, 1, 1, SECONDS)->OnComplete(std::move(there));
}

}  // namespace Tamber

#include "windows/reward/reward_item.h"

#include "data/constants/application_module_config.h"
#include "engine/objects/object.h"
#include "engine/ui/canvas.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"
#include "windows/reward/tile_landing.h"

namespace Tamber {

void RewardItem::PostInit() {
  progressBar->Hide();
  tagImage->SetActive(false);
  const int digits =
      config.type == ItemTypeEnum::COIN ? ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT : 0;
  numText->SetText("x" + config.number.GetShowString(digits));
  nameText->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(config, true));
  if (config.type == ItemTypeEnum::COIN) {
    iconImage->SetSprite(coinSprite);
  } else if (config.type == ItemTypeEnum::DIAMOND) {
    iconImage->SetSprite(diamondSprite);
  } else {
    iconImage->SetSprite(TextureMgr::instance->GetItemSprite(config));
  }
}

void RewardItem::Appear(Action there) {
  LandTile(*Get<CanvasGroup>(), *shineBgImage, *shineRangeImage, std::move(there));
}

}  // namespace Tamber

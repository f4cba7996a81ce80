#include "scene/unlock/store_scene_unlock_content_item.h"

#include "data/enums/function_type_enum.h"
#include "data/tables/guest_config.h"
#include "engine/objects/template.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void StoreSceneUnlockContentItem::ShowPicture(const std::string& nameKey, Sprite* picture) {
  functionLayout->SetActive(true);
  guestLayout->SetActive(false);
  contentText->SetKeyWithParam(nameKey);
  contentImage->SetSprite(picture);
}

void StoreSceneUnlockContentItem::InitAsCarItem(const BaseCarConfig& config) {
  ShowPicture(config.GetNameText(), TextureMgr::instance->GetCarSprite(config.id, 1));
}

void StoreSceneUnlockContentItem::InitAsFunctionItem(ItemTypeEnum itemTypeEnum, int itemId) {
  ShowPicture(FunctionTypeHelper::GetFunctionNameKey(itemId),
              TextureMgr::instance->GetItemSprite(itemTypeEnum, itemId, -1));
}

void StoreSceneUnlockContentItem::InitAsGuestItem(const std::vector<GuestInfoConfig>& guests) {
  ClearLayout();
  functionLayout->SetActive(false);
  guestLayout->SetActive(true);
  contentText->SetKeyWithParam("store_scene_unlock_guest");
  for (const GuestInfoConfig& guest : guests) {
    Object* copy =
        copies.empty() ? &guestItem->GetObject() : InstantiateLike(&guestItem->GetObject(), guestLayout);
    copies.emplace_back(copy);
    copy->Get<Image>()->SetSprite(TextureMgr::instance->GetItemSprite(ItemTypeEnum::GUEST, guest.id, -1));
  }
}

void StoreSceneUnlockContentItem::ClearLayout() {
  for (Object* copy : copies) {
    if (copy && copy != &guestItem->GetObject()) copy->Destroy();
  }
  copies.clear();
}

void StoreSceneUnlockContentItem::Remove() {
  ClearLayout();
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber

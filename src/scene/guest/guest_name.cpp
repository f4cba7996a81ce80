#include "scene/guest/guest_name.h"

#include "data/tables/guest_config.h"
#include "framework/localization_mgr.h"
#include "framework/sorting_layer_enum.h"
#include "scene/guest/guest.h"
#include "shell/object_mgr.h"

namespace Tamber::inline Scene {

void GuestName::Init(Guest& visitor) {
  GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  const GuestInfoConfig* character = GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(visitor.data->roleId);
  nameText->text = character ? LocalizationMgr::INSTANCE->GetLocalizationText(character->GetNameText()) : "";
  GetObject().SetParent(visitor.personUI);
  GetObject().SetLocalPosition({});
  GetObject().SetLocalScale({1, 1, 1});
  SetOrderLayer(visitor);
}

void GuestName::SetOrderLayer(const Guest& visitor) { nameText->sortingOrder = visitor.GetLayerOrder() + 1; }

void GuestName::Remove() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber::inline Scene

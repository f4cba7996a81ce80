#include "scene/guest/guest_name.h"

#include <algorithm>

#include "data/tables/guest_config.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "framework/localization_mgr.h"
#include "framework/sorting_layer_enum.h"
#include "scene/free_width.h"
#include "scene/guest/guest.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestName::Init(Guest& visitor) {
  if (GetObject().GetLayer() != LayerEnum::STORE_SCENE) LogError("客人名字的层级不对");
  GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  const GuestInfoConfig* character = GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(visitor.data->roleId);
  nameText->text = character ? LocalizationMgr::INSTANCE->GetLocalizationText(character->GetNameText()) : "";
  const TextStyle style{.fontSize = nameText->fontSize, .isBold = nameText->isBold};
  halfWidth = MeasureText(nameText->text, style).x / 2 / PIXELS_PER_UNIT;
  room = nameText->GetObject().Get<OverHead>();
  room->size.x = 2 * halfWidth;
  room->isSeen = false;
  nameText->color.a = 0;
  crowdedUntil = staysUntil = 0;
  GetObject().SetParent(visitor.personUI);
  GetObject().SetLocalPosition({});
  GetObject().SetLocalScale({1, 1, 1});
  SetOrderLayer(visitor);
  StayInSight();
}

void GuestName::SetOrderLayer(const Guest& visitor) { nameText->sortingOrder = visitor.GetLayerOrder() + 1; }

// It waits for a calm moment. Once it has come it stays for a while, whoever passes by.
void GuestName::OnFrame() {
  constexpr double CALM = 1.5, STAY = 3.5;
  StayInSight();
  const double now = gameTime.now;
  const bool hasRoom = room->HasRoom();
  if (!hasRoom) crowdedUntil = now + CALM;
  if (room->isSeen) {
    room->isSeen = hasRoom || now < staysUntil;
  } else if (now >= crowdedUntil) {
    room->isSeen = true;
    staysUntil = now + STAY;
  }
  Fade();
}

void GuestName::Fade() {
  constexpr float PART_PER_FRAME = 0.25f, FAINT = 0.02f;
  float& alpha = nameText->color.a;
  alpha += ((room->isSeen ? 1.0f : 0.0f) - alpha) * PART_PER_FRAME;
  nameText->GetObject().SetActive(alpha > FAINT);
}

// A name at the rim of the picture, or behind the home screen's buttons, moves aside, so that it can be read, but leaves
// with its owner.
void GuestName::StayInSight() {
  constexpr float BESIDE_BUTTONS = 0.55f;
  const float owner = GetObject().Position().x;
  const float readable = std::clamp(owner, LEFT_RIM + halfWidth, FREE_RIM - halfWidth);
  const float aside = std::clamp(readable - owner, -halfWidth - BESIDE_BUTTONS, halfWidth);
  Object& text = nameText->GetObject();
  text.SetPosition({owner + aside, text.Position().y});
}

void GuestName::Remove() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber

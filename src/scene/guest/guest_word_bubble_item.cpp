#include "scene/guest/guest_word_bubble_item.h"

#include <algorithm>

#include "data/constants/guest_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/rect.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "framework/sorting_layer_enum.h"
#include "services/car_svr.h"
#include "shell/object_mgr.h"

namespace Tamber::inline Scene {

namespace {

std::string BreakLines(const std::string& text) {
  std::string lines;
  int count = 0;
  for (const char byte : text) {
    const bool isNewCharacter = (byte & 0xC0) != 0x80;  // the others continue one
    if (isNewCharacter && count++ > 0 && (count - 1) % GuestWordModuleConfig::BUBBLE_WORD_COUNT == 0)
      lines += '\n';
    lines += byte;
  }
  return lines;
}

}  // namespace

void GuestWordBubbleItem::Init(int sceneId, const std::string& theWord, bool angry) {
  hadUsed = true;
  word = theWord;
  sceneIdx = sceneId;
  if (word.empty()) return Remove();
  GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  angryPart->SetActive(angry);
  normalPart->SetActive(!angry);
  if (angry) ScaleAni();
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &GuestWordBubbleItem::RefreshUI);
  RefreshUI();
  if (hadUsed) removeCor = CallLater(GuestWordModuleConfig::BUBBLE_KEEP_TIME, [this] { Remove(); });
}

void GuestWordBubbleItem::RefreshUI() {
  std::string text = LocalizationMgr::INSTANCE->GetLocalizationText(word);
  if (text.find("{0}") != std::string::npos) {
    const auto cars = CarSvr::INSTANCE->GetAllUnlockNormalCarDataBySceneId(sceneIdx);
    if (cars.empty()) return Remove();
    const BaseCarConfig* car =
        CarConfigAccessor::INSTANCE->GetCarConfig(RandomUtil::RandomElement(cars)->dishId);
    const std::string name = LocalizationMgr::INSTANCE->GetLocalizationText(car->GetNameText());
    for (std::size_t place = 0; (place = text.find("{0}", place)) != std::string::npos;
         place += name.size()) {
      text.replace(place, 3, name);
    }
  }
  const std::string lines = BreakLines(text);
  wordText->SetText(lines);
  angryWordText->SetText(lines);
}

// Who stands at the rim of the picture can be read as well.
void GuestWordBubbleItem::StayInSight() {
  constexpr float RIM = 372, PIXELS_PER_UNIT = 100;
  const float x = GetObject().Position().x * PIXELS_PER_UNIT;
  for (Object* body : {wordBody.Get(), angryWordBody.Get()}) {
    const float free = std::max(RIM - body->GetRect()->GetSize().x / 2, 0.0f);
    const Vec2 place = body->GetRect()->GetAnchoredPosition();
    const float shift = std::clamp(x, -free, free) - x;
    if (place.x != shift) body->GetRect()->SetAnchoredPosition({shift, place.y});
  }
}

void GuestWordBubbleItem::ScaleAni() {
  scaleTweener =
      tween::Scale(&GetObject(), 1.1f, 1)->SetDelay(0.3f)->SetEase(Ease::IN_OUT_SINE)->SetLoops(-1, true);
}

void GuestWordBubbleItem::Remove() {
  if (!std::exchange(hadUsed, false)) return;
  removeCor.Stop();
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.RemoveListeners(this);
  onBubbleRemove.Invoke();
  onBubbleRemove.RemoveAllListeners();
  if (scaleTweener) scaleTweener->Kill();
  GetObject().SetLocalScale({1, 1, 1});
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber::inline Scene

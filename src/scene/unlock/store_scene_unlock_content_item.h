#pragma once

#include <string>
#include <vector>

#include "data/enums/item_enums.h"
#include "data/tables/car_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {
struct GuestInfoConfig;

// Something that a new showroom brings: a car, a feature, or its guests.
class StoreSceneUnlockContentItem : public Component {
 public:
  static constexpr Vec2 SIZE{132, 136};

  Ref<Object> content;                      // grows with a larger tile, while the card keeps its border
  Ref<Object> functionLayout, guestLayout;  // a picture, or a row of guests
  Ref<Image> contentImage;
  Ref<LocalizationText> contentText;
  Ref<Image> guestItem;  // one guest; the others are made like him
  COMPONENT(StoreSceneUnlockContentItem, Component, content, functionLayout, guestLayout, contentImage,
            contentText, guestItem)

  void InitAsCarItem(const BaseCarConfig& config);
  void InitAsFunctionItem(ItemTypeEnum itemTypeEnum, int itemId);
  void InitAsGuestItem(const std::vector<GuestInfoConfig>& guests);
  void Remove();

 private:
  void ShowPicture(const std::string& nameKey, Sprite* picture);
  void ClearLayout();

  std::vector<Ref<Object>> copies;
};

}  // namespace Tamber

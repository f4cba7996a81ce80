#include "windows/car_model/car_model_upgrade_item.h"

#include <fmt/format.h>
#include "engine/drawing/sprite.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void CarModelUpgradeItem::Init(const CarModelDetailConfig& config, int startNum, int targetNum) {
  if (startNum < 0) LogWarning("error star num");
  currentStarNum = static_cast<std::size_t>(std::max(startNum, 0));
  nameText->SetKeyWithParam(config.GetName());
  dishImg->SetSprite(FindSprite(fmt::format("texture/home/person/car_model/{}", config.id)));
  for (std::size_t i = 0; i < starImgList.size(); ++i)
    starImgList[i]->GetObject().SetActive(i < currentStarNum);
  upgradePriceText->SetText(fmt::format("+{}%", config.GetProfitPercent(std::max(targetNum, 0))));
}

Image* CarModelUpgradeItem::AddStar() {
  if (currentStarNum >= starImgList.size()) return nullptr;
  constexpr float SECONDS = 0.33f, FROM_ABOVE = 2.5f;
  Image* star = starImgList[currentStarNum++];
  star->GetObject().SetActive(true);
  star->SetAlpha(0);
  tween::Fade(star, 1, SECONDS);
  star->GetObject().SetLocalScale({FROM_ABOVE, FROM_ABOVE, 1});
  tween::Scale(&star->GetObject(), 1, SECONDS)->SetEase(Ease::IN_QUAD);
  return star;
}

}  // namespace Tamber

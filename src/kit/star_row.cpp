#include "kit/star_row.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void StarRow::Show(float stars) {
  if (stars > static_cast<float>(lit.size())) LogError("error starImgArr num");
  for (std::size_t i = 0; i < lit.size(); ++i) {
    lit[i]->fillAmount = std::clamp(stars - static_cast<float>(i), 0.0f, 1.0f);
    lit[i]->GetObject().SetActive(lit[i]->fillAmount > 0);
  }
  number = static_cast<std::size_t>(std::max(stars, 0.0f));
}

Image* StarRow::Land() {
  if (number >= lit.size()) return nullptr;
  constexpr float SECONDS = 0.33f, FROM_ABOVE = 2.5f;
  Image* star = lit[number++];
  star->fillAmount = 1;
  star->GetObject().SetActive(true);
  star->SetAlpha(0);
  tween::Fade(star, 1, SECONDS);
  star->GetObject().SetLocalScale({FROM_ABOVE, FROM_ABOVE, 1});
  tween::Scale(&star->GetObject(), 1, SECONDS)->SetEase(Ease::IN_QUAD);
  return star;
}

}  // namespace Tamber

#pragma once

#include "data/tables/racing_config.h"
#include "engine/objects/object.h"
#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/row_list.h"
#include "kit/star_row.h"

namespace Tamber {

// One kind of trophy: what it adds to all prices, and how many are missing for its next level.
class RacingTrophyItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> trophyIcon;
  Ref<Particles> sparkle;
  Ref<LocalizationText> trophyNameText;
  Ref<StarRow> stars;
  Ref<Object> hasNotGetText;
  Ref<LocalizationText> additionProfitText;
  Ref<Object> progressBar;
  Ref<Image> foregroundImage;
  Ref<Label> progressValueText;
  Ref<Object> upgradeTrophyBtn;
  COMPONENT(RacingTrophyItem, Component, trophyIcon, sparkle, trophyNameText, stars, hasNotGetText,
            additionProfitText, progressBar, foregroundImage, progressValueText, upgradeTrophyBtn)
  METHODS(RacingTrophyItem, OnUpgradeTrophyBtnClick)

  void Init(const RacingTrophyConfig* config);

 private:
  void Refresh();
  void RefreshProgress();
  void OnUpgradeTrophyBtnClick();

  const RacingTrophyConfig* trophyConfig = nullptr;
};

// All trophies there are, those with few stars first.
class RacingTrophyWindow : public WindowBase {
 public:
  Ref<LocalizationText> title;
  Ref<RowList> list;
  COMPONENT(RacingTrophyWindow, WindowBase, title, list)

  void OnStart() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
};

}  // namespace Tamber

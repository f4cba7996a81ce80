#pragma once

#include <memory>
#include <vector>

#include "data/records/racing_single_contest_data.h"
#include "data/tables/racing_config.h"
#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// A line of the standings.
class RacingRankItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Label> rankText, racingCostTimeText;
  Ref<LocalizationText> playerNameText;
  Ref<Object> myPlate;  // behind the player's own line
  Color npcTop3Color, npcTextColor, myTextColor;
  COMPONENT(RacingRankItem, Component, rankText, racingCostTimeText, playerNameText, myPlate, npcTop3Color,
            npcTextColor, myTextColor)

  void Init(const RacingPlayerData& player);
};

// A place on the podium.
class RacingRankPlayerItem : public Component {
 public:
  Ref<LocalizationText> playerNameText;
  Ref<Image> playerImg;
  COMPONENT(RacingRankPlayerItem, Component, playerNameText, playerImg)

  void Init(const RacingPlayerData& player);
  void Rejoice();
};

// The end of a race: the podium, the standings, and whether the trophy is won. When it closes, the rewards
// follow, one window after another.
class RacingRankWindow : public WindowBase {
 public:
  Ref<LocalizationText> trophyNameText;
  Ref<Image> notChampionIconImg, getChampionIconImg;
  Ref<Object> windowMaskBtn;  // not there at first, so that nobody misses the podium
  std::vector<Ref<RacingRankItem>> racingRankItemList;
  Ref<RacingRankPlayerItem> top1PlayerItem, top2PlayerItem, top3PlayerItem;
  Ref<Particles> flotageFxLeft, flotageFxRight;
  COMPONENT(RacingRankWindow, WindowBase, trophyNameText, notChampionIconImg, getChampionIconImg,
            windowMaskBtn, racingRankItemList, top1PlayerItem, top2PlayerItem, top3PlayerItem, flotageFxLeft,
            flotageFxRight)
  METHODS(RacingRankWindow, OnWindowMaskBtnClick)

  void Init(const RacingContestConfig& racingContestConfig, const RacingCarConfig& racingCarConfig);
  void OnWindowMaskBtnClick() { Close(); }
  void OnStart() override;

 protected:
  void Close() override;
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::FADE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::FADE; }

 private:
  using Players = std::vector<std::shared_ptr<RacingPlayerData>>;
  void ShowStandings(const Players& players);
  void ShowPodium(const Players& players);
  void OnWindowClose();

  const RacingCarConfig* carConfig = nullptr;
};

}  // namespace Tamber

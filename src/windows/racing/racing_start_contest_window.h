#pragma once

#include <vector>

#include "data/records/racing_total_data.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/count_down_text.h"
#include "kit/reward_ad_button.h"
#include "kit/star_row.h"

namespace Tamber {

// The race on offer, and the car to run it with. A new race is looked for before the player's eyes; meanwhile
// neither the start nor another search can be tapped.
class RacingStartContestWindow : public WindowBase {
 public:
  Ref<LocalizationText> trophyNameText, roadTypeText, curCarNameText, curCarPreferRoadTypeTitle;
  Ref<Image> mapImg, crownImg, trophyImg, curCarImg;
  Ref<Image> roadSignImg, curCarRoadSignImg;
  Ref<Object> curCarIsQuickest;
  Ref<StarRow> stars;
  Ref<Object> curCarRepairingView, searchingContestView, searchContestCompleteView;
  Ref<CountDownText> curCarRepairTipsText;
  Ref<Object> leftSelectCarBtn, rightSelectCarBtn, startContestBtn;
  Ref<RewardAdButton> adRefreshContestBtn, adRepairCarBtn;
  Ref<CanvasGroup> buttons;
  COMPONENT(RacingStartContestWindow, WindowBase, trophyNameText, roadTypeText, curCarNameText,
            curCarPreferRoadTypeTitle, mapImg, crownImg, trophyImg, curCarImg, roadSignImg, curCarRoadSignImg,
            curCarIsQuickest, stars, curCarRepairingView, searchingContestView, searchContestCompleteView,
            curCarRepairTipsText, leftSelectCarBtn, rightSelectCarBtn, startContestBtn, adRefreshContestBtn,
            adRepairCarBtn, buttons)
  METHODS(RacingStartContestWindow, OnCarSelectLeftBtnClick, OnCarSelectRightBtnClick, OnStartContestBtnClick,
          RefreshContestByAd, RepairCarByAd)

  void OnStart() override;
  void OnStartContestBtnClick() { StartContest(false); }

 private:
  void Init();
  void InitUnlockCarIdList();
  int GetCarIdByIndex(int index) const;
  void RefreshSelectCarView(int carId);
  void RefreshContestInfoView(int contestId);
  void ShowWhetherCarIsQuickest();
  void BeckonWithQuickestCar();
  void PlaySearchContestAnim();
  void ShowSearching(bool isSearching);
  void StartContest(bool byWatchAd);

  void OnCarSelectLeftBtnClick();
  void OnCarSelectRightBtnClick();
  void RefreshContestByAd();  // the advertisement was watched
  void RepairCarByAd();
  void OnRacingCarStateChange(int racingCarId, RacingCarStateEnum state);

  int currentContestId = 0;
  int curSelectCarIndex = 0;
  bool hasReportAdRefreshContestBtnShowEvent = false, hasReportAdRepairCarBtnShowEvent = false;
  std::shared_ptr<RacingCarData> curSelectRacingCarData;
  std::vector<int> unlockCarIdList;  // the last one used comes first
  std::shared_ptr<Sequence> searchContestAnimSequence;
  RoutineHandle beckoning;
};

}  // namespace Tamber

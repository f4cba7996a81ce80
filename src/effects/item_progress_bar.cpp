/*
 * Fills a progress bar one piece at a time and carries on into the next level when one is full.
 * Init checks the input, shows the starting state and hands over to the Fill routine, which raises
 * onProgressFull at each level gained and onProgressEnd once at the end.
 */
#include "effects/item_progress_bar.h"

#include <fmt/format.h>

#include "data/lookup.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "framework/localization_mgr.h"

namespace Tamber {

void ItemProgressBar::Init(int curStep, int curNum, std::vector<int> stepConfigList, int getNum, float time,
                           std::function<void()> complete) {
  // An earlier fill would otherwise go on writing to the same text and image.
  aniCor.Stop();
  const int* need = EntryAt(stepConfigList, curStep);
  if (!need || getNum <= 0) {
    LogError("ShowItemProgressBarAnimFail，Check Code.");
    onProgressEnd.Invoke(-1);
    if (complete) complete();
    return Hide();
  }
  Show(curNum, *need);
  // The time is shared out evenly: 1 second for 4 pieces gives 0.25 each.
  const float pieceAniTime = std::max(time, minAniTime) / static_cast<float>(getNum);
  aniCor = StartRoutine(
      Fill(curStep, curNum, std::move(stepConfigList), getNum, pieceAniTime, std::move(complete)));
}

void ItemProgressBar::Hide() { GetObject().SetActive(false); }

void ItemProgressBar::Show(int number, int need) {
  progressValueText->text = fmt::format("{0} / {1}", number, need);
  tween::Kill(foregroundImage);
  foregroundImage->fillAmount = static_cast<float>(number) / static_cast<float>(std::max(need, 1));
}

Routine ItemProgressBar::Fill(int curStep, int curNum, std::vector<int> stepConfigList, int getNum,
                              float pieceAniTime, std::function<void()> complete) {
  // Points into the routine's own copy of the list, so it stays valid across the waits.
  const int* need = EntryAt(stepConfigList, curStep);
  while (getNum-- > 0) {
    ++curNum;
    progressValueText->text = fmt::format("{0} / {1}", curNum, *need);
    tween::FillAmount(foregroundImage, static_cast<float>(curNum) / static_cast<float>(std::max(*need, 1)),
                      pieceAniTime);
    co_await Seconds(pieceAniTime);
    if (curNum < *need) continue;
    // With levels of 3 and 5 pieces, 2 pieces added to 2 of the first give 3 / 3, then 0 / 5, then
    // 1 / 5. After the last level the remaining pieces are dropped and the end event gets 0.
    curNum = 0;
    onProgressFull.Invoke(++curStep);
    need = EntryAt(stepConfigList, curStep);
    if (!need) {
      progressValueText->text = LocalizationMgr::INSTANCE->GetLocalizationText("common_level_full");
      break;
    }
    Show(0, *need);
  }
  co_await Seconds(0.05);
  onProgressEnd.Invoke(curNum);
  if (complete) complete();
}

}  // namespace Tamber

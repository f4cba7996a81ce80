#pragma once

#include <functional>
#include <vector>

#include "app/events/event_types.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace Tamber {

// A level's bar that fills piece by piece and goes on in the next level.
class ItemProgressBar : public Component {
 public:
  static constexpr float minAniTime = 0.1f;

  Ref<Label> progressValueText;
  Ref<Image> foregroundImage;
  NumberEvent onProgressFull;  // with the new level
  NumberEvent onProgressEnd;   // with the pieces of the unfinished level; -1 when there was nothing to show
  COMPONENT(ItemProgressBar, Component, progressValueText, foregroundImage)

  // Adds `getNum` pieces to the `curNum` of level `curStep`. The list holds the pieces that fill each level.
  void Init(int curStep, int curNum, std::vector<int> stepConfigList, int getNum, float time,
            std::function<void()> complete = {});
  void DoAni(int curStep, int curNum, std::vector<int> stepConfigList, int getNum,
             std::function<void()> complete = {}) {
    Init(curStep, curNum, std::move(stepConfigList), getNum, 1, std::move(complete));
  }
  void Hide();

 private:
  void Show(int number, int need);
  Routine Fill(int curStep, int curNum, std::vector<int> stepConfigList, int getNum, float pieceAniTime,
               std::function<void()> complete);

  RoutineHandle aniCor;
};

}  // namespace Tamber

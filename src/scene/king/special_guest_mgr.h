#pragma once

#include "data/enums/person_enums.h"
#include "engine/types/instance.h"
#include "scene/king/big_stomach_king.h"

namespace Tamber {

// Lets a rich guest come to the newest showroom: now and then by himself, less and less often in a day, or
// when the player has called for him. There is one at a time.
class SpecialGuestMgr : public Tracked {
 public:
  static constexpr Instance<SpecialGuestMgr> INSTANCE{};

  void Init();  // for each new home screen

  // He has cost that many diamonds, and gives them back when he isn't let in.
  BigStomachKingGenResultEnum GenBigStomachKingBecauseBuy(int diamonds = 0);
  bool CheckHadBigStomachKing(int sceneId) const;  // -1: in any showroom
  void OnBigStomachKingRefused();

  // Nobody comes by himself meanwhile, and the time until the next one stands still.
  void SwitchBigStomachKingCountDown(bool canCountDown) { countDownEnable = canCountDown; }
  void SetAccumulationMsReachForCheat();

  // Nobody comes while all showrooms stand still.
  void SetStomachKingAllotEnable(bool state) { allotEnable = state; }

 private:
  void OnMainRefresh(int ms);
  void CheckIsGenBigStomachKing();
  bool GenBigStomachKing(BigStomachKingAppearReasonEnum reason);
  void OnBigStomachKingLeave();
  void GiveDiamondsBack();
  void LetShowroomGo();

  Ref<BigStomachKing> curBigStomachKing;
  int curSceneId = 0;               // of his showroom
  std::int64_t accumulationMs = 0;  // towards the next one who comes by himself
  bool countDownEnable = true;
  bool allotEnable = true;
};

}  // namespace Tamber

#pragma once

#include <string>

#include "data/enums/racing_enums.h"
#include "data/tables/racing_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

class RacingGameWindow;

// A car in a race: the player's, or that of a rival with a name and a face. Beside each stands the place that it
// holds; the two numbers change the moment that one car passes the other.
class RacingCar : public Component {
 public:
  Ref<Armature> carDb;
  Ref<Armature> groundSmog;  // dust, where there is no asphalt
  Ref<Object> signs;         // all that tells who drives it
  Ref<Object> guestImgBg;
  Ref<Image> guestImg;
  std::string playerSprite;  // the player's face
  Ref<LocalizationText> nameText;
  Ref<Label> rankText;
  Ref<Image> rankBg;
  std::string playerRankBgImg, npcRankBgImg;
  COMPONENT(RacingCar, Component, carDb, groundSmog, signs, guestImgBg, guestImg, playerSprite, nameText,
            rankText, rankBg, playerRankBgImg, npcRankBgImg)

  RacingRoadTypeEnum roadType = RacingRoadTypeEnum::HIGHWAY;

  // A rival at that place of the world; nearer cars hide those behind them.
  void Init(Object* parent, Vec3 position, RacingGameWindow* window, int playerId, RacingRoadTypeEnum road);
  void ChangeCarDb(int carIconId);
  void PlayCarShakeAnim();
  void PlayCarStopAnim();

  // A rival leaves the start line, falls back behind the player, or goes past him, and is gone then.
  void PlayStartAnim();
  void PlayBePastAnim(float seconds);
  void PlayPastAnim(float seconds);

  void ShowRank(int rank, bool isPlayer);
  void RefreshMyRankText();
  void RefreshNpcRankText();
  void MyRankUp() { ShowRank(nowRank - 1, !racingPlayerConfig); }
  void MyRankDown() { ShowRank(nowRank + 1, !racingPlayerConfig); }
  void HideRank();
  void HideRankAndHeadImg();
  void ShowName();
  void HideName();
  void RefreshHeadImg();
  void RefreshPlayerHeadImg();

 private:
  void ChangeNpcPlayerCarDb();
  void PlaceSigns();
  void PlayAnim(const char* name);
  void Cross(float way, float seconds);
  void CountCrossing(bool isPassed);
  void ShowRankBeforeCrossing(bool isPassed);

  const RacingPlayerConfig* racingPlayerConfig = nullptr;  // null for the player
  Ref<RacingGameWindow> racingGameWindow;
  bool hadRefreshRank = false;  // it has passed the player, or he it
  int nowRank = 0;
};

}  // namespace Tamber

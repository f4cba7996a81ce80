#pragma once

#include "data/enums/application_enums.h"
#include "engine/objects/object.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/action_queue.h"
#include "framework/big_number.h"
#include "framework/localization_text.h"
#include "home/hot_sell/fever_party.h"

namespace Tamber {

class HotSellStarItem;

// The bar that stars fill. A full one starts a fever: for half a minute everybody hurries, and the bar counts
// the time and what it earns.
class HotSellMgr : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HotSellMgr> instance;
  Ref<Object> bar;
  Ref<Image> hotSellAroundLight;  // it is full
  Ref<Image> starImage, hotSellFgImage;
  Ref<Particles> starShineParticleSystem;  // another star has come
  Ref<Image> sliderImage;                  // the time that is left
  Ref<FeverParty> party;
  Ref<Object> hotSellCounter;
  Ref<Image> coinImage;
  Ref<LocalizationText> starValueText;
  Ref<Label> hotSellTotalEarnText;
  COMPONENT(HotSellMgr, Component, bar, hotSellAroundLight, starImage, hotSellFgImage,
            starShineParticleSystem, sliderImage, party, hotSellCounter, coinImage, starValueText,
            hotSellTotalEarnText)
  METHODS(HotSellMgr, HotSellCheck)

  void Init();

  // Stars. While they are held back, which may happen more than once, no buyer drops one.
  void HoldBackStars(bool state) { starCreateEnable += state ? -1 : 1; }
  bool CheckCreateStar() const;
  void CreateStarAtPos(Vec2 pos);
  HotSellStarItem* CreateStarForTutorial(Vec2 pos);
  void GetStarSuccess();

  void HotSellCheck();  // starts a fever if the bar is full
  bool IsHotSellComplete() const { return hotSellComplete; }
  void IncreaseHotSellRealEarn(BigNumber amount);

  // In the world of the user interface.
  Vec2 GetStarPos() const { return starImage->GetObject().Position(); }
  Vec2 GetCoinPos() const { return coinImage->GetObject().Position(); }

  void OnCreate() override;

 private:
  void CreateStarRefresh(int ms);
  void RefreshStar();
  void HotSellAroundState(bool on);
  void PointAtFirstFever();
  void OnSceneSwitch(SceneTypeEnum type);

  void PrepareStart();
  void HotSellStart();
  void HotSellEnd();
  void ShowFever();
  void HideFever();

  void PrepareSummary();
  Routine CountEarnings();
  void HotSellCounterEnd();
  void Finish();

  bool starCountDownFinished = false;  // the next buyer drops a star
  int starCreateEnable = 1;
  bool hotSellComplete = true;  // no fever is on, nor its result on screen
  bool counting = false;
  BigNumber counterShow, counterReal;  // of the earnings: on the bar, and all
  RoutineHandle counterCor;
  bool hasTipEnableDoubleEarning = false;  // the secretary has had her say, until the next start of the game
  TweenHandle hotSellBarTween, countDownTweener, lightTweener;
  ActionQueue start, summary;
};

}  // namespace Tamber

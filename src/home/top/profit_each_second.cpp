#include "home/top/profit_each_second.h"

#include "engine/ui/ui_tweens.h"
#include "framework/localization_mgr.h"
#include "framework/num_util.h"
#include "services/store_scene_earning_svr.h"

namespace Tamber {

namespace {

BigNumber GetProfit() { return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning(); }
std::string GetSuffix() { return "/" + LocalizationMgr::INSTANCE->GetMinuteText(); }

}  // namespace

void ProfitEachSecond::Init() {
  StopBgLight();
  lastProfitEachSecond = GetProfit();
  profitEachSecond->SetText(lastProfitEachSecond.GetShowString() + GetSuffix());
  CallEvery(1, 1, [this] { UpdateShowProfit(true); });
}

void ProfitEachSecond::UpdateShowProfit(bool needBgLightAnim) {
  const BigNumber profit = GetProfit();
  if (profit == lastProfitEachSecond) return;
  refreshProfitTextAnim.Stop();
  refreshProfitTextAnim = StartRoutine(NumUtil::RefreshTextAnim(profitEachSecond, lastProfitEachSecond,
                                                                profit, needBgLightAnim ? 4 : 0, true, "",
                                                                GetSuffix(), [this] { StopBgLight(); }));
  ShowChange(profit > lastProfitEachSecond);
  lastProfitEachSecond = profit;
}

void ProfitEachSecond::ShowChange(bool isIncrease) {
  StopBgLight();
  const Color colour = isIncrease ? increaseEffectColor : decreaseEffectColor;
  lightBg->color = colour;
  lightBg->SetAlpha(0);
  const auto blink = tween::MakeSequence(lightBg);
  blink->Append(tween::Fade(lightBg, 1, 0.5f));
  blink->AppendInterval(0.25f);
  blink->Append(tween::Fade(lightBg, 0.2f, 0.5f));
  lightBgAnimSequence = blink->SetLoops(-1);
  arrowIcon->color = colour;
  arrowIcon->GetObject().SetLocalScale(isIncrease ? Vec3{1, 1, 1} : Vec3{-1, -1, -1});
  arrowIcon->GetObject().SetActive(true);
}

void ProfitEachSecond::StopBgLight() {
  if (lightBgAnimSequence) lightBgAnimSequence->Kill();
  lightBg->SetAlpha(0);
  arrowIcon->GetObject().SetActive(false);
}

}  // namespace Tamber

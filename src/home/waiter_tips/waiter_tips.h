#pragma once

#include <functional>
#include <string>

#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "engine/types/global_event.h"
#include "engine/types/multicast_event.h"
#include "framework/localization_text.h"
#include "home/waiter_tips/waiter_head_tips_enum.h"

namespace Tamber {

// A waiter who leans into the picture from the left and has something to say: a hint, or the offer of a
// secretary for an advertisement. No rich guest comes meanwhile, so he goes by himself after a while; a tap, a
// drag of the showrooms or the way to the garage sends him off at once.
class WaiterTips : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<WaiterTips> instance;
  static inline GlobalEvent<MulticastEvent<>> ON_HIDE_TIPS;  // he is out of sight

  Ref<LocalizationText> contentText, contentAdText;
  Ref<Object> tipsGroup;  // his words, which appear when he stands still
  Ref<Object> waiterObj, bg, adBg, adBtn;
  COMPONENT(WaiterTips, Component, contentText, contentAdText, tipsGroup, waiterObj, bg, adBg, adBtn)
  METHODS(WaiterTips, Dismiss, OnAdBtnClick)

  // The message is a text, or with needLocation the key of one. He stands higher by that many units.
  void ShowTips(const std::string& msg, float offsetY, bool needLocation, WaiterHeadTipsEnum type);
  void ShowTipsAd(const std::string& msg, WaiterHeadTipsEnum state, float offsetY, bool needLocation);
  void HideTips();
  bool IsShowing() const { return isShowing; }

  void OnCreate() override;
  void OnFrame() override;

 private:
  void SetText(LocalizationText& text, const std::string& msg, bool needLocation);
  void SlideIn(float offsetY, double seconds);
  void SlideTo(float x, std::function<void()> complete);
  void Dismiss();  // when he stands still
  void OnAdBtnClick();
  void EnableSecretary();

  Vec2 originAnchorPos;
  TweenHandle moveTweener;
  RoutineHandle autoHideCor;
  WaiterHeadTipsEnum tipType{};
  bool isShowing = false;
  bool showFinish = false;  // he stands still
};

}  // namespace Tamber

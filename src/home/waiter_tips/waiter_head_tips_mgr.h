#pragma once

#include <array>
#include <functional>
#include <string>

#include "data/constants/waiter_tips_module_config.h"
#include "engine/objects/component.h"
#include "home/staff_button/staff_upgrade.h"
#include "home/waiter_tips/waiter_head_tips_enum.h"

namespace Tamber {

class Guest;

// Coaches new players: once a minute it looks at what holds the showroom on screen back, and a waiter says
// what would help. When guests leave in a rage it offers the secretary, too.
class WaiterHeadTipsMgr : public Component {
 public:
  inline static Ref<WaiterHeadTipsMgr> instance;
  COMPONENT(WaiterHeadTipsMgr, Component)

  // Calls the action with the coach. False, with a report of who asked, while there is none.
  static bool SafeGetIns(const std::function<void(WaiterHeadTipsMgr&)>& fun, const std::string& fromPos);

  void Init();
  void SetCanShow(bool canShowStatus) { canShowNumVal += canShowStatus ? 1 : -1; }  // each off needs an on
  void OnGuestAngryLeave();
  // Says what would help them, if anything does now.
  void Advise(WaiterHeadTipsEnum type);

  void OnCreate() override { instance = this; }

 private:
  // What can be said about one kind of staff: buy its next level, or lend a hand. With a hint a minute, their five and
  // ten wordings last for ten minutes: to buy is said every other time at most.
  struct Advice {
    WaiterHeadTipsEnum type;
    AttributeUpgradeBtnTypeEnum staff;
    std::array<const char*, 2> keys;
    std::array<float, 2> offsets;
    int index = -1;

    bool CanBuy() const;
  };
  enum Way { BUY, HELP };

  void ListenForTheEnd();
  void Refresh(int ms);
  bool CanShow(const char* fromPos) const;
  void TryShowTips();
  void EndHint(WaiterHeadTipsEnum type, Way way);

  using Place = std::function<Vec2()>;  // in the world of the user interface
  static Place FindButton(WaiterHeadTipsEnum type);
  Place FindWhereToHelp(WaiterHeadTipsEnum type);

  std::array<Advice, 3> advices{{{WaiterHeadTipsEnum::WAITER_LEVEL_UP,
                                  AttributeUpgradeBtnTypeEnum::WAITER,
                                  {"waiter_tips_waiter_level", "waiter_tips_guest_order"},
                                  {0, 0}},
                                 {WaiterHeadTipsEnum::CHEF_LEVEL_UP,
                                  AttributeUpgradeBtnTypeEnum::CHEF,
                                  {"waiter_tips_chef_level", "waiter_tips_chef_speed"},
                                  {0, 0}},
                                 {WaiterHeadTipsEnum::GUEST_LINE_UP_LEVEL_UP,
                                  AttributeUpgradeBtnTypeEnum::GUEST,
                                  {"waiter_tips_guest_level", "waiter_tips_line_up"},
                                  {0, 2}}}};

  // Since the last hint.
  std::int64_t curCdTimeAccumulationMs = WaiterHeadTipsModuleConfig::TIPS_DELAY_TIME_WHEN_OPEN_GAME;
  int canShowNumVal = 1;
  WaiterHeadTipsEnum curHeadTipsType = WaiterHeadTipsEnum::NONE;
  int curIndex = 0;
  Ref<Guest> tutorialGuest;  // who waits to order
  int showSecretaryAdTipsNum = 0;
  int guestAngryLeaveNum = 0;
};

}  // namespace Tamber

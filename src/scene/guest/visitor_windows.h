#pragma once

#include <functional>

#include "data/enums/person_enums.h"
#include "framework/big_number.h"
#include "framework/window_base.h"

namespace Tamber {
struct AdPeopleConfig;

class Guest;
class GuestAdBubble;
class GuestColorEggTalkBubble;

// The windows in which visitors make their offers. Each of them fills in how it is opened; merchants and
// story-tellers only come when there is a window for them. When the player has answered, the window sends the
// guest home with Guest::LeaveAfterVisit.
struct VisitorWindows {
  std::function<void(Guest& guest)> goTestDrive;
  std::function<void(Guest& guest, GuestAdBubble& bubble, const AdPeopleConfig& config)> adPeople;
  std::function<void(Guest& guest, GuestColorEggTalkBubble& bubble)> colorEggTalk;

  // A rich guest asks to come in, and exactly one of the two answers him. Later, what he has paid.
  std::function<WindowBase*(BigStomachKingAppearReasonEnum reason, std::function<void()> agree,
                            std::function<void()> refuse)>
      bigStomachKing;
  std::function<void(const BigNumber& earning, BigStomachKingAppearReasonEnum reason)> bigStomachKingDetail;
};

inline VisitorWindows visitorWindows;

}  // namespace Tamber

#include "scene/entrance/information_desk.h"

#include "app/analysis_mgr.h"
#include "app/game_views.h"
#include "data/constants/guest_module_config.h"
#include "data/tables/ad_config.h"
#include "data/tables/staff_config.h"
#include "framework/random_util.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_word_bubble_item.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "scene/table/table_mgr.h"
#include "services/ad_people_svr.h"
#include "services/easter_egg_svr.h"
#include "services/store_scene_svr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr const char* ELLIPSIS = "waiter_talk_ellipsis";

float Draw() { return RandomUtil::RandomInclude(0.0f, 1.0f); }

}  // namespace

void InformationDesk::Init() {
  if (!waiter) return;
  waiter->Init(facade, {}, WaiterTypeEnum::INFORMATION_DESK);
  waiter->canUpgrade = false;
  waiter->AniStand();
  waiter->FlipX(true);
}

void InformationDesk::WelcomeGuest(Guest* guest) {
  if (!IsFree() || !guest || !guest->seat) return;
  isBusy = true;
  serviceGuest = guest;
  targetSeat = guest->seat;
  guest->AniWalk();
  guest->MoveTo(guestTalkPoint->Position(), [this] { WaiterTalkGuest(); });
}

void InformationDesk::WaiterTalkGuest() {
  serviceGuest->FlipX(false);
  if (!canGuestLeave || serviceGuest->canTestDrive || Draw() > GuestModuleConfig::GUEST_COME_NO_TALK) {
    StartRoutine(ShowTalkingBubble());
  } else {
    Greet();
  }
}

void InformationDesk::Greet() {
  WaiterTalkToGuest(DrawWelcome());
  CallLater(GuestModuleConfig::GUEST_COME_NO_TALK_NEXT_NEED_TIME, [this] {
    waiter->RemoveWordBubble();
    waiter->AniStand();
    BeFree();
  });
  if (!TryReceiveVisitor()) SendToSeat();
}

std::string InformationDesk::DrawWelcome() const {
  const auto* talk = WaiterConfigAccessor::INSTANCE->GetRandomWaiterWelcomeTalkConfigList(GetSceneId());
  return talk ? talk->content : "waiter_talk_welcome";
}

Routine InformationDesk::ShowTalkingBubble() {
  constexpr double LINE = 0.9, LAST_LINE = 0.5;
  WaiterTalkToGuest(DrawWelcome());
  co_await Seconds(LINE);
  GuestTalkToWaiter(ELLIPSIS);
  co_await Seconds(LINE);
  WaiterTalkToGuest(ELLIPSIS);
  waiter->AniPassengerOnly(1);
  co_await Seconds(LINE);
  GuestTalkToWaiter(ELLIPSIS);
  co_await Seconds(LAST_LINE);
  EndTalking();
}

void InformationDesk::EndTalking() {
  waiter->RemoveWordBubble();
  waiter->AniStand();
  if (!serviceGuest) return BeFree();
  serviceGuest->RemoveWordBubble();
  if (serviceGuest->canTestDrive && canGuestLeave) {
    Guest* guest = serviceGuest;
    targetSeat->GuestLeave(guest);
    guest->AniWalk();
    guest->MoveTo(facade->storeScenePathMgr->GetGuestToTestDrivePointPath(),
                  [guest] { guest->SwitchState(GuestStateEnum::TEST_DRIVE); });
  } else if (!canGuestLeave) {
    SendToSeat();
  } else if (!TryReceiveVisitor()) {
    if (Draw() > GuestModuleConfig::GUEST_COME_AND_LEAVE) {
      SendToSeat();
    } else {
      SendAway();
    }
  }
  BeFree();
}

// The next one need not wait.
void InformationDesk::BeFree() {
  isBusy = false;
  facade->guestMgr->TryAllotSeatToGuest();
}

// Visitors stay until the player sees to them, and he may be away for hours. Half of the seats are always for those who
// buy. While he is away it is three quarters: merchants too many go, one after the other, and may come again.
bool InformationDesk::TryReceiveVisitor() {
  const bool isPlayerThere = gameViews.isPlayerThere();
  const int seats = static_cast<int>(facade->tableMgr->GetUnlockSeatList().size()) / (isPlayerThere ? 2 : 4);
  int visitors = 0;
  Guest* merchant = nullptr;
  facade->guestMgr->IterateGuestList([&](Guest& guest) {
    if (!IsVisitor(guest.GetState())) return;
    ++visitors;
    if (guest.GetState() == GuestStateEnum::AD_PEOPLE) merchant = &guest;
  });
  if (visitors > seats && !isPlayerThere && merchant) merchant->LeaveAfterVisit();
  return visitors < seats && (TryReceiveAdPeople() || TryReceiveColorEggPeople());
}

bool InformationDesk::TryReceiveAdPeople() {
  const bool isNewest = GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  const AdPeopleConfig* config = AdPeopleConfigAccessor::INSTANCE->GetByGuestId(serviceGuest->data->roleId);
  if (!HasWindow("AdPeopleWindow") || !isNewest || !config) return false;
  if (!AdPeopleSvr::INSTANCE->ShouldShowAdPeople(*config)) return false;
  AnalysisMgr::SendUserBehaviorEvent("AppearAdMerChant");
  serviceGuest->ChooseSeatAd(targetSeat);
  return true;
}

bool InformationDesk::TryReceiveColorEggPeople() {
  const int roleId = serviceGuest->data->roleId;
  if (!HasWindow("ColorEggTalkWindow") || comeColorEggGuestIdList.contains(roleId)) return false;
  const int talkId = EasterEggSvr::INSTANCE->CheckAndRandomAppearGuestTalkId(roleId);
  if (talkId <= 0) return false;
  AnalysisMgr::SendUserBehaviorEvent("AppearEasterEggGuest", {{"talkId", std::to_string(talkId)}});
  serviceGuest->ChooseSeatColorEgg(targetSeat);
  comeColorEggGuestIdList.insert(roleId);
  serviceGuest->colorEggTalkId = talkId;
  return true;
}

void InformationDesk::SendToSeat() { serviceGuest->ChooseSeat(targetSeat, true); }

void InformationDesk::SendAway() {
  Guest* guest = serviceGuest;
  guest->AniWalk();
  const PathPointList way{facade->storeScenePathMgr->guestAngryLeavePoint};
  guest->MoveTo(&way, [this, guest] {
    if (GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()) {
      AdPeopleSvr::INSTANCE->AddTodayLeaveGuestCount();
    }
    guest->Remove();
  });
}

void InformationDesk::WaiterTalkToGuest(const std::string& content) {
  if (auto* bubble = ObjectMgr::instance->Get<GuestWordBubbleItem>()) {
    waiter->ShowWordBubble(bubble);
    bubble->Init(GetSceneId(), content, false, WordsPlace::BESIDE_HEAD);
  }
  waiter->AniTalk(1);
  if (!serviceGuest) return;
  serviceGuest->RemoveWordBubble();
  serviceGuest->AniStand();
}

void InformationDesk::GuestTalkToWaiter(const std::string& content) {
  waiter->RemoveWordBubble();
  waiter->AniStand();
  if (!serviceGuest) return;
  serviceGuest->ShowWordBubbleByWord(content, false);
  serviceGuest->AniTalk(1);
}

}  // namespace Tamber

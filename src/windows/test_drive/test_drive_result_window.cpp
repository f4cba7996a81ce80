#include "windows/test_drive/test_drive_result_window.h"

#include "app/analysis_mgr.h"
#include "effects/effect_mgr.h"
#include "framework/skeleton_anim_util.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "kit/fly_to_purse.h"
#include "kit/show_later.h"
#include "services/test_drive_svr.h"
#include "shell/audio/audio_mgr.h"
#include "windows/test_drive/test_drive_window.h"

namespace Tamber {

using enum ItemTypeEnum;

void TestDriveResultWindow::Init(TestDriveWindow& testDriveWindow) {
  const TestDriveSvr& ride = *TestDriveSvr::INSTANCE;
  parent = &testDriveWindow;
  SkeletonAnimUtil::ChangeSkin(guestImg, std::to_string(ride.GetGuestId()), nullptr, true);
  guestImg->flipX = true;
  accuracy->SetText(TestDriverPraiseBar::GetPercent());
  Object* diamondRow = diamondNumberText->GetObject().GetParent();
  diamondRow->SetActive(false);
  for (const ItemConfig& reward : ride.GetCurrentRewardList()) {
    if (reward.type == SCENE_STAR) {
      starNum = reward.number.GetIntValue();
      starNumText->SetText(fmt::format("x{}", starNum));
    } else if (reward.type == DIAMOND) {
      diamondNumberText->SetText(reward.number.GetShowString(0));
      diamondRow->SetActive(true);
    } else if (reward.type == COIN) {
      coinNumText->SetText(reward.number.GetShowString(0));
    }
  }
  const char* const mood = starNum == 0 ? "angry" : ride.GetGuestAngryNum() == 0 ? "receive" : "stop";
  guestImg->Play(mood, 0);
  ShowLater(*this, *receiveBtn);
}

void TestDriveResultWindow::OnCloseBtnClick() {
  if (receiveBtn->IsSelfActive()) ReceiveRewardAndClose(false);
}

void TestDriveResultWindow::ReceiveRewardAndClose(bool doubleReward) {
  if (!BeginClose()) return;
  TestDriveSvr& ride = *TestDriveSvr::INSTANCE;
  AnalysisMgr::SendUserBehaviorEvent("FinishTestDrive",
                                     {{"satisfactionValue", ride.GetGuestSatisfactionValue()},
                                      {"guestAngryNum", ride.GetGuestAngryNum()},
                                      {"todayFinishNum", ride.GetTodayFinishNum()}});
  ride.ReceiveReward(doubleReward);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, 1);
  constexpr int DIAMONDS = 3;
  if (starNum > 0 && HotSellMgr::instance) {
    EffectMgr::instance->PlayItemFly(SCENE_STAR, rewardImage->Position(),
                                     HotSellMgr::instance->starImage->GetObject().Position(), starNum, {},
                                     FlyTypeEnum::UI_TO_UI, SortingLayerEnum::WINDOW_EFFECT);
  }
  if (diamondImage->IsActive()) FlyToPurse(DIAMOND, *diamondImage, DIAMONDS);
  if (parent) parent->TestDriveFinish();
  TransOut([this] { Remove(); });
}

}  // namespace Tamber

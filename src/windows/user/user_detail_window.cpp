#include "windows/user/user_detail_window.h"

#include "app/analysis_mgr.h"
#include "data/constants/ad_names.h"
#include "data/constants/application_module_config.h"
#include "data/constants/feature_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/task_achievement_config.h"
#include "engine/drawing/sprite.h"
#include "engine/platform/application.h"
#include "engine/platform/clipboard.h"
#include "framework/date_util.h"
#include "framework/localization_mgr.h"
#include "services/car_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"
#include "windows/follow_subscription_window.h"
#include "windows/handbook/handbook_window.h"
#include "windows/redeem_code_window.h"
#include "windows/user/feed_back_window.h"
#include "windows/user/reset_data_window.h"

namespace Tamber {

namespace {

// Until it has been tapped for the first time, once the player has a few showrooms to show.
bool MustShowFollowRedDot() {
  return StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() >=
             FollowSubscriptionModuleConfig::FOLLOW_SUBSCRIPTION_RED_DOT_START_SHOW_SCENE_ID &&
         TutorialSvr::INSTANCE->CheckUnFinishSoftTutorial(TutorialPositionEnum::FOLLOW_SUBSCRIPTION);
}

}  // namespace

void UserDetailWindow::OnStart() {
  myId->SetText(UserSvr::INSTANCE->GetGameId());
  profitNumber->SetText(UserSvr::INSTANCE->GetTotalEarnCoin().GetShowString());
  dishUnlockProgressText->SetText(fmt::format("{}/{}",
                                              CarSvr::INSTANCE->GetAllSceneUnlockNormalCarAndRocketNumber(),
                                              CarConfigAccessor::INSTANCE->GetAllNormalCarAndRocketNumber()));
  achievementProgressText->SetText(
      fmt::format("{}/{}", TaskAchievementSvr::INSTANCE->GetAllReachAchievementCount(),
                  TaskAchievementConfigAccessor::INSTANCE->GetAllAchievementNum()));
  ShowMusicSwitch();
  ShowMusicEffectSwitch();
  bgmIndex->SetText(std::to_string(AudioMgr::instance->GetBgmIndex()));
  followBtnRedDotImg->SetActive(MustShowFollowRedDot());
  versionNumber->SetText(application.version + "-" + ApplicationModuleConfig::CHANNEL);
  AdMgr::ShowBannerAd(BannerAdControlName::USER_DETAIL);
}

void UserDetailWindow::OnCloseBtnClick() {
  if (languagePart->IsActive()) return CloseLanguagePart();  // the back key goes one step
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::USER_DETAIL);
}

// ---- Sound ----

void UserDetailWindow::ShowMusicSwitch() {
  const bool isOn = AudioMgr::instance->GetBgmState();
  musicBtn->SetSprite(FindSprite(isOn ? musicOnSprite : musicOffSprite));
  musicLocalText->SetKeyWithParam(isOn ? "window_user_music_open" : "window_user_music_close");
}

void UserDetailWindow::ShowMusicEffectSwitch() {
  const bool isOn = AudioMgr::instance->GetEffectState();
  musicEffectBtn->SetSprite(FindSprite(isOn ? musicEffectOnSprite : musicEffectOffSprite));
  musicEffectLocalText->SetKeyWithParam(isOn ? "window_user_sound_open" : "window_user_sound_close");
}

void UserDetailWindow::MusicBtnClick() {
  const bool isOn = AudioMgr::instance->SwitchBgmState();
  AnalysisMgr::SendUserBehaviorEvent(isOn ? "ClickSoundOn" : "ClickSoundOff");
  ShowMusicSwitch();
}

void UserDetailWindow::MusicEffectBtnClick() {
  const bool isOn = AudioMgr::instance->SwitchEffectState();
  AnalysisMgr::SendUserBehaviorEvent(isOn ? "ClickSoundEffectOn" : "ClickSoundEffectOff");
  ShowMusicEffectSwitch();
}

void UserDetailWindow::BackgroundMusicBtnClick() {
  const int index = AudioMgr::instance->SwitchBgmIndex();
  AnalysisMgr::SendUserBehaviorEvent("ClickSwitchBGM", {{"bgmId", index}});
  bgmIndex->SetText(std::to_string(index));
}

// ---- Language ----

void UserDetailWindow::LanguageBtnClick() {
  ShowUsedLanguage();
  languagePart->SetActive(true);
}

void UserDetailWindow::ShowUsedLanguage() {
  for (std::size_t i = 0; i < languageTextList.size(); ++i) {
    const bool isUsed =
        LanguageEnumUtil::VALID_LANGUAGE_LIST[i] == LocalizationMgr::INSTANCE->CurLanguageEnum();
    languageTextList[i]->color = isUsed ? usingLanguageColor : otherLanguageColor;
  }
}

void UserDetailWindow::SwitchLanguage(LanguageEnum language) {
  AnalysisMgr::SendUserBehaviorEvent("ClickSwitchLanguage",
                                     {{"language", LanguageEnumUtil::GetString(language)}});
  UserSvr::INSTANCE->SwitchLanguage(language);
  ShowUsedLanguage();
  CloseLanguagePart();
}

// ---- Ways to other windows ----

void UserDetailWindow::HandbookBtnClick() { WindowMgr::instance->Show<HandbookWindow>(1); }
void UserDetailWindow::ResetDataBtnClick() { WindowMgr::instance->Show<ResetDataWindow>(1); }

void UserDetailWindow::FeedBackBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickFeedback");
  WindowMgr::instance->Show<FeedBackWindow>(1);
}

void UserDetailWindow::RedeemCodeBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickRedeemCode");
  WindowMgr::instance->Show<RedeemCodeWindow>(1);
}

void UserDetailWindow::FollowBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickFollow");
  WindowMgr::instance->Show<FollowSubscriptionWindow>(1);
  if (!MustShowFollowRedDot()) return;
  followBtnRedDotImg->SetActive(false);
  TutorialSvr::INSTANCE->FinishSoftTutorial(TutorialPositionEnum::FOLLOW_SUBSCRIPTION);
}

// ---- Small print ----

void UserDetailWindow::CopyBtnClick() {
  CopyToClipboard(myId->GetText());
  WindowMgr::instance->ShowNormalToast("window_user_copied", true);
}

// Ten taps, each within a second of the one before, bring up a few last words.
void UserDetailWindow::VersionNumberClick() {
  constexpr int TAPS = 10, LONGEST_PAUSE_MS = 1000;
  constexpr float SHOW_SECONDS = 10;
  const std::int64_t now = DateUtil::GetCurMillisecond();
  const bool isQuick = now - std::exchange(lastVersionNameClickTimestamp, now) <= LONGEST_PAUSE_MS;
  versionBtnClickCount = isQuick ? versionBtnClickCount + 1 : 1;
  if (versionBtnClickCount < TAPS) return;
  WindowMgr::instance->ShowNormalToast("window_user_secret", true, SHOW_SECONDS);
  versionBtnClickCount = 0;
  lastVersionNameClickTimestamp = 0;
}

}  // namespace Tamber

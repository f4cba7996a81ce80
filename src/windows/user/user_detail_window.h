#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/image.h"
#include "framework/language_enum.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// The player's own page: what he has reached, how the game sounds and speaks, and the ways to the handbook,
// to gifts and to us.
class UserDetailWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Label> myId, profitNumber, versionNumber, dishUnlockProgressText, achievementProgressText, bgmIndex;
  Ref<Image> musicBtn, musicEffectBtn;
  Ref<LocalizationText> musicLocalText, musicEffectLocalText;
  std::string musicOnSprite, musicOffSprite, musicEffectOnSprite, musicEffectOffSprite;
  Color usingLanguageColor, otherLanguageColor;
  Ref<Object> languagePart;
  std::vector<Ref<Label>> languageTextList;  // in the order of LanguageEnumUtil::VALID_LANGUAGE_LIST
  Ref<Object> followBtnRedDotImg;
  COMPONENT(UserDetailWindow, WindowBase, myId, profitNumber, versionNumber, dishUnlockProgressText,
            achievementProgressText, bgmIndex, musicBtn, musicEffectBtn, musicLocalText, musicEffectLocalText,
            musicOnSprite, musicOffSprite, musicEffectOnSprite, musicEffectOffSprite, usingLanguageColor,
            otherLanguageColor, languagePart, languageTextList, followBtnRedDotImg)
  METHODS(UserDetailWindow, ResetDataBtnClick, CopyBtnClick, MusicBtnClick, MusicEffectBtnClick,
          BackgroundMusicBtnClick, LanguageBtnClick, CloseLanguagePart, SwitchLanguageChinese,
          SwitchLanguageChineseTw, SwitchLanguageKorean, SwitchLanguageJapanese, SwitchLanguageEnglish,
          FeedBackBtnClick, RedeemCodeBtnClick, FollowBtnClick, HandbookBtnClick, VersionNumberClick,
          OnCloseBtnClick)

  void OnStart() override;
  void OnCloseBtnClick() override;

 private:
  void ShowMusicSwitch();
  void ShowMusicEffectSwitch();
  void ShowUsedLanguage();
  void SwitchLanguage(LanguageEnum language);

  void ResetDataBtnClick();
  void CopyBtnClick();
  void MusicBtnClick();
  void MusicEffectBtnClick();
  void BackgroundMusicBtnClick();
  void LanguageBtnClick();
  void CloseLanguagePart() { languagePart->SetActive(false); }
  void SwitchLanguageChinese() { SwitchLanguage(LanguageEnum::CHINESE_SIMPLIFIED); }
  void SwitchLanguageChineseTw() { SwitchLanguage(LanguageEnum::CHINESE_TRADITIONAL); }
  void SwitchLanguageKorean() { SwitchLanguage(LanguageEnum::KOREAN); }
  void SwitchLanguageJapanese() { SwitchLanguage(LanguageEnum::JAPANESE); }
  void SwitchLanguageEnglish() { SwitchLanguage(LanguageEnum::ENGLISH); }
  void FeedBackBtnClick();
  void RedeemCodeBtnClick();
  void FollowBtnClick();
  void HandbookBtnClick();
  void VersionNumberClick();

  int versionBtnClickCount = 0;
  std::int64_t lastVersionNameClickTimestamp = 0;
};

}  // namespace Tamber

#include "framework/game_toast.h"

#include "engine/text/word_segmenter.h"
#include "engine/ui/ui_tweens.h"
#include "framework/localization_mgr.h"

namespace Quillon {

namespace {

// Where each character of a text begins, and the text's end.
std::vector<std::size_t> FindCharacters(const std::string& text) {
  std::vector<std::size_t> starts;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if ((static_cast<unsigned char>(text[i]) & 0xC0) != 0x80) starts.push_back(i);
  }
  starts.push_back(text.size());
  return starts;
}

// A line that is full at that place of the text ends before the phrase that it would cut, or else before the word,
// where that leaves at least half of it.
std::size_t FindLineEnd(const std::string& text, std::size_t begin, std::size_t full) {
  for (const std::vector<TextPart>& parts : {FindPhrases(text), WordSegmenter::FindWords(text)}) {
    for (const TextPart& part : parts) {
      if (part.from >= (begin + full) / 2 && part.from < full && part.to > full) return part.from;
    }
  }
  return full;
}

// A text that has counted on, like "+2" after "+1", says the same.
std::string LeaveOutDigits(std::string text) {
  std::erase_if(text, [](char c) { return c >= '0' && c <= '9'; });
  return text;
}

}  // namespace

void GameToast::Init() {
  toastGroup = Get<CanvasGroup>();
  panel = GetObject().GetBelow<LayoutGroup>(true);
  msgText = GetObject().GetBelow<Label>(true);
  msgLocationText = msgText ? msgText->Get<LocalizationText>() : nullptr;
  if (std::exchange(hadInit, true)) return;
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &GameToast::Refresh);
}

void GameToast::ShowToast(const std::string& msg, bool needLocation, float showTime, float appearTime,
                          float disTime) {
  Init();
  toastShowTime = showTime;
  toastAppearTime = appearTime;
  toastDisTime = disTime;
  if (msgLocationText && needLocation) msgLocationText->SetKeyWithParam(msg);
  if (msgLocationText && !needLocation) msgLocationText->SetKeyAsText(msg);
  RealShowTips(TEXT_NUMBER_RATE);
  if (panel) panel->Rebuild();
  Appear();
}

void GameToast::GiveWayTo(const GameToast& newer) {
  constexpr float GAP = 8, SECONDS = 0.2f;
  if (LeaveOutDigits(newer.GetMsgStr()) == LeaveOutDigits(GetMsgStr())) return GetObject().Destroy();
  if (!panel || !newer.panel) return;
  lift += newer.panel->GetObject().GetRect()->GetSize().y + GAP;
  tween::Kill(&panel->GetObject());
  tween::LocalMoveY(&panel->GetObject(), lift, SECONDS);
}

void GameToast::RealShowTips(float rate) {
  if (!msgText || msgText->GetText().empty()) return;
  msgText->align = TextAlign::LEFT;
  msgText->place = TextPlace::MIDDLE;
  const std::string text = msgText->GetText();
  const std::vector<std::size_t> characters = FindCharacters(text);
  const auto length = static_cast<float>(characters.size() - 1);
  const auto at = [&](float character) { return characters[static_cast<std::size_t>(character)]; };
  std::string lines;
  std::size_t begin = 0;
  for (float full = 1 / rate; full < length; full += 1 / rate) {
    const std::size_t end = FindLineEnd(text, begin, at(full));
    while (at(full) > end) --full;
    lines += text.substr(begin, end - begin) + "\n";
    begin = end;
  }
  msgText->SetText(lines + text.substr(begin));
}

void GameToast::Appear() {
  if (!toastGroup) return;
  constexpr float RISE = 1;
  toastGroup->alpha = 0;
  tween::MoveY(&GetObject(), GetObject().Position().y + RISE, toastAppearTime);
  tween::Fade(toastGroup, 1, toastAppearTime)->OnComplete([this] {
    CallLater(toastShowTime, [this] { Disappear(); });
  });
}

void GameToast::Disappear() {
  toastGroup->alpha = 1;
  tween::Fade(toastGroup, 0, toastDisTime)->OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace Quillon

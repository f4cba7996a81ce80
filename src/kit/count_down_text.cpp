#include "kit/count_down_text.h"

#include "app/events/app_events.h"
#include "engine/objects/object.h"
#include "framework/date_util.h"
#include "framework/localization_text.h"

namespace Tamber {

void CountDownText::OnCreate() {
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &CountDownText::Refresh);
  Refresh();
}

void CountDownText::Start(Rest getRest) {
  label = GetObject().GetBelow<Label>(true);
  rest = std::move(getRest);
  Refresh();
}

void CountDownText::Refresh() {
  constexpr int SECOND_MS = 1000;
  if (!rest || !label) return;  // it may be started before it is first seen
  const std::int64_t ms = rest();
  GetObject().SetActive(ms >= SECOND_MS);
  if (ms < SECOND_MS) return;
  const std::string time = hours ? DateUtil::ConvertMilliSecond(ms) : DateUtil::ConvertSecond(ms / SECOND_MS);
  if (auto* text = label->Get<LocalizationText>()) {
    text->SetNonLocalizationParam({time});
  } else {
    label->SetText(time);
  }
}

}  // namespace Tamber

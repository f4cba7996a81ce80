/*
 * Formats numbers for labels and lets a label count from one number to another. The Refresh
 * routines differ only in how they write a number: each wraps that in a function and hands it to
 * Count, the coroutine that does the stepping, the waiting and the final call. Count works on
 * BigNumber and float alike, so a change of its rhythm affects sums and race times together.
 */
#include "framework/num_util.h"

#include <algorithm>

#include "framework/date_util.h"
#include "framework/localization_mgr.h"

namespace Quillon {

namespace {

// Overloads, so that Count can pass a tick of either type to Seconds.
double ToSeconds(BigNumber number) { return number.GetFloatValue(); }
double ToSeconds(float number) { return number; }

// Number is BigNumber or float, which compare in their own ways.
template <class Number>
Routine Count(Number start, Number end, Number aniTime, Number shortestTick, bool decreaseEnable,
              std::function<void(Number)> show, NumUtil::Complete complete) {
  const Number difference = end - start;
  // One tick for each unit of difference, unless that is too fast. From 0 to 10 in 1.5 s gives
  // ticks of 0.15 s and steps of 1; from 0 to 100 the tick would be 0.015 s, so it becomes 0.02 s,
  // and 75 steps of 1.33 fill the time. Counting down makes the quotient negative, so it takes the
  // shortest tick as well.
  Number tick = aniTime / difference;
  if (tick < shortestTick) tick = shortestTick;
  const Number step = difference / (aniTime / tick);  // not a number when there is nothing to count
  const bool isUp = step > Number(0);
  Number current = start;
  // A step may be too small to change a large number. Several of them do.
  for (int steps = 1; isUp ? current < end : decreaseEnable && current > end; ++steps) {
    current = start + step * Number(steps);
    // A step past the end is cut back to it and left to the show below the loop, so the label
    // never overshoots.
    if (isUp ? current > end : current < end) {
      current = end;
      break;
    }
    show(current);
    co_await Seconds(ToSeconds(tick));
  }
  // Also reached when the loop never ran: with equal numbers, or a smaller end without
  // decreaseEnable, this shows the start once and complete still follows.
  show(current);
  if (complete) complete();
}

// The label may be destroyed while a count is still waiting.
void SetText(const Ref<Label>& label, const std::string& text) {
  if (label) label->SetText(text);
}

}  // namespace

// all_of holds for an empty range, so "" and "-" pass: check for digits before converting. "1.5"
// and "--3" fail.
bool NumUtil::IsInteger(const std::string& valStr) {
  const std::size_t sign = valStr.starts_with('+') || valStr.starts_with('-') ? 1 : 0;
  return std::all_of(valStr.begin() + static_cast<std::ptrdiff_t>(sign), valStr.end(),
                     [](char c) { return '0' <= c && c <= '9'; });
}

std::string NumUtil::ConvertNumber(std::int64_t num) {
  // With one decimal, halves up.
  const auto inUnitsOf = [num](std::int64_t unit, char letter) {
    // For 12'350 and 'k' this is 123 whole hundreds and a rest of 50, which rounds up to 124 and
    // reads 12.4k; 12'349 stays 12.3k. Looking at the rest, instead of adding a half to num first,
    // can't overflow.
    const std::int64_t tenths = num / (unit / 10) + (num % (unit / 10) >= unit / 20);
    return fmt::format("{}.{}{}", tenths / 10, tenths % 10, letter);
  };
  if (num <= 9'999) return std::to_string(num);
  if (num <= 9'999'999) return inUnitsOf(1'000, 'k');
  if (num <= 9'999'999'999) return inUnitsOf(1'000'000, 'm');
  return inUnitsOf(1'000'000'000, 'b');
}

Routine NumUtil::RefreshTextAnim(Ref<Label> text, BigNumber startNum, BigNumber endNum, float aniTime,
                                 bool decreaseEnable, std::string prefix, std::string suffix,
                                 Complete complete) {
  // Captures by value, as the count goes on after this function has returned and its parameters
  // are gone.
  const auto show = [=](BigNumber number) { SetText(text, prefix + number.GetShowString() + suffix); };
  return Count<BigNumber>(startNum, endNum, aniTime, DEFAULT_TIME, decreaseEnable, show, std::move(complete));
}

Routine NumUtil::RefreshCarExtraSellTextAnim(Ref<Label> text, BigNumber startNum, BigNumber endNum,
                                             float aniTime, bool decreaseEnable, Complete complete) {
  // Looked up once, so a change of language during the count doesn't show.
  const std::string price = LocalizationMgr::INSTANCE->GetLocalizationText("common_sell_price");
  return RefreshTextAnim(text, startNum, endNum, aniTime, decreaseEnable,
                         "<color=#ffffff>" + price + "+</color> ", "", std::move(complete));
}

Routine NumUtil::RefreshRacingTimeTextAnim(Ref<Label> text, float startNum, float endNum, float aniTime,
                                           bool decreaseEnable, std::string prefix, std::string suffix,
                                           Complete complete) {
  const auto show = [=](float ms) {
    SetText(text, prefix +
                      DateUtil::ConvertMilliSecondToMinuteSecondMilliSecond(static_cast<std::int64_t>(ms)) +
                      suffix);
  };
  return Count<float>(startNum, endNum, aniTime, RACING_DEFAULT_TIME, decreaseEnable, show,
                      std::move(complete));
}

}  // namespace Quillon

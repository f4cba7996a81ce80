#include "framework/big_number.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/platform/log.h"
#include "framework/number_text.h"

namespace Quillon {

BigNumber::BigNumber(const std::string& text) {
  if (!SetFromText(TypeOf<double>(), &value, text)) throw std::invalid_argument("not a number: " + text);
}

BigNumber BigNumber::operator%(BigNumber right) const { return std::fmod(value, right.value); }

int BigNumber::GetHashCode() const { return static_cast<int>(std::hash<double>()(value)); }

std::string BigNumber::ToString() const { return fmt::format("value:{0}", value); }

int BigNumber::GetNumOfDigit() const {
  const double magnitude = std::abs(value);
  if (!(magnitude >= 1) || std::isinf(magnitude)) return 1;
  return static_cast<int>(std::log10(magnitude)) + 1;
}

int BigNumber::GetIntValue() const {
  using Limits = std::numeric_limits<int>;
  if (value > Limits::max()) {
    LogError("Excess int max value, real value=[{0}]", value);
    return Limits::max();
  }
  if (value < Limits::min()) {
    LogError("Excess int min value, real value=[{0}]", value);
    return Limits::min();
  }
  return std::isnan(value) ? 0 : static_cast<int>(value);
}

int BigNumber::ValidDigitNum(const std::string& s) {
  return static_cast<int>(std::ranges::count_if(s, [](char c) { return c >= '0' && c <= '9'; }));
}

namespace {

// The amount with so few decimals that it has exactly that many digits. When no number of decimals gives
// that, it has none or two. It is never rounded up.
std::string TextOfDigits(double amount, int validDigit) {
  std::string texts[3];
  for (int decimals = 0; decimals < 3; ++decimals) {
    const double unit = std::pow(10, decimals);
    texts[decimals] = DecimalText(std::trunc(amount * unit) / unit, decimals);
  }
  for (const std::string& text : texts) {
    if (BigNumber::ValidDigitNum(text) == validDigit) return text;
  }
  return BigNumber::ValidDigitNum(texts[0]) > validDigit ? texts[0] : texts[2];
}

}  // namespace

std::string BigNumber::GetShowString(int validDigit) const {
  const BigNumberConfig& config = BigNumberConfig::Get();
  const int digits = GetNumOfDigit();
  if (digits < config.NUM_OF_DIGIT_LIST[0] || std::abs(value) < config.NOT_SHOW_DIGIT_MAX_NUM.value) {
    return DecimalText(std::floor(value), 0);
  }
  std::size_t index =
      std::ranges::upper_bound(config.NUM_OF_DIGIT_LIST, digits) - config.NUM_OF_DIGIT_LIST.begin();
  if (index == config.NUM_OF_DIGIT_LIST.size()) {
    --index;
    LogError("val:{0}, numOfDigit:{1}, is more than UPPER:{2}", value, digits,
             config.NUM_OF_DIGIT_LIST[index]);
  }
  const double amount = value / config.POWER_LIST[index].value / config.NUM_PRECISION;
  return (validDigit > 0 ? TextOfDigits(amount, validDigit) : DecimalText(amount, 2)) +
         config.SHOW_SUFFIX_LIST[index];
}

BigNumberConfig::BigNumberConfig() {
  LogInfo("init...BigNumberConfig");
  for (int i = 0; i < MAX_NUM; ++i) NUM_OF_DIGIT_LIST.push_back(4 + NUM_OF_DIGIT_DIFF * i);
  POWER_LIST = {1, 1};
  while (POWER_LIST.size() < MAX_NUM) POWER_LIST.push_back(POWER_LIST.back() * POWER_DIFF);
  SHOW_SUFFIX_LIST = {"", "k", "m", "b", "t"};
  for (std::size_t letters = 1; letters <= 2; ++letters) {
    for (int i = 0; i < ALPHA_NUM; ++i) SHOW_SUFFIX_LIST.emplace_back(letters, static_cast<char>('A' + i));
  }
  CheckConfig();
}

const BigNumberConfig& BigNumberConfig::Get() {
  static const BigNumberConfig config;
  return config;
}

void BigNumberConfig::CheckConfig() const {
  if (NUM_OF_DIGIT_LIST.size() != POWER_LIST.size() || POWER_LIST.size() != SHOW_SUFFIX_LIST.size()) {
    LogError("list.count NOT equal:{0},{1},{2}", NUM_OF_DIGIT_LIST.size(), POWER_LIST.size(),
             SHOW_SUFFIX_LIST.size());
  }
}

void BigNumberConfig::AssertCase(double val, const std::string& expect) {
  const BigNumber number = val;
  const std::string shown = number.GetShowString();
  if (shown != expect) LogError("{0} GetShowString:{1} not equal to {2}!", number.ToString(), shown, expect);
}

}  // namespace Quillon

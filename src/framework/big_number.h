#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Quillon {

// An amount of coins, experience, earnings or rewards. Two amounts closer than EPS are equal.
struct BigNumber {
  static constexpr double EPS = 1e-8;
  static constexpr const char* KEY = "value";
  static const BigNumber ZERO;

  double value = 0;
  FIELDS(BigNumber, value)

  constexpr BigNumber() = default;
  template <class Number>
  requires std::is_arithmetic_v<Number>
  constexpr BigNumber(Number number) : value(static_cast<double>(number)) {}
  explicit BigNumber(const std::string& text);  // throws std::invalid_argument when it is not a number

  constexpr BigNumber operator+(BigNumber right) const { return value + right.value; }
  constexpr BigNumber operator-(BigNumber right) const { return value - right.value; }
  constexpr BigNumber operator*(BigNumber right) const { return value * right.value; }
  constexpr BigNumber operator/(BigNumber right) const { return value / right.value; }
  BigNumber operator%(BigNumber right) const;  // has the sign of the left side

  // 0, 1 or -1. What can't be compared counts as smaller.
  constexpr int CompareTo(BigNumber other) const {
    const double difference = value - other.value;
    if (-EPS < difference && difference < EPS) return 0;
    return difference > 0 ? 1 : -1;
  }
  constexpr bool operator==(BigNumber right) const { return CompareTo(right) == 0; }
  constexpr bool operator<(BigNumber right) const { return CompareTo(right) < 0; }
  constexpr bool operator<=(BigNumber right) const { return CompareTo(right) <= 0; }
  constexpr bool operator>(BigNumber right) const { return CompareTo(right) > 0; }
  constexpr bool operator>=(BigNumber right) const { return CompareTo(right) >= 0; }

  int GetHashCode() const;
  std::string ToString() const;  // for logs
  int GetNumOfDigit() const;     // digits of the integer part; 1 or less for magnitudes below 1
  int GetIntValue() const;       // without the fraction; held at the ends of int
  double GetDoubleValue() const { return value; }
  float GetFloatValue() const { return static_cast<float>(value); }

  // The text on every amount label: 9999, 12.34k, 1.5m, 3A, 7ZZ. A label with room for only so many digits
  // passes their number, any other 0.
  std::string GetShowString(int validDigit = 0) const;
  static int ValidDigitNum(const std::string& s);
};

inline constexpr BigNumber BigNumber::ZERO;

// The tables behind the amount texts. Entries of the same index belong together: an amount with fewer digits
// than the threshold is divided by the power, then by NUM_PRECISION, and gets the suffix.
class BigNumberConfig {
 public:
  static constexpr int NUM_OF_DIGIT_DIFF = 3;
  static constexpr int ALPHA_NUM = 26;
  static constexpr int MAX_NUM = 57;
  static constexpr double NUM_PRECISION = 1000;
  static constexpr BigNumber POWER_DIFF = 1000;
  static constexpr BigNumber NOT_SHOW_DIGIT_MAX_NUM = 10000;  // smaller amounts are shown in full

  std::vector<int> NUM_OF_DIGIT_LIST;
  std::vector<BigNumber> POWER_LIST;
  std::vector<std::string> SHOW_SUFFIX_LIST;

  static const BigNumberConfig& Get();  // made on first use

  static void AssertCase(double val, const std::string& expect);  // logs when the text of val is another

 private:
  BigNumberConfig();
  void CheckConfig() const;
};

}  // namespace Quillon

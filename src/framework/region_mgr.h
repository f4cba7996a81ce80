#pragma once

#include <functional>
#include <string>

#include "engine/types/instance.h"
#include "framework/names.h"

namespace Quillon {

struct CountryCode {
  static constexpr const char* UNKNOWN = "UNKNOWN";
  static constexpr const char* CN = "CN";
  static constexpr const char* TW = "TW";
  static constexpr const char* HK = "HK";
  static constexpr const char* MO = "MO";
  static constexpr const char* KR = "KR";
  static constexpr const char* JP = "JP";
  static constexpr const char* TH = "TH";
  static constexpr const char* OTHERS = "OTHERS";
};

// Finds the country that the player is in, by asking services on the web what they see. Each operation
// answers once, with UNKNOWN at worst.
class RegionMgr {
 public:
  static constexpr Instance<RegionMgr> INSTANCE{};
  using Callback = std::function<void(const std::string& countryCode)>;

  // Where the services are; without an address they know nothing.
  std::string geolocationDomain, countryCodeDomain;

  void GetCurCountryCode(Callback callback);     // asks only until it is known
  void GetCountryCode(Callback callback) const;  // asks the one, and if that doesn't know, the other
  // When nobody knows, what the device's language makes likely.
  void GetSafelyCountryCode(Callback callback) const;

 private:
  std::string curCountryCode = CountryCode::UNKNOWN;
};

}  // namespace Quillon

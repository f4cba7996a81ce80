/*
 * Finds the player's country by asking a geolocation service first and a second service when the
 * first gives no code. Replies are brought into one form, and a failed request counts as UNKNOWN,
 * so the steps can be chained on that one value. GetCurCountryCode adds a memory to this search,
 * and GetSafelyCountryCode a guess from the device's language. The callbacks hold a pointer to the
 * manager, so it has to outlive its requests.
 */
#include "framework/region_mgr.h"

#include <algorithm>

#include "engine/platform/application.h"
#include "engine/types/make_instance.h"
#include "engine/types/string_util.h"
#include "framework/http/http_util.h"
#include "framework/language_enum.h"

template class engine::Instance<Quillon::RegionMgr>;

namespace Quillon {

namespace {

// What the geolocation service tells. Only the country's code is used.
struct IpApiInfo {
  std::string status, country, countryCode, region, regionName, city, zip, lat, lon, timezone, isp, org, ass,
      query;
  FIELDS(IpApiInfo, status, country, countryCode, region, regionName, city, zip, lat, lon, timezone, isp, org,
         ass, query)
};

std::string ToCode(const std::string& text) {
  // A reply of " kr" becomes "KR", and one of blanks only becomes UNKNOWN.
  std::string code(Trim(text));
  // The character is taken as unsigned because toupper is undefined for negative values.
  std::ranges::transform(code, code.begin(), [](unsigned char c) { return std::toupper(c); });
  return code.empty() ? CountryCode::UNKNOWN : code;
}

void AskGeolocation(const std::string& domain, const RegionMgr::Callback& callback) {
  HttpUtil::Get(domain + "/json",
                std::make_shared<JsonWebRequestResult<IpApiInfo>>(
                    [callback](const std::shared_ptr<IpApiInfo>& info) {
                      // Missing info and an empty code both end as UNKNOWN, which sends
                      // GetCountryCode on to the other service.
                      callback(ToCode(info ? info->countryCode : ""));
                    },
                    [callback](int, const std::string&) { callback(CountryCode::UNKNOWN); }));
}

void AskCountryCode(const std::string& domain, const RegionMgr::Callback& callback) {
  HttpUtil::Get(domain + "/country_code",
                std::make_shared<WebRequestResult>(
                    [callback](const std::string& content) { callback(ToCode(content)); },
                    [callback](int, const std::string&) { callback(CountryCode::UNKNOWN); }));
}

std::string GuessFromLanguage() {
  switch (LanguageEnumUtil::ParseFromSystemLanguage(application.language)) {
    case LanguageEnum::CHINESE_SIMPLIFIED:
      return CountryCode::CN;
    case LanguageEnum::KOREAN:
      return CountryCode::KR;
    case LanguageEnum::JAPANESE:
      return CountryCode::JP;
    default:
      // OTHERS rather than UNKNOWN, so GetSafelyCountryCode never answers UNKNOWN.
      return CountryCode::OTHERS;
  }
}

}  // namespace

void RegionMgr::GetCurCountryCode(Callback callback) {
  // UNKNOWN also marks that nothing is known yet, so a search that failed is repeated at the next
  // call. Calls made before the first answer each start a search of their own.
  if (curCountryCode != CountryCode::UNKNOWN) return callback(curCountryCode);
  GetCountryCode([this, callback = std::move(callback)](const std::string& code) {
    // Stored before the callback runs, so that a callback which asks again gets the known code at
    // once.
    curCountryCode = code;
    callback(code);
  });
}

void RegionMgr::GetCountryCode(Callback callback) const {
  AskGeolocation(geolocationDomain, [this, callback = std::move(callback)](const std::string& code) {
    if (code != CountryCode::UNKNOWN) return callback(code);
    AskCountryCode(countryCodeDomain, callback);
  });
}

void RegionMgr::GetSafelyCountryCode(Callback callback) const {
  GetCountryCode([callback = std::move(callback)](const std::string& code) {
    callback(code == CountryCode::UNKNOWN ? GuessFromLanguage() : code);
  });
}

}  // namespace Quillon

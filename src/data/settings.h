#pragma once

#include <string>

#include "engine/types/fields.h"

namespace Tamber {

// What belongs to an installation and not to the game: addresses, names and secrets. They are read from
// settings.json in the data folder; without it the game talks to nobody. The secret is never shown or logged.
struct Settings {
  std::string channel = "desktop";
  std::string serverDomain;  // https://host/service
  std::string serverAppId;
  std::string serverAppSecret;
  std::string reportDomain;                          // https://host
  std::string geolocationDomain, countryCodeDomain;  // http://host: services that know the player's country
  std::string appleStoreAppId;
  std::string gamePlatformUrl;
  std::string otherGameIosUrl;
  std::string otherGameAndroidUrl;
  std::string shareUrl;
  FIELDS(Settings, channel, serverDomain, serverAppId, serverAppSecret, reportDomain, geolocationDomain,
         countryCodeDomain, appleStoreAppId, gamePlatformUrl, otherGameIosUrl, otherGameAndroidUrl, shareUrl)
};

inline Settings settings;

// Called once, before the game starts.
void LoadSettings();

}  // namespace Tamber

#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

// What the operations server answers.
namespace Tamber {

// A text for the client.
struct ServerConfigDTO {
  enum ConfigTypeEnum { TEXT = 1, JSON = 2, URL = 3 };

  std::string name;
  int type = 0;  // one of them: how the content is meant
  std::string content;
  FIELDS(ServerConfigDTO, name, type, content)
};

struct LatestVersionDTO {
  struct VersionInfoDTO {
    std::string channel;
    std::string versionStr;
    std::string downloadUrl;  // of the installation package
    bool forceUpdate = false;
    int size = 0;
    std::string md5;
    FIELDS(VersionInfoDTO, channel, versionStr, downloadUrl, forceUpdate, size, md5)
  };

  bool needUpdate = false;  // there is a newer version
  std::shared_ptr<VersionInfoDTO> versionInfo;
  std::shared_ptr<ServerConfigDTO> shareInfo;
  std::shared_ptr<ServerConfigDTO> splashAdConfig;
  FIELDS(LatestVersionDTO, needUpdate, versionInfo, shareInfo, splashAdConfig)
};

// A table that can be downloaded.
struct GameConfigDTO {
  std::string gameVersion, channel;
  std::string name;
  std::int64_t version = 0;
  std::string url;
  FIELDS(GameConfigDTO, gameVersion, channel, name, version, url)
};

// One that may differ from region to region.
struct ConfigDTO : GameConfigDTO {
  std::string region;
  FIELDS_OF(ConfigDTO, GameConfigDTO, region)
};
using AdConfigDTO = ConfigDTO;

// The tables of one kind.
struct GetGameConfigListDTO {
  std::vector<GameConfigDTO> configList;
  FIELDS(GetGameConfigListDTO, configList)
};
struct GetAdConfigListDTO {
  std::vector<AdConfigDTO> configList;
  FIELDS(GetAdConfigListDTO, configList)
};

struct GetConfigListDTO {
  std::vector<ConfigDTO> adConfigList;
  std::vector<ConfigDTO> gameConfigList;
  FIELDS(GetConfigListDTO, adConfigList, gameConfigList)
};

struct UseRedeemCodeResultDTO {
  std::string redeemCode;
  int codeType = 0;
  std::string ext;  // the rewards: a list of ItemConfig in JSON
  FIELDS(UseRedeemCodeResultDTO, redeemCode, codeType, ext)
};

ENUMERATION(CommonServerErrorCode, REDEEM_CODE_NOT_EXIST = 2001, REDEEM_CODE_ALREADY_USE = 2002,
            REDEEM_CODE_REACH_USE_LIMIT = 2003, REDEEM_CODE_PLAYER_CAN_NOT_USE = 2004,
            REDEEM_CODE_TIME_INVALID = 2005)
ENUMERATION(ErrorCode, UNAUTHORIZED = 401, NOT_FOUND = 404, SERVER_ERROR = 500)

// Whether an answer's code is that one.
template <IsListedEnum Code>
constexpr bool EqualInt(Code code, int codeInt) {
  return static_cast<int>(code) == codeInt;
}

}  // namespace Tamber

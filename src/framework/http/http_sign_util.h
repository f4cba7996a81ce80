#pragma once

#include "engine/http/http_client.h"
#include "framework/names.h"

namespace Quillon {

// Proves to a server that a request comes from an application that shares a secret with it, without sending
// the secret: the request carries a hash of its parameters, the time, some random letters and the secret.
class HttpSignUtil {
 public:
  static constexpr int SUBJECT_LENGTH = 16;
  static constexpr const char* SIGN_TYPE = "MD5";

  // The keys of a signature that travels in the headers, and of one that travels with the parameters.
  static constexpr auto HEADER_APPID_KEY = "appid", PARAM_APPID_KEY = "_zv_appid";
  static constexpr auto HEADER_APP_SECRET_KEY = "appsecret", PARAM_APP_SECRET_KEY = "_zv_appsecret";
  static constexpr auto HEADER_SUBJECT_KEY = "subject", PARAM_SUBJECT_KEY = "_zv_subject";
  static constexpr auto HEADER_TIMESTAMP_KEY = "timestamp", PARAM_TIMESTAMP_KEY = "_zv_timestamp";
  static constexpr auto HEADER_SIGN_TYPE_KEY = "stype", PARAM_SIGN_TYPE_KEY = "_zv_stype";
  static constexpr auto HEADER_SIGN_KEY = "sign", PARAM_SIGN_KEY = "_zv_sign";

  // The headers with the signature; where both have a key, the given header wins.
  static HttpFields SignHeader(const std::string& appId, const std::string& appSecret,
                               const HttpFields& headerDict, const HttpFields& paramsDict);
  // The parameters with the signature.
  static HttpFields SignParam(const std::string& appId, const std::string& appSecret, HttpFields paramsDict);

  // The hashes of all that they cover: parameters, and the fields that name the application.
  static std::string GetHeaderSign(const std::string& appSecret, const HttpFields& signHeaderDict,
                                   const HttpFields& paramsDict);
  static std::string GetParamSign(const std::string& appSecret, const HttpFields& paramsDict);

  // "a=1&b=2": sorted, as they are, without those that have no value.
  static std::string Query(const HttpFields& paramsDict);
};

}  // namespace Quillon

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
  static constexpr const char* PARAM_KEY_PREFIX = "_zv_";  // of a signature that travels with the parameters

  // The headers with the signature; where both have a key, the given header wins.
  static HttpFields SignHeader(const std::string& appId, const std::string& appSecret,
                               const HttpFields& headerDict, const HttpFields& paramsDict);
  // The parameters with the signature.
  static HttpFields SignParam(const std::string& appId, const std::string& appSecret, HttpFields paramsDict);

  // "a=1&b=2": sorted, as they are, without those that have no value.
  static std::string Query(const HttpFields& paramsDict);
};

}  // namespace Quillon

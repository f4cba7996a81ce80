/*
 * Signs requests with an MD5 hash, either in the headers or among the parameters. Both ways first
 * add the identity fields, then hash the sorted query text with the secret at its end, and last
 * store the hash under the sign key. The secret goes into the hash but into none of the returned
 * fields.
 */
#include "framework/http/http_sign_util.h"

#include <map>

#include "engine/platform/log.h"
#include "framework/date_util.h"
#include "framework/md5.h"
#include "framework/random_util.h"

namespace Quillon {

namespace {

struct Keys {
  const char *appId, *timestamp, *subject, *signType;
};
constexpr Keys HEADER_KEYS{HttpSignUtil::HEADER_APPID_KEY, HttpSignUtil::HEADER_TIMESTAMP_KEY,
                           HttpSignUtil::HEADER_SUBJECT_KEY, HttpSignUtil::HEADER_SIGN_TYPE_KEY};
constexpr Keys PARAM_KEYS{HttpSignUtil::PARAM_APPID_KEY, HttpSignUtil::PARAM_TIMESTAMP_KEY,
                          HttpSignUtil::PARAM_SUBJECT_KEY, HttpSignUtil::PARAM_SIGN_TYPE_KEY};

// Time and random letters are new at each call, so equal parameters get a different signature each
// time. A missing id or secret is only logged; signing goes on.
void AddIdentity(HttpFields& fields, const Keys& keys, const std::string& appId,
                 const std::string& appSecret) {
  if (appId.empty() || appSecret.empty())
    LogWarning("the application id [{0}] or its secret is invalid", appId);
  fields[keys.appId] = appId;
  fields[keys.timestamp] = std::to_string(DateUtil::GetCurMillisecond());
  fields[keys.subject] = RandomUtil::RandomString(HttpSignUtil::SUBJECT_LENGTH);
  fields[keys.signType] = HttpSignUtil::SIGN_TYPE;
}

}  // namespace

HttpFields HttpSignUtil::SignHeader(const std::string& appId, const std::string& appSecret,
                                    const HttpFields& headerDict, const HttpFields& paramsDict) {
  HttpFields header;
  AddIdentity(header, HEADER_KEYS, appId, appSecret);
  // The hash is taken before the given headers are merged in, so it covers the identity fields and
  // the parameters but not those headers.
  header[HEADER_SIGN_KEY] = GetHeaderSign(appSecret, header, paramsDict);
  for (const auto& [key, value] : headerDict) {
    if (header.contains(key)) LogWarning("Header key=[{0}] is repeated.", key);
    header[key] = value;
  }
  return header;
}

HttpFields HttpSignUtil::SignParam(const std::string& appId, const std::string& appSecret,
                                   HttpFields paramsDict) {
  AddIdentity(paramsDict, PARAM_KEYS, appId, appSecret);
  paramsDict[PARAM_SIGN_KEY] = GetParamSign(appSecret, paramsDict);
  return paramsDict;
}

std::string HttpSignUtil::GetHeaderSign(const std::string& appSecret, const HttpFields& signHeaderDict,
                                        const HttpFields& paramsDict) {
  const std::string query = Query(paramsDict);
  // With parameters a=1 and b=2 the hashed text is
  // "a=1&b=2&appid=..&stype=MD5&subject=..&timestamp=..&appsecret=..". Without parameters it
  // begins at appid, with no leading "&".
  return Md5(query + (query.empty() ? "" : "&") + Query(signHeaderDict) + "&" + HEADER_APP_SECRET_KEY + "=" +
             appSecret);
}

std::string HttpSignUtil::GetParamSign(const std::string& appSecret, const HttpFields& paramsDict) {
  const std::string query = Query(paramsDict);
  return Md5(query + (query.empty() ? "" : "&") + PARAM_APP_SECRET_KEY + "=" + appSecret);
}

std::string HttpSignUtil::Query(const HttpFields& paramsDict) {
  std::string query;
  // The copy into a std::map puts the keys in order, whatever order the fields came in; the hash
  // depends on it.
  for (const auto& [key, value] : std::map(paramsDict.begin(), paramsDict.end())) {
    if (!value.empty()) query += (query.empty() ? "" : "&") + key + "=" + value;
  }
  return query;
}

}  // namespace Quillon

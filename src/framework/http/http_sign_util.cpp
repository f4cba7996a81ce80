#include "framework/http/http_sign_util.h"

#include <map>

#include "engine/platform/log.h"
#include "framework/date_util.h"
#include "framework/md5.h"
#include "framework/random_util.h"

namespace Quillon {

namespace {

void AddIdentity(HttpFields& fields, const std::string& prefix, const std::string& appId,
                 const std::string& appSecret) {
  if (appId.empty() || appSecret.empty())
    LogWarning("the application id [{0}] or its secret is invalid", appId);
  fields[prefix + "appid"] = appId;
  fields[prefix + "timestamp"] = std::to_string(DateUtil::GetCurMillisecond());
  fields[prefix + "subject"] = RandomUtil::RandomString(HttpSignUtil::SUBJECT_LENGTH);
  fields[prefix + "stype"] = HttpSignUtil::SIGN_TYPE;
}

}  // namespace

HttpFields HttpSignUtil::SignHeader(const std::string& appId, const std::string& appSecret,
                                    const HttpFields& headerDict, const HttpFields& paramsDict) {
  HttpFields header;
  AddIdentity(header, "", appId, appSecret);
  const std::string query = Query(paramsDict);
  header["sign"] = Md5(query + (query.empty() ? "" : "&") + Query(header) + "&appsecret=" + appSecret);
  for (const auto& [key, value] : headerDict) {
    if (header.contains(key)) LogWarning("Repeat header key=[{0}]", key);
    header[key] = value;
  }
  return header;
}

HttpFields HttpSignUtil::SignParam(const std::string& appId, const std::string& appSecret,
                                   HttpFields paramsDict) {
  const std::string prefix = PARAM_KEY_PREFIX;
  AddIdentity(paramsDict, prefix, appId, appSecret);
  paramsDict[prefix + "sign"] = Md5(Query(paramsDict) + "&" + prefix + "appsecret=" + appSecret);
  return paramsDict;
}

std::string HttpSignUtil::Query(const HttpFields& paramsDict) {
  std::string query;
  for (const auto& [key, value] : std::map(paramsDict.begin(), paramsDict.end())) {
    if (!value.empty()) query += (query.empty() ? "" : "&") + key + "=" + value;
  }
  return query;
}

}  // namespace Quillon

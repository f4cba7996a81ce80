#include "framework/version_util.h"

#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/types/fields.h"
#include "engine/types/string_util.h"
#include "framework/extend_util.h"

namespace Quillon {

std::vector<int> VersionUtil::GetVersionList(const std::string& version) {
  const std::vector<std::string_view> parts = Split(version, '.');
  if (parts.size() != VERSION_NUM) {
    LogError("version:{0} format error", version);
    return {};
  }
  std::vector<int> numbers;
  for (std::string_view part : parts) {
    int& number = numbers.emplace_back(0);
    if (!SetFromText(TypeOf<int>(), &number, part)) {
      LogError("parse version:{0} fail, {1} is not digit, exp:{2}", version, part, "no integer");
    }
  }
  return numbers;
}

int VersionUtil::CmpVersion(const std::vector<int>& one, const std::vector<int>& another) {
  if (one.size() != another.size()) {
    LogError("version length not equal, one:{0}, another:{1}", ExtendUtil::EasyToString(one),
             ExtendUtil::EasyToString(another));
    return 0;
  }
  const auto [a, b] = std::ranges::mismatch(one, another);
  return a == one.end() ? 0 : *a - *b;
}

int VersionUtil::CmpVersion(const std::string& one, const std::string& another) {
  return CmpVersion(GetVersionList(one), GetVersionList(another));
}

bool VersionUtil::IsProdVersion() { return IsProdVersion(application.version); }

}  // namespace Quillon

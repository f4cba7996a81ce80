#pragma once

#include <string>
#include <vector>

#include "framework/names.h"

namespace Quillon {

// Versions of three numbers: 1.10.0 is later than 1.9.3.
class VersionUtil {
 public:
  static constexpr const char* MIN_PROD_VERSION = "1.0.0";
  static constexpr int VERSION_NUM = 3;

  static std::vector<int> GetVersionList(const std::string& version);  // empty when there are not three parts
  // Above 0 when `one` is the later; 0 also when the two can't be compared.
  static int CmpVersion(const std::vector<int>& one, const std::vector<int>& another);
  static int CmpVersion(const std::string& one, const std::string& another);

  static bool IsProdVersion(const std::string& version) { return CmpVersion(version, MIN_PROD_VERSION) >= 0; }
  static bool IsProdVersion();  // the running program
};

}  // namespace Quillon

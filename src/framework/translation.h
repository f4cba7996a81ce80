#pragma once

#include <map>
#include <string>
#include <unordered_map>

namespace Quillon {

// Says in one language what was put together from texts of another: "96/分鐘" becomes "96/分钟". What is in no
// table, like the 96, stays as it is.
class Translation {
 public:
  using Texts = std::unordered_map<std::string, std::string>;  // by their keys

  Translation() = default;  // changes nothing
  Translation(const Texts& from, const Texts& to);
  std::string operator()(const std::string& text) const;

 private:
  std::map<std::string, std::string, std::less<>> phrases;
};

}  // namespace Quillon

#pragma once

#include <string>
#include <string_view>

namespace Quillon {

// 32 lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);

}  // namespace Quillon

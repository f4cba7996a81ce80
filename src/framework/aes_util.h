#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon {

// Texts encrypted with AES-256 block by block, as Base64. Equal blocks stay equal: it hides a value from a
// glance, not from an expert. Failures are thrown.
class AesUtil {
 public:
  // Fills up keys of fewer than 32 characters. None is built in.
  static inline std::string KEY_APPEND;

  static std::string Encrypt(const std::string& plainText, const std::string& key);
  static std::string Decrypt(const std::string& encryptText, const std::string& key);
  static std::string DecryptSafe(const std::string& encryptText, const std::string& key,
                                 const std::string& defaultVal);
  static std::string FixKeyLength(const std::string& key);
};

}  // namespace Quillon

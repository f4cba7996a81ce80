/*
 * Hashes the bytes in one call to OpenSSL and writes each byte of the digest as two hexadecimal
 * digits.
 */
#include "framework/md5.h"

#include <fmt/core.h>
#include <openssl/evp.h>

#include <span>
#include <stdexcept>

namespace Quillon {

std::string Md5(std::string_view bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr)) {
    // EVP_Digest fails where the library is set up without MD5.
    throw std::runtime_error("no MD5 here");
  }
  std::string text;
  // Only the first size bytes are filled; the buffer has room for the longest digest. The zero in
  // the format keeps 0x0a as "0a".
  for (const unsigned char byte : std::span(digest, size)) text += fmt::format("{:02x}", byte);
  return text;
}

}  // namespace Quillon

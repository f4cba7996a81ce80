#include "framework/aes_util.h"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

#include "engine/platform/log.h"

namespace Quillon {

namespace {

constexpr std::size_t KEY_LENGTH = 32;

void Check(bool worked) {
  if (!worked) throw std::runtime_error("AES failed");
}

const unsigned char* Bytes(const std::string& text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

std::string Cipher(const std::string& text, const std::string& key, bool encrypts) {
  const std::string wholeKey = AesUtil::FixKeyLength(key);
  if (wholeKey.size() != KEY_LENGTH) throw std::invalid_argument("the key is too short");
  std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(),
                                                                     EVP_CIPHER_CTX_free);
  Check(EVP_CipherInit_ex(context.get(), EVP_aes_256_ecb(), nullptr, Bytes(wholeKey), nullptr, encrypts));
  std::string result(text.size() + EVP_MAX_BLOCK_LENGTH, '\0');
  auto* out = reinterpret_cast<unsigned char*>(result.data());
  int size = 0, rest = 0;
  Check(EVP_CipherUpdate(context.get(), out, &size, Bytes(text), static_cast<int>(text.size())));
  Check(EVP_CipherFinal_ex(context.get(), out + size, &rest));
  result.resize(size + rest);
  return result;
}

std::string ToBase64(const std::string& bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), Bytes(bytes),
                              static_cast<int>(bytes.size())));
  return text;
}

std::string FromBase64(const std::string& text) {
  std::string bytes(text.size() / 4 * 3, '\0');
  Check(text.size() % 4 == 0 && EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), Bytes(text),
                                                static_cast<int>(text.size())) >= 0);
  const std::size_t padding = text.size() - text.find_last_not_of('=') - 1;
  bytes.resize(bytes.size() - std::min(padding, bytes.size()));
  return bytes;
}

}  // namespace

std::string AesUtil::Encrypt(const std::string& plainText, const std::string& key) {
  return ToBase64(Cipher(plainText, key, true));
}

std::string AesUtil::Decrypt(const std::string& encryptText, const std::string& key) {
  return Cipher(FromBase64(encryptText), key, false);
}

std::string AesUtil::DecryptSafe(const std::string& encryptText, const std::string& key,
                                 const std::string& defaultVal) {
  if (encryptText.empty()) return defaultVal;
  try {
    return Decrypt(encryptText, key);
  } catch (const std::exception& e) {
    LogError("decrypt fail, err:{0}", e.what());
    return defaultVal;
  }
}

std::string AesUtil::FixKeyLength(const std::string& key) {
  return (key.size() < KEY_LENGTH ? key + KEY_APPEND : key).substr(0, KEY_LENGTH);
}

}  // namespace Quillon

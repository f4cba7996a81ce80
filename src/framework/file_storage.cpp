#include "framework/file_storage.h"

#include "framework/file_util.h"
#include "framework/storage_config.h"

namespace Quillon {

namespace {

// The path of that name inside the folder, and never one outside.
std::filesystem::path Inside(const std::filesystem::path& folder, const std::string& name) {
  const std::filesystem::path path = (folder / name).lexically_normal();
  if (*path.lexically_relative(folder).begin() == "..") throw std::invalid_argument("no key: " + name);
  return path;
}

std::filesystem::path Folder(const std::string& storageKey) {
  return Inside(StorageConfig::STORAGE_PATH_PREFIX(), storageKey);
}

std::filesystem::path File(const std::string& storageKey, const std::string& key) {
  return Inside(Folder(storageKey), key + ".json");
}

}  // namespace

void FileStorage::Init(const std::string& storageId, bool /*shouldEncrypt*/) {
  LogError("ignore encrypt!");
  ChangeStorageId(storageId);
}

void FileStorage::ChangeStorageId(const std::string& storageId) {
  if (storageId.empty()) throw std::invalid_argument("StorageKey is null or empty.");
  currentStorageKey = storageId;
}

bool FileStorage::SaveStr(const std::string& key, const std::string& data) {
  return FileUtil::WriteFile(File(currentStorageKey, key), data);
}

std::optional<std::string> FileStorage::LoadStr(const std::string& key) {
  return FileUtil::ReadFile(File(currentStorageKey, key));
}

bool FileStorage::Remove(const std::string& key) {
  FileUtil::DeleteFile(File(currentStorageKey, key));
  return true;
}

bool FileStorage::RemovePrefix(const std::string& prefix) {
  FileUtil::DeleteDir(Inside(Folder(currentStorageKey), prefix));
  return true;
}

bool FileStorage::RemoveAll() {
  FileUtil::DeleteDir(Folder(currentStorageKey));
  return true;
}

void FileStorage::KeepUnreadable(const std::string& key) {
  const std::filesystem::path file = File(currentStorageKey, key);
  std::filesystem::copy_file(file, std::filesystem::path(file) += ".unreadable",
                             std::filesystem::copy_options::skip_existing);
}

}  // namespace Quillon

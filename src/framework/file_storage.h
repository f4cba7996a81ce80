#pragma once

#include "framework/i_storage.h"

namespace Quillon {

// The same with one file for each key, in a folder for each storage id. Keys may hold slashes for folders of
// their own; a prefix is the name of such a folder. It encrypts nothing.
class FileStorage : public IStorage {
 public:
  void Init(const std::string& storageId, bool shouldEncrypt) override;
  void ChangeStorageId(const std::string& storageId) override;
  bool SaveStr(const std::string& key, const std::string& data) override;
  std::optional<std::string> LoadStr(const std::string& key) override;
  bool Remove(const std::string& key) override;
  bool RemovePrefix(const std::string& prefix) override;
  bool RemoveAll() override;
  void SaveInTransaction(const std::function<void()>& saves) override { saves(); }

 protected:
  void KeepUnreadable(const std::string& key) override;

 private:
  std::string currentStorageKey;
};

}  // namespace Quillon

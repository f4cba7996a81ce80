#pragma once

#include <functional>
#include <optional>

#include "framework/json_util.h"

namespace Quillon {

enum class LoadState {
  LOADED,      // if single values of it could not be read, the text is kept aside all the same
  ABSENT,      // nothing is stored
  UNREADABLE,  // a text is stored that is no such record; it is kept aside when the key is written again
  FAILED,      // the store can't say; the key is not written for the rest of the run
};

// Keeps texts, most of them records in JSON, under text keys. Failures of the medium are thrown.
class IStorage {
 public:
  virtual ~IStorage() = default;
  virtual void Init(const std::string& storageId, bool shouldEncrypt) = 0;
  virtual void ChangeStorageId(const std::string& storageId) = 0;  // each id has keys of its own

  // True when it is stored. A record that has no JSON form, or is null, leaves the old one in place.
  template <class T>
  bool Save(const std::string& key, const T& data) {
    const std::string text = JsonUtil::ToString(data);
    return !IsNothing(text) && SaveStr(key, text);
  }
  virtual bool SaveStr(const std::string& key, const std::string& data) = 0;

  // Null when there is nothing to be had; `state` tells why. In place of an UNREADABLE record it answers the one of
  // the backup.
  template <class T>
  std::shared_ptr<T> Load(const std::string& key, LoadState* state = nullptr) {
    const std::optional<std::string> text = LoadStr(key);
    std::shared_ptr<T> record;
    LoadState found = LoadState::ABSENT;
    if (text && !IsNothing(*text)) {
      bool isWhole = false;
      record = JsonUtil::ToRecord<T>(*text, isWhole);
      found = record ? LoadState::LOADED : LoadState::UNREADABLE;
      if (!isWhole) KeepUnreadable(key);
      if (const std::string older = record ? "" : LoadBackupStr(key); !older.empty()) {
        record = JsonUtil::ToRecord<T>(older, isWhole);
      }
    }
    if (state) *state = found;
    return record;
  }
  virtual std::optional<std::string> LoadStr(const std::string& key) = 0;

  // True when something was removed.
  virtual bool Remove(const std::string& key) = 0;
  virtual bool RemovePrefix(const std::string& prefix) = 0;
  virtual bool RemoveAll() = 0;

  // Stores all that `saves` saves, or nothing of it. Much faster than one by one.
  virtual void SaveInTransaction(const std::function<void()>& saves) = 0;

  // Backs everything up as it is now, for the day on which the store is found damaged.
  virtual void MakeBackup() {}

  // Called when the store was damaged and begins anew with what could be read. The old one is kept.
  std::function<void()> onRecovery;

 protected:
  // Called before the owner of the key can put something new in the place of a text that can't be read, or
  // not whole.
  virtual void KeepUnreadable(const std::string& key) = 0;
  virtual std::string LoadBackupStr(const std::string& /*key*/) { return {}; }  // from the backup

 private:
  static bool IsNothing(const std::string& text) { return text.empty() || text == "null"; }
};

}  // namespace Quillon

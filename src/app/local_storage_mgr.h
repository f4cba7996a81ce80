#pragma once

#include <set>

#include "framework/i_storage.h"

namespace Tamber {

// What the player has to be told about the saved game.
enum class StorageFault {
  CANNOT_OPEN,  // nothing is loaded or saved in this run; the file stays as it is
  CANNOT_READ,  // a part of it is lost for now, but kept in the file
  CANNOT_SAVE,  // the disk is full, say
};

// The way of all game code to the saved game. It throws nothing but from LoadStr: a failure is logged, noted for
// whoever tells the player, and answered with false or null.
class LocalStorageMgr {
 public:
  static std::unique_ptr<LocalStorageMgr> INSTANCE;

  LocalStorageMgr();

  void Init(const std::string& userId);
  bool InitFinish() const { return hasInit; }
  void StopSave() { stopSave = true; }  // for the rest of the run

  // True only when it is stored.
  template <class T>
  bool Save(const std::string& key, const T& data) {
    return Write("Save data error", [&] { return storage->Save(key, data); });
  }
  bool SaveStr(const std::string& key, const std::string& data) {
    return Write("Save string data error", [&] { return storage->SaveStr(key, data); });
  }
  // Stores in one go what `saves` saves, many times faster than one by one. False when nothing of it is
  // stored, whatever the single saves answered.
  bool SaveInTransaction(const std::function<void()>& saves);
  // Once all records are loaded: unless one was lost, they serve as the backup from now on.
  void MakeBackup();

  // Null when there is nothing to be had, for the reason that `state` tells. Defaults may then be saved in
  // its place: what was there and could not be read is safe.
  template <class T>
  std::shared_ptr<T> Load(const std::string& key, LoadState* state = nullptr) {
    std::shared_ptr<T> record;
    LoadState found = LoadState::FAILED;
    if (hasInit) {
      Guard(StorageFault::CANNOT_READ, "Load data error", [&] { record = storage->Load<T>(key, &found); });
    }
    if (found == LoadState::UNREADABLE) faults.insert(StorageFault::CANNOT_READ);
    if (state) *state = found;
    return record;
  }
  std::optional<std::string> LoadStr(const std::string& key) { return storage->LoadStr(key); }

  void Remove(const std::string& key);
  void RemovePrefix(const std::string& prefix);  // every key that begins with it
  void RemoveAll();

  const std::set<StorageFault>& GetFaults() const { return faults; }  // so far
  // When everything was on the disk for the last time, in milliseconds; none while saving works.
  std::optional<std::int64_t> GetUnsavedSinceMs() const;

 private:
  bool Guard(StorageFault fault, const std::string& errorText, const std::function<void()>& work);
  bool Write(const std::string& errorText, const std::function<bool()>& save);

  std::unique_ptr<IStorage> storage;
  bool hasInit = false;
  bool stopSave = false;
  std::int64_t lastSavedMs = 0;
  bool isUnsaved = false;
  std::set<StorageFault> faults;
  std::set<std::string> loggedErrors;
};

}  // namespace Tamber

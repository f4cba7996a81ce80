#pragma once

#include <exception>
#include <set>

#include "framework/file_lock.h"
#include "framework/i_storage.h"
#include "framework/sqlite_mgr.h"

namespace SQLite {
class Exception;
}

namespace Quillon {

// The saved game: one SQLite file with a table of keys and values for each storage id.
//
// Each text has a checksum in a row of its own ("user.sum"); one without is from an older version, and counts as
// whole. Fields that a damaged one has lost come from the backup, and `onRecovery` tells of it.
//
// What can't be read is never lost. Before anything is written over a text that is no record, or not the one that was
// saved, the text is copied to a key of its own beside it ("user.unreadable.57"); a key whose text could not be asked
// for is not written at all. A damaged file is kept under a spare name, and a new one begins with the rows that it
// still gives, and with those of a backup where it gives none.
//
// One game at a time owns the file, so that a second one can't write over its progress.
class SqliteStorage : public IStorage {
 public:
  void Init(const std::string& storageId, bool theShouldEncrypt) override;
  void ChangeStorageId(const std::string& storageId) override;
  bool SaveStr(const std::string& key, const std::string& data) override;
  std::optional<std::string> LoadStr(const std::string& key) override;
  bool Remove(const std::string& key) override;
  bool RemovePrefix(const std::string& prefix) override;
  bool RemoveAll() override;
  void SaveInTransaction(const std::function<void()>& saves) override;
  void MakeBackup() override;

  static bool IsInUse();  // by another game

  SqliteMgr sqliteMgr;

 protected:
  void KeepUnreadable(const std::string& key) override;
  std::string LoadBackupStr(const std::string& key) override;

 private:
  using Keys = std::set<std::pair<std::string, std::string>>;  // with the table they belong to

  // Does the work. When it fails for a reason that can be mended, mends it and does the work again.
  template <class Work>
  auto WithRetry(Work&& work);
  void Open();
  std::optional<std::string> QueryBackup(const std::string& sql,
                                         const SqliteMgr::Parameters& parameters = {});
  std::string Complete(const std::string& key, const std::string& damaged);
  void Repair(const SQLite::Exception& fault);
  void Recover();
  void LetFileGrow();
  void MakeRecovered(const std::filesystem::path& path);
  static void InstallRecovered();
  void SaveInside(const std::function<void()>& saves);
  void UseTable(const std::string& storageId);
  void MakeTable(SqliteMgr& file);
  void CheckReady();
  std::string TableName() const;

  FileLock ownership;
  std::string currentTable;
  bool shouldEncrypt = false;
  bool isInTransaction = false;         // inside of SaveInTransaction, which does all of its work again
  std::exception_ptr transactionFault;  // one of them has failed, so none counts
  Keys unreadableKeys;
  Keys unreachableKeys;
};

}  // namespace Quillon

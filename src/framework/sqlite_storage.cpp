#include "framework/sqlite_storage.h"

#include <sqlite3.h>
#include <SQLiteCpp/Exception.h>

#include "engine/time/wall_clock.h"
#include "framework/aes_util.h"
#include "framework/storage_config.h"

namespace Quillon::inline Storage {

namespace {

std::filesystem::path FilePath() {
  return StorageConfig::STORAGE_PATH_PREFIX() / StorageConfig::DEFAULT_SQLITE_FILE_NAME;
}

void CheckStorageId(const std::string& storageId) {
  if (storageId.empty()) throw std::invalid_argument("StorageKey is null or empty.");
}

}  // namespace

void SqliteStorage::Init(const std::string& storageId, bool theShouldEncrypt) {
  CheckStorageId(storageId);
  shouldEncrypt = theShouldEncrypt;
  const std::filesystem::path folder = StorageConfig::STORAGE_PATH_PREFIX();
  if (std::filesystem::create_directories(folder))
    LogInfo("Create Storage Directory: [{0}]", folder.string());
  LogInfo("Init sqlite manager, filepath: [{0}]", FilePath().string());
  sqliteMgr.OpenConnection(FilePath());
  UseTable(storageId);
}

void SqliteStorage::ChangeStorageId(const std::string& storageId) {
  CheckStorageId(storageId);
  UseTable(storageId);
}

void SqliteStorage::UseTable(const std::string& storageId) {
  currentTable = storageId;
  sqliteMgr.CheckConnection();
  if (sqliteMgr.ExistTable(currentTable)) return;
  sqliteMgr.Execute("CREATE TABLE " + TableName() + " (key Text UNIQUE NOT NULL, value Text)");
  LogInfo("Create table: [{0}]", currentTable);
}

void SqliteStorage::CheckReady() {
  if (!sqliteMgr.CheckConnection()) UseTable(currentTable);
}

// Quoted, so that no id can say anything else than the name of a table.
std::string SqliteStorage::TableName() const {
  std::string name = "\"";
  for (char c : currentTable) name += c == '"' ? "\"\"" : std::string(1, c);
  return name + '"';
}

bool SqliteStorage::SaveStr(const std::string& key, const std::string& data) {
  if (key.empty()) return false;
  if (unreachableKeys.contains({currentTable, key})) {
    throw std::runtime_error("[" + key + "] could not be read, so nothing is written over it");
  }
  CheckReady();
  if (unreadableKeys.contains({currentTable, key})) {
    sqliteMgr.Execute("INSERT INTO " + TableName() +
                          " SELECT key || '.unreadable.' || (SELECT max(rowid) + 1 FROM " + TableName() +
                          "), value FROM " + TableName() + " WHERE key=?",
                      {key});
    unreadableKeys.erase({currentTable, key});
  }
  return sqliteMgr.Execute("INSERT INTO " + TableName() +
                               " VALUES (?, ?) ON CONFLICT (key) DO UPDATE SET value=excluded.value",
                           {key, shouldEncrypt ? AesUtil::Encrypt(data, StorageConfig::ENCRYPT_KEY) : data}) >
         0;
}

std::optional<std::string> SqliteStorage::LoadStr(const std::string& key) {
  std::optional<std::string> value;
  try {
    CheckReady();
    value = sqliteMgr.ExecuteScalar("SELECT value FROM " + TableName() + " WHERE key=?", {key});
  } catch (...) {
    unreachableKeys.insert({currentTable, key});
    throw;
  }
  if (!shouldEncrypt || !value || value->empty()) return value;
  const std::string text = AesUtil::DecryptSafe(*value, StorageConfig::ENCRYPT_KEY, "");
  if (text.empty()) KeepUnreadable(key);
  return text;
}

void SqliteStorage::KeepUnreadable(const std::string& key) { unreadableKeys.insert({currentTable, key}); }

bool SqliteStorage::Remove(const std::string& key) {
  CheckReady();
  return sqliteMgr.Execute("DELETE FROM " + TableName() + " WHERE key=?", {key}) > 0;
}

bool SqliteStorage::RemovePrefix(const std::string& prefix) {
  CheckReady();
  return sqliteMgr.Execute("DELETE FROM " + TableName() + " WHERE substr(key, 1, length(?1))=?1", {prefix}) >
         0;
}

bool SqliteStorage::RemoveAll() {
  try {
    CheckReady();
    return sqliteMgr.Execute("DELETE FROM " + TableName()) > 0;
  } catch (const SQLite::Exception& e) {
    if (e.getErrorCode() != SQLITE_CORRUPT && e.getErrorCode() != SQLITE_NOTADB) throw;
    sqliteMgr.CloseConnection();
    std::filesystem::rename(FilePath(), FilePath() += ".damaged." + std::to_string(wallClock.UtcMs()));
    return true;
  }
}

void SqliteStorage::SaveTogether(const std::function<void()>& saves) {
  CheckReady();
  const Keys unreadableBefore = unreadableKeys;
  try {
    sqliteMgr.InTransaction(saves);
  } catch (...) {
    unreadableKeys = unreadableBefore;  // the copies that were made are undone with the rest
    throw;
  }
}

}  // namespace Quillon::inline Storage

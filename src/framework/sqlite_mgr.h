#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/names.h"

namespace SQLite {
class Database;
class Exception;
class Statement;
}  // namespace SQLite

namespace Quillon {

// The disk is full, or the share of it that the player may have.
bool IsDiskFull(const SQLite::Exception& fault);

// One connection to a database file. Others may look into the file meanwhile, and a killed program leaves it
// whole. Failures are thrown.
class SqliteMgr {
 public:
  static constexpr const char* SQLITE_MASTER_TABLE_NAME = "sqlite_master";
  using Parameters = std::vector<std::string>;  // for the question marks of a statement
  using Row = std::map<std::string, std::string>;

  SqliteMgr();
  ~SqliteMgr();

  // Makes a missing file. One that is known to be damaged is read as far as it goes.
  void OpenConnection(const std::filesystem::path& path, bool isDamaged = false);
  bool CheckConnection();  // false when it was closed, and is open again
  void CloseConnection();
  const std::filesystem::path& GetPath() const { return filePath; }

  int Execute(const std::string& sql, const Parameters& parameters = {});  // how many rows changed
  std::optional<std::string> ExecuteScalar(const std::string& sql, const Parameters& parameters = {});
  std::vector<Row> ExecuteQuery(const std::string& sql, const Parameters& parameters = {});
  std::optional<Row> ExecuteQueryOne(const std::string& sql, const Parameters& parameters = {});
  bool ExistTable(const std::string& tableName);

  void CheckIntegrity();                           // throws SQLITE_CORRUPT when its parts don't fit together
  void CopyTo(const std::filesystem::path& path);  // everything as it is now, into another file
  void Checkpoint();  // moves the write-ahead log into the file itself, which gives its room on the disk back
  void InTransaction(const std::function<void()>& work);  // all of it or, when something throws, nothing

 private:
  SQLite::Statement Prepare(const std::string& sql, const Parameters& parameters);

  std::filesystem::path filePath;
  std::unique_ptr<SQLite::Database> connection;
};

}  // namespace Quillon

#pragma once

#include <filesystem>
#include <string>

#include "framework/names.h"

namespace Quillon {

class SqliteMgr;

// Writes into `to`, a new file with that table, what the damaged file still gives of it, and what is missing then from
// the file's backup, if there is one. The damaged file stays as it is. The table's name is quoted already.
void RecoverRows(const std::filesystem::path& damaged, const std::filesystem::path& backup, SqliteMgr& to,
                 const std::string& table);

}  // namespace Quillon

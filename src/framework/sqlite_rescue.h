#pragma once

#include <filesystem>
#include <string>

#include "framework/names.h"

namespace Quillon {

class SqliteMgr;

// Writes into `to` what the damaged file still gives of a table, and what is missing then from the file's second
// copy, if there is one. The damaged file stays as it is. The table's name is quoted already.
void RescueRows(const std::filesystem::path& damaged, const std::filesystem::path& copy, SqliteMgr& to,
                const std::string& table);

}  // namespace Quillon

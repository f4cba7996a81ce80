#pragma once

#include <map>
#include <string>

#include "framework/config_util.h"

// Small tables for the accessors of a test, in place of those that come with the game.
class StoredTables {
 public:
  explicit StoredTables(std::initializer_list<std::pair<const std::string, std::string>> list) {
    Tamber::ConfigUtil::LoadStored = [tables = std::map(list)](const std::string& key) {
      const auto found = tables.find(key);
      return found == tables.end() ? std::string() : found->second;
    };
  }
  ~StoredTables() {
    Tamber::ConfigUtil::LoadStored = [](const std::string&) { return std::string(); };
  }
  StoredTables(const StoredTables&) = delete;
  StoredTables& operator=(const StoredTables&) = delete;
};

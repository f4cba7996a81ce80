#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "data/tables/main_config_accessor.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/platform/resources.h"
#include "framework/config_util.h"

namespace {

using namespace Tamber;
using nlohmann::json;

// The first value of a table that did not arrive in the records, or nothing: a misspelt field, say. Members
// of enumerations have names in tables and numbers in records.
std::string FindLost(const json& table, const json& records, const std::string& place) {
  if (table.is_string() && records.is_number_integer()) return "";
  if (table.is_primitive())
    return table == records ? "" : place + " = " + table.dump() + ", not " + records.dump();
  for (const auto& [key, value] : table.items()) {
    const std::string here = place + "/" + key;
    const json* record = nullptr;
    if (records.is_object() && records.contains(key)) record = &records[key];
    if (records.is_array() && std::stoul(key) < records.size()) record = &records[std::stoul(key)];
    if (!record) return here;
    if (std::string lost = FindLost(value, *record, here); !lost.empty()) return lost;
  }
  return "";
}

// Every table that came with the game is read whole, in the order of the registry, and fits together. The log
// tells what was read in the place of a broken newer copy.
TEST(ShippedTables, Load) {
  std::vector<std::string> order, faults;
  ConfigUtil::LoadStored = [&](const std::string& key) {
    order.push_back(key);
    return std::string("{");
  };
  LogSink sink([&](LogType type, const std::string& line, const std::string&) {
    const std::string read = "get config:", from = " from resources instead";
    if (line.starts_with(read)) {
      const json records = json::parse(line.substr(read.size(), line.size() - read.size() - from.size()));
      const std::string lost =
          FindLost(json::parse(ReadResource(order.back()).value_or("{}")), records, order.back());
      if (!lost.empty()) faults.push_back(lost);
    } else if (type != LogType::LOG && !line.starts_with("get config") && !line.ends_with("content:[{]")) {
      faults.push_back(line);
    }
  });
  MainConfigAccessor::INSTANCE->Init();
  MainConfigAccessor::INSTANCE->CheckConfig();
  ConfigUtil::LoadStored = [](const std::string&) { return std::string(); };

  EXPECT_EQ(faults, std::vector<std::string>());
  ASSERT_EQ(order.size(), 35u);
  EXPECT_EQ(order.front(), "config/user_level");
  EXPECT_EQ(order[1], "config/scene");
  EXPECT_EQ(order.back(), "config/racing_car");

  EXPECT_EQ(CarConfigAccessor::INSTANCE->GetSingleRocket()->id, 34);
  EXPECT_EQ(GuestConfigAccessor::INSTANCE->GetAllSceneDecorate(10).size(), 6u);
  EXPECT_EQ(RacingCarConfigAccessor::INSTANCE->GetAllRacingCarPartConfig().size(), 4u);
}

}  // namespace

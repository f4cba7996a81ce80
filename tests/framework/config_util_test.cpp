#include "framework/config_util.h"

#include <gtest/gtest.h>

#include "engine/platform/resources.h"
#include "support/temporary_folder.h"

namespace {

using Tamber::ConfigUtil;

struct Row {
  int id = 0;
  FIELDS(Row, id)
};

class Tables : public testing::Test {
 protected:
  Tables() {
    ConfigUtil::LoadStored = [this](const std::string&) { return stored; };
  }
  ~Tables() override {
    ConfigUtil::LoadStored = [](const std::string&) { return std::string(); };
  }
  void Ship(const char* text) { resources.Write("rows.json", text); }
  static std::vector<int> Load(bool (*isEnough)(const std::vector<Row>&) = [](const auto&) { return true; }) {
    std::vector<int> ids;
    for (const Row& row : ConfigUtil::LoadJson<std::vector<Row>>("rows", isEnough)) ids.push_back(row.id);
    return ids;
  }
  const TemporaryResources resources;
  std::string stored;
  engine::LogRecord log;
};

TEST_F(Tables, TheNewerCopyWinsUnlessItIsBroken) {
  Ship(R"([{"id":1}])");
  stored = R"([{"id":2},{"id":3}])";
  EXPECT_EQ(Load(), (std::vector{2, 3}));
  EXPECT_TRUE(log.lines.empty());
  stored = R"([{"id":2},{"id":"x"}])";
  EXPECT_EQ(Load(), std::vector{1});
  EXPECT_TRUE(log.Has("get config at path:rows from storage fail"));
  EXPECT_TRUE(log.Has(R"(get config:[{"id":1}] from resources instead)"));
  stored = "[]";
  EXPECT_TRUE(Load().empty());
  EXPECT_EQ(Load([](const auto& rows) { return !rows.empty(); }), std::vector{1});
}

TEST_F(Tables, AMissingOrBrokenTableIsNamedAndEmpty) {
  EXPECT_TRUE(Load().empty());
  EXPECT_TRUE(log.Has("the table rows is missing"));
  Ship(R"([{"id":1},{"id":[]}])");
  EXPECT_TRUE(Load().empty());
  EXPECT_TRUE(log.Has("the table rows is broken: [1].id: no fitting integer: []"));
}

}  // namespace

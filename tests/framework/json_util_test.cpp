#include "framework/json_util.h"
#include "framework/static_type.h"

#include <gtest/gtest.h>

#include <limits>
#include <map>
#include <random>

#include "engine/types/geometry.h"
#include "engine/types/ordered_map.h"
#include "framework/big_number.h"

namespace {

using namespace Quillon;

ENUMERATION(Kind, COIN, DIAMOND = 5)

struct Item {
  Kind type = Kind::COIN;
  BigNumber number;
  std::vector<std::shared_ptr<Item>> itemList;
  FIELDS(Item, type, number, itemList)
};

struct Everything : Item {
  std::string name;
  bool open = true;
  float ratio = 0.1f;
  double share = 1e20;
  std::int64_t endMs = -9000000000;
  engine::Vec2Int range{3, 4};
  std::map<Kind, int> counts;
  engine::OrderedMap<int, std::vector<int>> scenes;
  std::shared_ptr<Item> reward;
  int Rest() const { return 7; }
  FIELDS_OF(Everything, Item, name, open, ratio, share, endMs, range, counts, scenes, reward)
  GETTERS(Everything, Rest)
};

struct Defaults {
  std::vector<int> list{1, 2};
  std::map<std::string, std::vector<int>> map{{"a", {1}}, {"b", {2}}};
  Item item{Kind::DIAMOND, 3, {}};
  int level = 9;
  FIELDS(Defaults, list, map, item, level)
};

TEST(Json, WritesTheFormOfSavedRecords) {
  Everything record;
  record.type = Kind::DIAMOND;
  record.number = 1500;
  record.name = "\"\\\n\x1f \u4f60\U0001F697\u2028";
  record.counts = {{Kind::DIAMOND, 5}};
  record.scenes = {{10, {1}}, {9, {}}};
  EXPECT_EQ(
      JsonUtil::ToString(record),
      "{\"type\":5,\"number\":{\"value\":1500.0},\"itemList\":[],"
      "\"name\":\"\\\"\\\\\\n\\u001f \u4f60\U0001F697\\u2028\",\"open\":true,\"ratio\":0.1,\"share\":1E+20,"
      "\"endMs\":-9000000000,\"range\":{\"x\":3,\"y\":4,\"magnitude\":5.0,\"sqrMagnitude\":25},"
      "\"counts\":{\"DIAMOND\":5},\"scenes\":{\"10\":[1],\"9\":[]},\"reward\":null,\"Rest\":7}");
  EXPECT_EQ(JsonUtil::ToString(std::shared_ptr<Item>()), "null");
}

TEST(Json, ReadsBackWhatItWrote) {
  Everything record;
  record.name = "\U0001F697 \u2029 \r\n";
  record.scenes = {{10, {1, 2}}, {9, {}}};
  record.reward = std::make_shared<Item>();
  record.reward->itemList = {std::make_shared<Item>(), nullptr};
  const std::string text = JsonUtil::ToString(record);
  auto read = JsonUtil::ToObject<Everything>(text);
  ASSERT_TRUE(read);
  EXPECT_EQ(JsonUtil::ToString(*read), text);
  EXPECT_EQ(read->name, record.name);

  std::vector<double> numbers{std::numeric_limits<double>::infinity(), 5e-324, 1.7976931348623157e308};
  std::mt19937_64 random(1);
  for (int i = 0; i < 1000; ++i)
    numbers.push_back(std::ldexp(random(), static_cast<int>(random() % 600) - 300));
  EXPECT_EQ(*JsonUtil::ToObject<std::vector<double>>(JsonUtil::ToString(numbers)), numbers);
}

TEST(Json, ReadsIntoWhatTheConstructorMade) {
  auto read = JsonUtil::ToObject<Defaults>(
      R"({"list":[3],"map":{"a":[7],"c":[8]},"item":{"number":{"value":4}},"Level":4,"new":{"x":[1]}})");
  ASSERT_TRUE(read);
  EXPECT_EQ(read->list, (std::vector{1, 2, 3}));
  EXPECT_EQ(read->map, (std::map<std::string, std::vector<int>>{{"a", {7}}, {"b", {2}}, {"c", {8}}}));
  EXPECT_EQ(read->item.type, Kind::DIAMOND);
  EXPECT_EQ(read->item.number, 4);
  EXPECT_EQ(read->level, 4);
}

TEST(Json, EnumerationsByNumberOrName) {
  EXPECT_EQ(*JsonUtil::ToObject<std::vector<Kind>>(R"([5,"diamond",77])"),
            (std::vector{Kind::DIAMOND, Kind::DIAMOND, Kind{77}}));
  EXPECT_EQ((*JsonUtil::ToObject<std::map<Kind, int>>(R"({"0":1,"Diamond":2})")),
            (std::map<Kind, int>{{Kind::COIN, 1}, {Kind::DIAMOND, 2}}));
}

TEST(Json, RefusesWhatDoesNotFit) {
  const char* cases[] = {R"({"level":"x"})",
                         R"({"level":1.5})",
                         R"({"level":null})",
                         R"({"level":3000000000})",
                         R"({"item":{"number":5}})",
                         R"({"item":{"number":null}})",
                         R"({"list":{}})",
                         R"({"level":4)",
                         R"([])"};
  for (const char* text : cases) {
    engine::LogRecord log;
    EXPECT_FALSE(JsonUtil::ToObject<Defaults>(text)) << text;
    EXPECT_EQ(log.lines.size(), 1u);
    EXPECT_TRUE(log.Has(text));
    EXPECT_ANY_THROW(JsonUtil::ToObject<Defaults>(text, true));
  }
  engine::LogRecord log;
  JsonUtil::ToObject<Item>(R"({"itemList":[null,{"type":"GOLD"}]})");
  EXPECT_TRUE(log.Has("itemList[1].type: no member: \"GOLD\""));
}

// From a server, say, that means no good.
TEST(Json, NoTextIsTooDeepToBeRefused) {
  constexpr int DEPTH = 1000000;
  std::string items, lists(DEPTH, '[');
  for (int i = 0; i < DEPTH; ++i) items += R"({"itemList":[)";
  for (const std::string& deep : {items, lists, R"({"level":)" + lists + std::string(DEPTH, ']') + "}"}) {
    EXPECT_FALSE(JsonUtil::ToObject<Item>(deep));
    EXPECT_FALSE(JsonUtil::ToObject<Defaults>(deep));
  }
  EXPECT_TRUE(JsonUtil::ToObject<std::string>("\"\\\"" + std::string(1000, '[') + "\""));
}

TEST(Json, ValuesOfARecordThatDoNotFitCostOnlyThemselves) {
  engine::LogRecord log;
  bool isWhole = true;
  const auto read = JsonUtil::ToRecord<Defaults>(
      R"({"list":[3,"x"],"map":{"a":7,"c":[8]},"item":{"type":true,"number":{"value":4},"itemList":["x",{"type":5}]},)"
      R"("level":{}})",
      isWhole);
  ASSERT_TRUE(read);
  EXPECT_FALSE(isWhole);
  EXPECT_EQ(log.lines.size(), 5u);
  EXPECT_TRUE(log.Has("item.itemList[0]: no object: \"x\""));
  EXPECT_EQ(read->list, (std::vector{1, 2, 3, 0}));
  EXPECT_EQ(read->map.at("c"), std::vector{8});
  EXPECT_EQ(read->item.type, Kind::DIAMOND);
  EXPECT_EQ(read->item.number, 4);
  ASSERT_EQ(read->item.itemList.size(), 2u);
  EXPECT_FALSE(read->item.itemList[0]);
  EXPECT_EQ(read->item.itemList[1]->type, Kind::DIAMOND);
  EXPECT_EQ(read->level, 9);
  EXPECT_FALSE(JsonUtil::ToRecord<Defaults>(R"(["x"])", isWhole));
  const auto byNumber = JsonUtil::ToRecord<std::map<int, int>>(R"({"1":7,"x":8,"3":9})", isWhole);
  EXPECT_FALSE(isWhole);
  EXPECT_EQ(*byNumber, (std::map<int, int>{{1, 7}, {3, 9}}));
}

TEST(Json, NothingIsNoError) {
  engine::LogRecord log;
  EXPECT_FALSE(JsonUtil::ToObject<Item>(""));
  EXPECT_FALSE(JsonUtil::ToObject<Item>("null"));
  EXPECT_TRUE(log.lines.empty());
}

TEST(Json, DamagedAmountCostsOnlyItself) {
  for (const char* amount : {"{}", R"({"value":"abc"})", R"({"value":null})"}) {
    engine::LogRecord log;
    auto read = JsonUtil::ToObject<Item>(R"({"type":5,"number":)" + std::string(amount) + "}");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->type, Kind::DIAMOND);
    EXPECT_EQ(read->number, 0);
    EXPECT_EQ(log.lines.size(), 1u);
  }
}

TEST(Json, BrokenTextStaysReadable) {
  const std::string cut = "\u4f60\xe4\xbd";
  EXPECT_EQ(*JsonUtil::ToObject<std::string>(JsonUtil::ToString(cut)), "\u4f60\uFFFD");
}

struct Switches {
  static inline int level = 3;
  static inline float rate = 0.5f;
  static inline bool isOn = false;
  static inline std::string name = "a";
  static inline std::vector<int> steps{1, 2};
  static inline Kind kind = Kind::DIAMOND;
  STATIC_TYPE(Switches, level, rate, isOn, name, steps, kind)
};

TEST(Json, StaticValuesAreSeenAndSetByName) {
  const auto set = [](const char* name, const char* text) { Switches::StaticValues().ToObject(name, text); };
  engine::LogRecord log;
  set("level", "4");
  set("isOn", "true");
  set("steps", "[5,6,7]");
  set("nobody", "1");
  EXPECT_TRUE(log.lines.empty());
  set("kind", "COIN");
  EXPECT_TRUE(log.Has("Get Real Value ERROR:kind"));
  EXPECT_EQ(JsonUtil::ToString(Switches::StaticValues()),
            "{\n\"level\": 4,\n\"rate\": 0.5,\n\"isOn\": true,\n\"name\": \"a\",\n\"steps\": [5, 6, 7],\n"
            "\"kind\": \"unknown type[DIAMOND]\",\n}\n");
}

}  // namespace

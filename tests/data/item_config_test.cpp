/*
 * Checks how item records combine and how they are saved. One test multiplies a bag's contents by
 * the number of bags, one merges an added item into a list, and one writes a nested bag as JSON
 * and reads it back. The tests share no state.
 */
#include "data/records/item_config.h"

#include <gtest/gtest.h>

#include "framework/json_util.h"

namespace {

using namespace Tamber;

TEST(ItemConfig, BagsMultiplyWhatTheyHold) {
  ItemConfig bag{.type = ItemTypeEnum::BAG, .number = 3};
  bag.itemList = {{.number = 100},
                  {.type = ItemTypeEnum::CAR_MODEL, .id = 5, .number = 1, .validityTimeMs = 9}};
  const auto all = bag.GetBagAllNumberItemList();
  ASSERT_EQ(all.size(), 2u);
  EXPECT_EQ(all[0].number, 300);
  // The model has number 1 in a bag of 3, so 3 come out. Its validity of 9 does not come along.
  EXPECT_EQ(all[1].id, 5);
  EXPECT_EQ(all[1].number, 3);
  EXPECT_EQ(all[1].validityTimeMs, 0);
}

TEST(ItemConfig, SameThingsAddUp) {
  struct Case {
    ItemConfig old, added;
    std::vector<double> numbers;
  };
  // Whether the id counts depends on the type. Diamonds merge to 3 although only one of them names
  // id 7, while car models merge only when their ids agree too.
  const Case cases[] = {
      {{.number = 50}, {.number = 100}, {150}},
      {{.type = ItemTypeEnum::DIAMOND, .number = 1},
       {.type = ItemTypeEnum::DIAMOND, .id = 7, .number = 2},
       {3}},
      {{.type = ItemTypeEnum::CAR_MODEL, .id = 1, .number = 1},
       {.type = ItemTypeEnum::CAR_MODEL, .id = 2, .number = 2},
       {1, 2}},
      {{.type = ItemTypeEnum::CAR_MODEL, .id = 1, .number = 1},
       {.type = ItemTypeEnum::CAR_MODEL, .id = 1, .number = 2},
       {3}},
      {{.type = ItemTypeEnum::COIN, .number = 1}, {.type = ItemTypeEnum::DIAMOND, .number = 2}, {1, 2}},
  };
  for (const Case& c : cases) {
    std::vector<ItemConfig> list{c.old};
    ItemConfigExtensions::AddAndMergeSameItemNumber(list, c.added);
    std::vector<double> numbers;
    for (const ItemConfig& item : list) numbers.push_back(item.number.value);
    EXPECT_EQ(numbers, c.numbers);
  }
}

TEST(ItemConfig, ReadsItsTextBack) {
  ItemConfig bag{.type = ItemTypeEnum::BAG, .id = 2, .number = 3, .level = 4, .validityTimeMs = 5};
  bag.itemList = {{.number = 1.5}};
  const auto read = JsonUtil::ToObject<ItemConfig>(bag.ToString());
  ASSERT_TRUE(read);
  EXPECT_EQ(read->ToString(), bag.ToString());
  EXPECT_EQ(read->itemList.at(0).number, 1.5);
  // An explicit null for the list must not make the whole read fail.
  EXPECT_TRUE(JsonUtil::ToObject<ItemConfig>(R"({"itemList":null})"));
}

}  // namespace

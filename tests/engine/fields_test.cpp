#include "engine/types/fields.h"

#include <gtest/gtest.h>

#include <map>

#include "engine/types/geometry.h"

namespace {

ENUMERATION(Colour, RED, GREEN = 5, BLUE, DARK = -2)

struct Price {
  int id = 0;
  double amount = 0;
  FIELDS(Price, id, amount)
};

struct CarPrice : Price {
  std::vector<std::shared_ptr<CarPrice>> parts;
  std::map<Colour, std::string> names;
  int Twice() const { return id * 2; }
  int presses = 0;
  void Press() { ++presses; }
  GETTERS(CarPrice, Twice)
  METHODS(CarPrice, Press)
  FIELDS_OF(CarPrice, Price, parts, names)
};

TEST(Fields, EnumerationsKnowNamesAndNumbers) {
  const engine::Type& type = engine::TypeOf<Colour>();
  EXPECT_EQ(*type.MemberName(6), "BLUE");
  EXPECT_EQ(type.FindMember("dark")->number, -2);
  EXPECT_EQ(type.MemberName(1), nullptr);
}

TEST(Fields, RecordsReachBaseFieldsGettersAndMethods) {
  CarPrice price;
  price.id = 21;
  const engine::Type& type = engine::TypeOf<CarPrice>();
  std::string names;
  type.EachField(&price, [&](const engine::Field& field, void*) { names += field.name + " "; });
  EXPECT_EQ(names, "id amount parts names Twice ");

  void* owner = &price;
  const engine::Field* amount = type.FindField("amount", owner);
  ASSERT_TRUE(amount);
  EXPECT_TRUE(engine::SetFromText(*amount->type, amount->address(owner), "2.5"));
  EXPECT_EQ(price.amount, 2.5);

  void* object = &price;
  type.FindMethod("Press", object)->call(object, "");
  EXPECT_EQ(price.presses, 1);
}

TEST(Fields, ValuesFromText) {
  engine::Vec3 vec;
  engine::Color colour;
  EXPECT_TRUE(engine::SetFromText(engine::TypeOf<engine::Color>(), &colour, "#ff0033"));
  EXPECT_EQ(colour, (engine::Color{1, 0, 0.2f, 1}));
  EXPECT_FALSE(engine::SetFromText(engine::TypeOf<engine::Color>(), &colour, "#ff00"));
  EXPECT_FALSE(engine::SetFromText(engine::TypeOf<engine::Color>(), &colour, "#ff00zz"));
  EXPECT_TRUE(engine::SetFromText(engine::TypeOf<engine::Vec3>(), &vec, "1, 2.5"));
  EXPECT_EQ(vec, engine::Vec3(1, 2.5f, 0));
  std::int8_t small = 7;
  EXPECT_FALSE(engine::SetFromText(engine::TypeOf<std::int8_t>(), &small, "300"));
  EXPECT_FALSE(engine::SetFromText(engine::TypeOf<std::int8_t>(), &small, "3x"));
  EXPECT_EQ(small, 7);
  std::vector<float> list;
  EXPECT_TRUE(engine::SetFromText(engine::TypeOf<std::vector<float>>(), &list, "1,2,3"));
  EXPECT_EQ(list.size(), 3u);
}

TEST(Fields, EmptyEntriesAreErasedFromAllLists) {
  using Numbers = std::vector<std::shared_ptr<int>>;
  std::map<int, Numbers> lists{{1, {nullptr, std::make_shared<int>(5), nullptr}}, {2, {nullptr}}, {3, {}}};
  EXPECT_EQ(engine::EraseEmptyEntries(engine::TypeOf<std::map<int, Numbers>>(), &lists), 3u);
  ASSERT_EQ(lists[1].size(), 1u);
  EXPECT_EQ(*lists[1][0], 5);
  EXPECT_TRUE(lists[2].empty());
}

}  // namespace

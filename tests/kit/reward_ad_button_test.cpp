#include "kit/reward_ad_button.h"

#include <gtest/gtest.h>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

TEST(RewardAdButton, RefusesAnUnknownAdvertisementByName) {
  const TemporaryResources resources;
  World world;
  for (const auto& [name, faults] : {std::pair("LuckyBag", 0u), std::pair("LuckBag", 1u)}) {
    const std::string file = name + std::string("Button");
    resources.Write(file + ".xml",
                    R"(<RewardAdButton adBtn="" noAdBtn="" adKey=")" + std::string(name) + R"("/>)");
    const auto errors = CheckTemplate(file);
    ASSERT_EQ(errors.size(), faults) << testing::PrintToString(errors);
    if (faults > 0) {
      EXPECT_EQ(errors[0], "LuckBagButton.xml:1: \"LuckBag\" does not fit adKey");
    }
  }
}

}  // namespace
}  // namespace Tamber

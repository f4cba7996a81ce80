#include "windows/reputation/reputation_event_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, WhoeverLiftsTheReputationSaysHowFar) {
  const auto numbers = [](const char* name) {
    std::string all;
    const auto* window = dynamic_cast<ReputationEventWindow*>(Open(name));
    for (const LocalizationParam& number : window->effectText->localizationParamList) {
      all += number.param + " ";
    }
    return all;
  };
  EXPECT_EQ(numbers("ReputationEmergencyEventWindow"), "4 ") << "the stage";
  EXPECT_EQ(numbers("ReputationSecretEventWindow"), "10% 14% ") << "the profit before and after";
}

}  // namespace
}  // namespace Tamber

/*
 * Checks that ForgetGlobalListeners empties a global event: the second Invoke reaches nobody, so
 * the count stays at 1.
 */
#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"

namespace {

using namespace Tamber;

TEST(Events, ForgetTheListenersOfAFormerGame) {
  int heard = 0;
  UserEventHolder::ON_COIN_CHANGE.AddListener([&](BigNumber) { ++heard; });
  UserEventHolder::ON_COIN_CHANGE.Invoke(5);
  ForgetGlobalListeners();
  UserEventHolder::ON_COIN_CHANGE.Invoke(5);
  EXPECT_EQ(heard, 1);
}

}  // namespace

/*
 * Puts the accessors of the game's tables into one ordered list and goes through it, once to load
 * them and once to check them. Loading must come first, as the checks read what it has filled. A
 * new table joins both passes by being added to the list.
 */
#include "data/tables/main_config_accessor.h"

#include "data/tables/ad_config.h"
#include "data/tables/after_sell_config.h"
#include "data/tables/bank_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "data/tables/car_skin_config.h"
#include "data/tables/daily_reward_config.h"
#include "data/tables/easter_egg_config.h"
#include "data/tables/explore_config.h"
#include "data/tables/guest_config.h"
#include "data/tables/guest_talk_config.h"
#include "data/tables/offline_earning_config.h"
#include "data/tables/praise_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "data/tables/reputation_config.h"
#include "data/tables/scene_config.h"
#include "data/tables/staff_config.h"
#include "data/tables/table_upgrade_config.h"
#include "data/tables/task_achievement_config.h"
#include "data/tables/test_drive_config.h"
#include "data/tables/user_level_config.h"
#include "engine/types/make_instance.h"

template class engine::Instance<Tamber::MainConfigAccessor>;

namespace Tamber {

namespace {

// The order matters: an accessor whose Init reads another table must stand after it.
// GuestConfigAccessor, for one, walks all showrooms and so follows SceneConfigAccessor. The
// pointers lead to the shared instances, which the list does not own. MainConfigAccessor itself
// must stay out of it, or Init would call itself without end.
std::vector<AbstractConfigAccessor*> All() {
  return {UserConfigAccessor::INSTANCE,
          SceneConfigAccessor::INSTANCE,
          TableConfigAccessor::INSTANCE,
          CarConfigAccessor::INSTANCE,
          GuestConfigAccessor::INSTANCE,
          WaiterConfigAccessor::INSTANCE,
          ChefConfigAccessor::INSTANCE,
          OfflineEarningConfigAccessor::INSTANCE,
          TaskAchievementConfigAccessor::INSTANCE,
          SignInConfigAccessor::INSTANCE,
          GuestWordConfigAccessor::INSTANCE,
          BankConfigAccessor::INSTANCE,
          LuckyBagConfigAccessor::INSTANCE,
          ExploreConfigAccessor::INSTANCE,
          PraiseConfigAccessor::INSTANCE,
          AdControlConfigAccessor::INSTANCE,
          AdPlatformConfigAccessor::INSTANCE,
          AdPeopleConfigAccessor::INSTANCE,
          GuestTalkConfigAccessor::INSTANCE,
          TestDriveConfigAccessor::INSTANCE,
          AfterSellConfigAccessor::INSTANCE,
          ReputationConfigAccessor::INSTANCE,
          CarModelConfigAccessor::INSTANCE,
          ActivitySignInConfigAccessor::INSTANCE,
          CarSkinConfigAccessor::INSTANCE,
          EasterEggConfigAccessor::INSTANCE,
          RacingCarConfigAccessor::INSTANCE,
          ReturnRewardConfigAccessor::INSTANCE};
}

}  // namespace

void MainConfigAccessor::Init() {
  // One after the other, so each Init can rely on those before it in the list, but not on those
  // after it.
  for (AbstractConfigAccessor* accessor : All()) accessor->Init();
}

void MainConfigAccessor::CheckConfig() const {
  // Accessors that don't override CheckConfig, such as ExploreConfigAccessor, run the one they
  // inherit.
  for (const AbstractConfigAccessor* accessor : All()) accessor->CheckConfig();
}

}  // namespace Tamber

/*
 * Holds the table of all cheats: a name, a caption, what to run, and for switches a way to ask
 * whether they are on. The menu makes buttons of those with a caption, and as the program starts
 * all of them are entered by name in PlayScript, so scripts can run them with an argument as text.
 * Short entries call a service, a manager or a window themselves, longer ones use the functions
 * above the table. The arguments are hardly checked: a number that std::stoi can't read throws.
 * Most managers are reached through their instance without a test, so the game has to be running.
 */
#include "devtools/cheats.h"

#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "app/server/server_results.h"
#include "data/constants/ad_names.h"
#include "data/constants/application_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "devtools/cheat_button.h"
#include "devtools/cheat_menu.h"
#include "devtools/console.h"
#include "devtools/diary.h"
#include "devtools/shopper.h"
#include "effects/effect_mgr.h"
#include "engine/program/play_script.h"
#include "engine/types/string_util.h"
#include "framework/json_util.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "home/home_camera_mgr.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "home/praise/praise_mgr.h"
#include "home/staff_button/bottom_upgrade_btn.h"
#include "home/waiter_tips/waiter_tips.h"
#include "scene/exit/guest_leave_line_up_mgr.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_talk_mgr.h"
#include "scene/king/special_guest_mgr.h"
#include "scene/sequence/fever_effects.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/table.h"
#include "scene/table/table_mgr.h"
#include "scene/trouble/harass_guest_mgr.h"
#include "scene/trouble/rights_protection_mgr.h"
#include "services/activity_sign_in_svr.h"
#include "services/ad_control_svr.h"
#include "services/ad_people_svr.h"
#include "services/ad_platform_svr.h"
#include "services/after_sell_svr.h"
#include "services/bank_svr.h"
#include "services/buff_svr.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "services/explore_svr.h"
#include "services/guest_svr.h"
#include "services/harass_guest_svr.h"
#include "services/hot_sell_svr.h"
#include "services/item_svr.h"
#include "services/mall_svr.h"
#include "services/novice_gift_svr.h"
#include "services/praise_svr.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/reputation_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_svr.h"
#include "services/test_drive_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "shell/main_manager.h"
#include "shell/share_mgr.h"
#include "shell/window_mgr.h"
#include "tutorial/tutorial_mgr.h"
#include "windows/car_model/car_model_window_queue_mgr.h"
#include "windows/lucky_bag_window.h"
#include "windows/reward/get_reward_window.h"
#include "windows/scene_map/new_scene_map.h"
#include "windows/scene_unlock/store_scene_unlock_mgr.h"

namespace Tamber {

namespace {

using Text = const std::string&;

// ---- What takes more than a call ----

void Turn(Ref<Object> CheatMenu::*part) {
  // Without a menu, as in a game for players, the object is null and nothing is turned. The
  // pointer to member lets one function serve every part of the menu.
  Object* object = CheatMenu::instance ? (CheatMenu::instance->*part).Get() : nullptr;
  if (object) object->SetActive(!object->IsActive());
}

// Showrooms count from 1 and follow each other along y, one background height apart. In showroom 3
// the place is 2 heights from the origin, plus up to 2 to either side and up to 3 up or down, in
// whole steps.
Vec2 SomewhereInTheShowroom() {
  const auto showroom = static_cast<float>(StoreSceneMgr::instance->GetCurSceneStayId() - 1);
  const auto x = static_cast<float>(RandomUtil::RandomInclude(-2, 2));
  const auto y = static_cast<float>(RandomUtil::RandomInclude(-3, 3));
  return {x, showroom * StoreSceneModuleConfig::SCENE_BG_HEIGHT + y};
}

void ChangeReputation(int change) {
  // The service changes the value and the effect only shows it flying to the bar, so both are
  // given the same change, which may be negative.
  ReputationSvr::INSTANCE->CheatChangeReputationValue(change);
  EffectMgr::instance->PlayReputationFlyToHomeReputationBarAnimInWindow(change, {0, 0});
}

void ShowNextDecoration() {
  // Survives between calls, so each one shows the part after the last; the modulo below begins
  // again at the end of the list.
  static std::size_t next = 0;
  const auto& parts = TypeOf<SceneDecoratePartEnum>().members;
  // Goes through the members by position and takes the number from there, so the enum's values
  // needn't be consecutive or start at 0.
  const auto part = static_cast<SceneDecoratePartEnum>(parts[next++ % parts.size()].number);
  // Only the event is raised here, as though the part had just been unlocked in the showroom the
  // camera is at.
  GuestEventHolder::ON_NEW_SCENE_DECORATE_PART_UNLOCK.Invoke(StoreSceneMgr::instance->GetCurSceneStayId(),
                                                             part);
}

void Share() {
  // Captures nothing and is copied into each callback, because those may run after this function
  // has returned.
  const auto say = [](const std::string& result) { WindowMgr::instance->ShowNormalToast(result); };
  ShareMgr::ShareDefault(
      "CheatTestShare", [say] { say("分享成功"); }, [say](Text error) { say("分享失败" + error); },
      [say] { say("取消分享"); }, {0, 0});
}

// He only sits down beside a car model, so there is one.
void ShowHarassGuest() {
  // Taking the last element requires that the newest showroom has at least one stand in the list;
  // back() on an empty one is undefined.
  Table* last =
      StoreSceneMgr::instance->GetNewestInner()->GetFacade()->tableMgr->GetAimLockStateTableList(true).back();
  if (!last->HaveCarModel()) {
    const int model = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig().front().id;
    // A copy is added before the dispatch, so that there is one to put beside the car even if the
    // player owned none.
    CarModelSvr::INSTANCE->AddCarModelNumber(model, 1, false);
    const bool isRocket = last->GetDishConfig()->carType == CarTypeEnum::ROCKET;
    // Beside a rocket a model needs a platform, and the first is taken; for any other car the
    // invalid id says that there is none.
    CarModelSvr::INSTANCE->DispatchCarModel(model, last->DishId(),
                                            isRocket ? 1 : CarModelDispatchData::INVALID_PLATFORM_ID);
    // Lets the stand take up the model it has just been given before the guest appears, since he
    // needs to find it there.
    last->CheckShowOrHideCarModel(false, nullptr);
  }
  HarassGuestSvr::INSTANCE->RefreshTotalDailyDataByCheat();
  HarassGuestMgr::instance->ShowHarassGuest();
}

// "COIN 0 500; DIAMOND 0 30; CAR_MODEL 1201 3"
std::vector<ItemConfig> ReadRewards(Text list) {
  std::vector<ItemConfig> rewards;
  for (std::string_view item : Split(list, ';')) {
    // The text after a semicolon may begin with a space, as in " DIAMOND 0 30". The type is still
    // expected as the first word, so this relies on Split leaving out empty parts.
    const auto words = Split(item, ' ');
    ItemConfig reward;
    // Finds the type by the name of its enum member, so the list has to spell it as the code does.
    // A missing word makes at() throw, where plain indexing would read past the end.
    SetFromText(TypeOf<ItemTypeEnum>(), &reward.type, words.at(0));
    reward.id = std::stoi(std::string(words.at(1)));
    reward.number = BigNumber(std::string(words.at(2)));
    rewards.push_back(reward);
  }
  return rewards;
}

void CallAfterSellGuest(Text numbers) {
  constexpr int FIRST_WASH_PROP = 2001;
  std::vector<int> read;
  for (std::string_view number : Split(numbers, ' ')) read.push_back(std::stoi(std::string(number)));
  std::vector<ItemConfig> demands;
  // The first two numbers are the lane and the car, so the demands begin at index 2. With only two
  // numbers the guest comes with an empty list.
  for (std::size_t i = 2; i < read.size(); ++i) {
    // The id alone decides the kind: everything below 2001 is for repair, the rest for washing. "1
    // 12 1001 2003" asks for one of each.
    const auto type =
        read[i] < FIRST_WASH_PROP ? ItemTypeEnum::AFTER_SELL_REPAIR_PROP : ItemTypeEnum::AFTER_SELL_WASH_PROP;
    demands.push_back({.type = type, .id = read[i], .number = 1});
  }
  // Throws when the lane or the car is missing, so a text that is too short calls nobody.
  AfterSellSvr::INSTANCE->CheatCallGuest(read.at(0), read.at(1), std::move(demands));
}

// Opens the showrooms up to this one, without a word, or a lesson.
void OpenShowrooms(Text number) {
  const int aim = std::stoi(number);
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::CAR_MODEL_UNLOCK_CAR_NO_MODEL);
  // Unhooks the manager from the unlocking, so the showrooms open without its reaction. AddEvent
  // below has to follow, or later unlocks in the same game would pass it by as well.
  StoreSceneUnlockMgr::instance->RemoveEvent();
  // Sets the flag and returns its old value in one step. Putting that value back, and not simply
  // false, keeps the menu's switch on if the developer had it on.
  const bool usual = std::exchange(StoreSceneSvr::INSTANCE->unlockSceneForFree, true);
  // Unlocks in rising order, one showroom at a time: an aim of 4 opens 2, 3 and 4. An aim of 1
  // opens nothing, and only the camera moves.
  for (int id = 2; id <= aim; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = usual;
  StoreSceneUnlockMgr::instance->AddEvent();
  HomeCameraMgr::instance->GoToStoreScene(aim, 0);
}

constexpr int ROCKET = 34;

// "4 1" leaves that car one level below its highest.
void RaiseCar(Text carAndMissingLevels) {
  const auto words = Split(carAndMissingLevels, ' ');
  const int id = std::stoi(std::string(words.at(0))), missing = std::stoi(std::string(words.at(1)));
  // Dereferenced without a test, so the id has to be in the car table.
  const BaseCarConfig& car = *CarConfigAccessor::INSTANCE->GetCarConfig(id);
  CarSvr& cars = *CarSvr::INSTANCE;
  // Comes before the loop, which reads the car's data through a pointer and so needs the data to
  // be there.
  cars.UnlockNormalCar(car.sceneId, id, false);
  // The upgrade itself is the second condition. With a highest level of 50 and 1 missing, the loop
  // ends as soon as the car has level 49; if an upgrade is refused, it ends there instead of
  // running forever. A car that is already higher keeps its level.
  while (cars.GetNormalCarOrRocketData(id)->level < car.GetMaxLevel() - missing &&
         cars.UpgradeNormalCarLevel(car.sceneId, id, false)) {
  }
}

// Somebody who is about to buy knows that story about an egg instead.
void TellEggStory(Text talk) {
  GuestMgr* guests = StoreSceneMgr::GetCurInnerGuestMgr();
  if (!guests) return;  // a locked showroom has none
  Guest* teller = nullptr;
  guests->IterateGuestList([&](Guest& guest) {
    // Keeps the first guest who fits, as the iteration can't be left early. He needs a seat and
    // must not be past waiting to order, which is compared by the order of the states in the enum.
    if (!teller && guest.seat && guest.GetState() <= GuestStateEnum::WAIT_PLACE_ORDER) teller = &guest;
  });
  if (!teller) return;
  // Has to be set before the call, because ChooseSeatColorEgg is told the seat but not the story.
  teller->colorEggTalkId = std::stoi(talk);
  teller->ChooseSeatColorEgg(teller->seat);
}

void TellOfNewerVersion(Text text) {
  const auto words = Split(text, ' ');
  auto version = std::make_shared<LatestVersionDTO::VersionInfoDTO>();
  version->versionStr = words[0];
  // Any second word makes the update compulsory, whatever it says; the version alone leaves the
  // choice to the player.
  version->forceUpdate = words.size() > 1;
  Open<std::shared_ptr<LatestVersionDTO::VersionInfoDTO>>("CheckGameVersionUpgradeWindow", version);
}

void SetSwitch(Text nameAndValue) {
  const std::size_t space = nameAndValue.find(' ');
  if (space == std::string::npos) return;
  // Splits at the first space only, so the value may contain spaces: "NAME a b" sets NAME to "a
  // b". A name without a value has already been turned away above.
  ApplicationModuleConfig::StaticValues().ToObject(nameAndValue.substr(0, space),
                                                   nameAndValue.substr(space + 1));
}

// ---- All cheats ----

const std::vector<Cheat> CHEATS = {
    // Money, levels, time
    {"itemButton", "加钱", [](Text) { Turn(&CheatMenu::itemMenu); }},
    {"coins", "",
     [](Text number) {
       UserSvr::INSTANCE->IncreaseCoin(BigNumber(number), CoinIncreaseReasonEnum::CHEAT, false);
     }},
    {"diamonds", "", [](Text number) { UserSvr::INSTANCE->IncreaseDiamond(std::stoi(number)); }},
    // Buys one thing as a newcomer would, who keeps that many times its price; 0 lets him spend all he has.
    {"shop", "", [](Text caution) { Shop(std::stod(caution)); }},
    // Asks for that much more than the player has.
    {"short_of_coins", "",
     [](Text number) {
       // The toast wants the whole price and not the gap: with 300 coins and "50" it is given 350.
       WindowMgr::instance->ShowCoinNotEnoughToast(UserSvr::INSTANCE->GetCoin() + BigNumber(number));
     }},
    // Shows rewards and pays them, with an advertisement for twice as much.
    {"reward", "",
     [](Text list) {
       WindowMgr::instance->Show<GetRewardWindow>(1)->InitWithGetAndAdBtn(
           ReadRewards(list), RewardAdControlName::RACING_CONTEST_MULTI_REWARD,
           RewardAdControlName::RACING_CONTEST_MULTI_REWARD, true);
     }},
    {"quickUpgradeLevelButton", "升五级",
     [](Text) {
       UserSvr::INSTANCE->CheatQuickUpgradeLevel(CheatMenu::QUICK_UPGRADE_LEVEL_NUM_ONCE);
       // Reads the level after the raise, so a player who went from 7 to 12 gets the window for
       // 12.
       Open<int>("LevelUpWindow", UserSvr::INSTANCE->GetLevel());
     }},
    {"level", "", [](Text number) { UserSvr::INSTANCE->CheatQuickUpgradeLevel(std::stoi(number)); }},
    {"level_up", "", [](Text level) { Open<int>("LevelUpWindow", std::stoi(level)); }},
    {"timeScaleButton", "时间快慢", [](Text) { Turn(&CheatMenu::timeScaleMenu); }},

    // Showrooms
    {"sceneUnlockButton", "场景解锁",
     [](Text) { StoreSceneSvr::INSTANCE->unlockSceneForFree = !StoreSceneSvr::INSTANCE->unlockSceneForFree; },
     [] { return StoreSceneSvr::INSTANCE->unlockSceneForFree; }},
    {"showroom", "", OpenShowrooms},
    // The way to the newest showroom.
    {"map_drive", "", [](Text) { WindowMgr::instance->Show<NewSceneMap>(1)->UnlockScene(); }},
    {"rocket_levels", "",
     [](Text number) {
       // Asks for one level at a time and ignores the result, so a refused upgrade doesn't end the
       // loop. Zero or a negative number does nothing.
       for (int i = std::stoi(number); i > 0; --i) CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false);
     }},
    {"launch", "", [](Text) { CarSvr::INSTANCE->LaunchRocket(ROCKET); }},
    // What the first rocket that is due has brought back.
    {"rocket_mail", "",
     [](Text) {
       // When no rocket is due the stage may be below 1; the window is then opened for stage 1, so
       // it can be seen at any time.
       Open<int>("RocketLaunchRewardWindow", std::max(1, CarSvr::INSTANCE->GetLaunchRocketReturnStage()));
     }},
    {"testDecorateUnlockButton", "下一个装饰", [](Text) { ShowNextDecoration(); }},
    {"go_to", "", [](Text showroom) { HomeCameraMgr::instance->GoToStoreScene(std::stoi(showroom), 0.5f); }},
    // A finger that shows where to drag: "up", "look" or "garage".
    {"drag_hint", "",
     [](Text where) {
       EffectMgr& effects = *EffectMgr::instance;
       // The words are compared exactly, and one that matches none of the three shows nothing.
       if (where == "up") effects.PlayStoreSceneDragAndUnlockEffectWhenCanUnlock();
       if (where == "look") effects.PlayStoreSceneDragAndUnlockEffectWhenCanNotUnlock();
       if (where == "garage") effects.PlayStoreSceneDragAndUnlockEffectWhenUnlockRacingCar();
     }},
    {"trucks", "",
     [](Text) {
       const int sceneId = StoreSceneMgr::instance->GetCurSceneStayId();
       const StoreSceneFacade* showroom = StoreSceneMgr::instance->GetFacade(sceneId);
       if (!showroom || !showroom->guestLeaveLineUpMgr) return;  // nobody drives away from a locked one
       const Vec2 exit = showroom->guestLeaveLineUpMgr->bigStomachKingTrunkMidPosPoint->Position();
       EffectMgr::instance->PlayMoveTrunk(sceneId, 3, exit, {}, {});
     }},
    {"starButton", "热卖星星", [](Text) { HotSellMgr::instance->CreateStarAtPos(SomewhereInTheShowroom()); }},
    {"hotSellButton", "星星加满", [](Text) { HotSellSvr::INSTANCE->CheatSetStarFull(); }},
    {"praiseButton", "好评",
     [](Text) {
       // Drawn once and kept, because a second call would give another place and the explosion
       // would miss the praise.
       const Vec2 place = SomewhereInTheShowroom();
       PraiseMgr::instance->CreatePraiseAtPos(place);
       FeverEffects::ShowStarExplosion(place);
     }},
    {"praiseFullButton", "好评加满", [](Text) { PraiseSvr::INSTANCE->FillPraiseNum(); }},
    {"praise_box", "",
     [](Text) {
       PraiseSvr::INSTANCE->FillPraiseNum();
       // Tried right after the filling, so that the box is asked for while the praise is full.
       PraiseMgr::instance->TryGetBoxReward();
     }},
    {"resetPraiseButton", "好评盒重置", [](Text) { PraiseSvr::INSTANCE->ResetOpenBoxNum(); }},
    {"addReputationButton", "声望 +5", [](Text) { ChangeReputation(5); }},
    {"reduceReputationButton", "声望 -5", [](Text) { ChangeReputation(-5); }},
    {"buffClearButton", "清除加成", [](Text) { BuffSvr::INSTANCE->ClearAllBuff(); }},

    // Guests
    {"guestTalkButton", "客人聊天", [](Text) { GuestTalkMgr::instance->TalkCdFinished(); }},
    {"rightsProtectionButton", "伤心顾客",
     [](Text) { RightsProtectionMgr::instance->ShowRightsProtectionGuest(); }},
    {"resetHarassGuestAndShowButton", "捣乱顾客", [](Text) { ShowHarassGuest(); }},
    {"resetCountDownKingTodayServeNumButton", "大胃王次数重置",
     [](Text) { GuestSvr::INSTANCE->ResetCountDownKingTodayServeNumForCheat(); }},
    {"resetCountDownKingCountDownMsButton", "大胃王现在来",
     [](Text) { SpecialGuestMgr::INSTANCE->SetAccumulationMsReachForCheat(); }},
    // Makes the next rich guest cost an advertisement.
    {"king_served", "",
     [](Text) { GuestSvr::INSTANCE->AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum::COUNT_DOWN); }},
    // Calls a rich guest, as the bank does.
    {"king", "大胃王",
     [](Text) {
       // Calling the guest can end in different ways, so the result is put into words and shown,
       // whether he comes or not.
       WindowMgr::instance->ShowNormalToast(BigStomachKingGenResultEnumUtil::GetShowStr(
           SpecialGuestMgr::INSTANCE->GenBigStomachKingBecauseBuy()));
     }},
    {"secretary_offer", "",
     [](Text) {
       WaiterTips::instance->ShowTipsAd("waiter_tips_secretary_ad", WaiterHeadTipsEnum::SECRETARY_AD, 2,
                                        true);
     }},
    {"resetAdPeopleButton", "广告商重置", [](Text) { AdPeopleSvr::INSTANCE->ResetFirstShowAdPeople(); }},

    // Calls a guest to the workshop: the lane, his car, and what it needs, like "1 12 1001 1003".
    {"after_sell", "", CallAfterSellGuest},
    {"testDriveGuestCountDownFinishButton", "试驾客人",
     [](Text) { TestDriveSvr::INSTANCE->CheatSetGuestRefreshFinish(); }},
    {"testDriveResetGuestRefreshNum", "试驾次数重置",
     [](Text) { TestDriveSvr::INSTANCE->CheatRestSetGuestRefreshNum(); }},
    {"testDriveSwitchSpecificGuest", "固定试驾客人",
     [](Text) { TestDriveSvr::INSTANCE->CheatSwitchSpecificGuest(); },
     [] { return TestDriveSvr::INSTANCE->IsSetSpecificGuest(); }},

    // Car models
    // "1201 3" gives three copies, as if somebody had left them in the showroom.
    {"car_model", "",
     [](Text idAndNumber) {
       // The id comes first and then the number. If either is missing, at() throws before any copy
       // is given.
       const auto words = Split(idAndNumber, ' ');
       const int id = std::stoi(std::string(words.at(0))), number = std::stoi(std::string(words.at(1)));
       CarModelSvr::INSTANCE->AddCarModelNumber(id, number, true);
       // Started once the copies are in, since the queue shows what they have unlocked or
       // upgraded.
       CarModelWindowQueueMgr::StartCarModelUnlockAndUpgradeQueue();
     }},
    {"addStaticCarModelButton", "加一个车模",
     [](Text) {
       CarModelSvr& models = *CarModelSvr::INSTANCE;
       models.AddCarModelNumber(models.RandomCarModelForCheat(), 1, true);
     }},
    {"addRandomCarModelButton", "随机车模",
     [](Text) {
       const auto& models = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig();
       // Draws from the whole table of models, while the button before this one leaves the choice
       // to the service.
       CarModelSvr::INSTANCE->AddCarModelNumber(RandomUtil::RandomElement(models).id, 1, true);
     }},
    {"carModelTutorialButton", "车模引导", [](Text) { TutorialMgr::ShowTutorialCarModelByCheat(); }},
    // All models, with so many copies of each.
    {"all_models", "",
     [](Text copies) {
       for (const auto& model : CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig()) {
         // The copies come on top of those the player already has: "2" adds two of every model in
         // the table.
         CarModelSvr::INSTANCE->AddCarModelNumber(model.id, std::stoi(copies), true);
       }
     }},
    {"carModelTutorialResetButton", "车模引导重置",
     [](Text) { TutorialSvr::INSTANCE->UnFinishHardTutorial(HardTutorialTypeEnum::CAR_MODEL); }},

    // Races
    {"addRacingContestNumBtn", "比赛次数 +5",
     [](Text) { RacingContestSvr::INSTANCE->CheatAddContestNum(5); }},
    {"repairAllRacingCarBtn", "赛车全修好", [](Text) { RacingCarSvr::INSTANCE->CheatRepairRacingCar(); }},
    {"addRacingCarPartBtn", "零件 +5", [](Text) { RacingCarPartSvr::INSTANCE->CheatAddCarPart(); }},
    // As after a race that was won.
    {"trophy_won", "",
     [](Text id) {
       // The trophy is given before its window opens, so the window finds it among the player's
       // own.
       RacingTrophySvr::INSTANCE->AddTrophy(std::stoi(id), 1);
       Open<int>("RacingGetTrophyWindow", std::stoi(id));
     }},
    // Exploring
    {"exploreButton", "可以探索", [](Text) { ExploreSvr::INSTANCE->CheatSetCanExplore(); }},
    {"curExploreMustSuccessButton", "探索没炸弹",
     [](Text) { ExploreSvr::INSTANCE->CheatSwitchExploreMustSuccess(); },
     [] { return ExploreSvr::INSTANCE->IsMustSuccess(); }},
    {"exploreMustGetFeatureDishButton", "探索必得车模",
     [](Text) { ExploreSvr::INSTANCE->CheatSwitchExploreMustGetCarModel(); },
     [] { return ExploreSvr::INSTANCE->IsMustGetCarModel(); }},
    // Every stop that has a bomb shows it, or no longer.
    {"explore_bombs", "", [](Text) { ExploreSvr::INSTANCE->CheatSwitchExploreMustFail(); }},
    // Colour eggs
    {"car_levels", "", RaiseCar},
    {"egg_story", "", TellEggStory},
    {"hammers", "", [](Text number) { EasterEggSvr::INSTANCE->AddNormalHammerNumber(std::stoi(number)); }},

    // Every day
    {"resetSignInButton", "七日签到",
     [](Text) {
       // Opens the window only when the service reports that it has reset the sign-in; the
       // activity below opens its window in any case.
       if (SignInSvr::INSTANCE->ResetSignInState()) Open("SevenSignInRewardWindow");
     },
     nullptr, "", "SevenSignInRewardWindow"},
    {"activitySignIn", "活动签到",
     [](Text) {
       ActivitySignInSvr::INSTANCE->ResetSignInState();
       Open("ActivitySignInWindow");
     },
     nullptr, "", "ActivitySignInWindow"},
    // So many watched advertisements wait for their diamonds.
    {"banked_ads", "",
     [](Text number) {
       // The service counts single advertisements, so "3" becomes three calls; 0 or less adds
       // nothing.
       for (int i = std::stoi(number); i > 0; --i) BankSvr::INSTANCE->AddWatchAdCount();
     }},
    {"resetBankButton", "银行重置", [](Text) { BankSvr::INSTANCE->ResetDailySceneProfitEarningBuyCount(); }},
    // What no button of the game leads to at present.
    {"shoppingMallButton", "金币商店", [](Text) { Open("ShoppingMall"); }},
    {"luckyBagButton", "福袋", [](Text) { WindowMgr::instance->Show<LuckyBagWindow>(1)->Init(); }},
    {"rewardBoxButton", "宝箱",
     [](Text) {
       const std::vector<ItemConfig> rewards = ReadRewards("COIN 0 500; DIAMOND 0 20");
       // Pays 500 coins and 20 diamonds before the window opens. The window gets the same list, so
       // what it shows is what was paid.
       ItemSvr::INSTANCE->IncreaseMultipleItem(rewards, true, CoinIncreaseReasonEnum::CHEAT);
       Open<std::vector<ItemConfig>>("RewardBoxWindow", rewards);
     }},
    {"noviceGiftButton", "新手礼包", [](Text) { NoviceGiftSvr::INSTANCE->StartRestTime(); }},

    // Advertisements
    {"mockAdButton", "快速看广告",
     [](Text) {
       // A script can run this while no menu exists, and the flag lives in the menu, so without
       // one nothing is switched.
       if (CheatMenu::instance) CheatMenu::instance->mockAd = !CheatMenu::instance->mockAd;
     },
     [] { return gameViews.isMockAdOn(); }},
    {"adNotLimitButton", "广告不限次",
     [](Text) {
       AdControlSvr::INSTANCE->CheatSetRewardAdNotLimit();
       // Raised by hand after the switch, so that listeners which show how many advertisements are
       // left can follow.
       AdControlEventHolder::AD_REWARD_COUNT_CHANGE.Invoke();
     },
     [] { return AdControlSvr::INSTANCE->notLimitWatchRewardAd(); }},
    {"addAdCountButton", "广告次数 +5", [](Text) { AdPlatformSvr::INSTANCE->CheatAddAdCount(5); }},
    {"vipStateButton", "VIP", [](Text) { MallSvr::INSTANCE->CheatVipStateSwitch(); },
     [] { return MallSvr::INSTANCE->cheatVip; }},
    {"vipAniButton", "VIP 加冕", [](Text) { MallSvr::INSTANCE->BuyPropVip(1); }},
    {"vipClearButton", "清除 VIP", [](Text) { MallSvr::INSTANCE->CheatClearVip(); }},
    {"testShareButton", "分享", [](Text) { Share(); }},

    // Settings. The windows open with "window UserDetailWindow".
    {"language", "",
     [](Text language) {
       // Expects a language as the system names it and lets the parser find the game's own value
       // for it.
       UserSvr::INSTANCE->SwitchLanguage(LanguageEnumUtil::ParseFromSystemLanguage(language));
     }},

    // Asks for a good rating.
    {"ratingButton", "求好评", [](Text) { Open<int>("FiveStarPraiseWindow", 2); }, nullptr, "",
     "FiveStarPraiseWindow"},

    // The program
    {"appVersionButton", "检查更新", [](Text) { MainManager::instance->CheckAppVersion([] {}); }},
    // As if the server knew that version: "1.2.0", or "1.2.0 forced" when nothing older will do.
    {"newer_version", "", TellOfNewerVersion},
    {"switchesButton", "开关一览",
     [](Text) { LogInfo("{0}", JsonUtil::ToString(ApplicationModuleConfig::StaticValues())); }},
    {"switch", "", SetSwitch},  // "AGE_TIPS_ENABLE true"
    {"diary", "", Diary::Begin},
    {"window", "", [](Text name) { Open(name); }},  // by the name of its class
    {"showFinishGameButton", "通关", [](Text) { Open("FinishGameWindow"); }, nullptr, "", "FinishGameWindow"},
    {"consoleButton", "日志",
     [](Text) {
       Console& console = *Console::GetInstance();
       console.IsShown() ? console.DisableShowUi() : console.EnableShowUi();
     },
     [] { return Console::GetInstance()->IsShown(); }},
    {"hideCheatButtonButton", "隐藏后门",
     [](Text) {
       CheatButton* button = CheatButton::instance;  // which only developers have
       // A hidden button still takes taps, so the menu can be opened again and this same cheat
       // brings the button back. Its second caption then says so, in place of "on" or "off".
       if (button) button->IsHidden() ? button->Show() : button->Hide();
     },
     [] { return CheatButton::instance && CheatButton::instance->IsHidden(); }, "显示后门"},
};

// Exists for what its initialiser does as the program starts; the value itself is of no interest.
// It has to stand below CHEATS, because the constants of a file are set up from top to bottom and
// higher up the loop would run over a table that isn't filled yet.
const bool areInScripts = [] {
  // For a cheat without a caption this is the way to run it. Names have to be unique, as a second
  // one would replace the first without a word.
  for (const Cheat& cheat : CHEATS) PlayScript::cheats[cheat.name] = cheat.run;
  // Ties scripts to simplified Chinese, so a text they name is translated the same way whichever
  // language the player has chosen.
  PlayScript::translate = [](Text text) {
    return LocalizationMgr::INSTANCE->Translate(LanguageEnum::CHINESE_SIMPLIFIED, text);
  };
  return true;
}();

}  // namespace

// Must stay a reference to the one table: the menu keeps pointers to its entries, and they would
// dangle if a copy were returned.
const std::vector<Cheat>& GetCheats() { return CHEATS; }

}  // namespace Tamber

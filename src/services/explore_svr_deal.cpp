#include "data/lookup.h"
#include "data/tables/car_model_config.h"
#include "data/tables/explore_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "framework/extend_util.h"
#include "framework/json_util.h"
#include "services/explore_svr.h"
#include "services/store_scene_earning_svr.h"

// Dealing and turning cards. All cards of a walk lie before its first one is turned, and the service chooses
// the card that is turned, whichever was tapped.
namespace Tamber {

namespace {

using Cards = std::vector<ItemConfig>;

constexpr ItemConfig BOMB = {.type = ItemTypeEnum::EXPLORE_BOMB, .number = 1};
constexpr int FIRST_ROUND_WITH_BOMB = 3;

// One of the entries; the heavier, the more often.
template <class Choice>
const Choice& Draw(const std::vector<Choice>& choices) {
  std::vector<int> weights;
  for (const Choice& choice : choices) weights.push_back(choice.weight);
  return choices[static_cast<std::size_t>(std::max(0, RandomUtil::RandomIndexByWeight(weights)))];
}

// Moves a card from one place to another; the first of that kind, or any.
void MoveFirst(Cards& from, ItemTypeEnum type, Cards& to) {
  const auto card = std::ranges::find(from, type, &ItemConfig::type);
  if (card == from.end()) return;
  to.push_back(*card);
  from.erase(card);
}
void MoveAny(Cards& from, Cards& to) {
  const auto card = from.begin() + RandomUtil::RandomExclude(0, static_cast<int>(from.size()));
  to.push_back(*card);
  from.erase(card);
}

bool Holds(const RoundData& round, ItemTypeEnum type) {
  return std::ranges::find(round.cardRewardList, type, &ItemConfig::type) != round.cardRewardList.end();
}

// A number of a round between the easy ones and the last, but for one of them; 0 when there is none.
int DrawRound(int roundNum, int except) {
  std::vector<int> rounds;
  for (int round = FIRST_ROUND_WITH_BOMB; round < roundNum; ++round) {
    if (round != except) rounds.push_back(round);
  }
  return rounds.empty() ? 0 : RandomUtil::RandomElement(rounds);
}

// The first walk of all has a script. Answers whether it says where the car model lies.
bool DealByScript(std::vector<Cards>& rounds, Cards& pool, Cards& carModels) {
  bool hasCarModel = false;
  for (const auto& step : ExploreConfigAccessor::INSTANCE->GetFirstExploreResultList()) {
    if (step.round < 1 || std::cmp_greater(step.round, rounds.size())) continue;
    Cards& round = rounds[static_cast<std::size_t>(step.round) - 1];
    if (step.rewardType != ItemTypeEnum::CAR_MODEL) {
      MoveFirst(pool, step.rewardType, round);
    } else if (std::cmp_less(step.round, rounds.size())) {  // the last one gets what is left anyway
      MoveFirst(carModels, ItemTypeEnum::CAR_MODEL, round);
      round.push_back(BOMB);
      hasCarModel = true;
    }
  }
  return hasCarModel;
}

}  // namespace

// ---- Dealing ----

void ExploreSvr::InitExploreData() {
  const ExploreConfig::RandomCardConfig& deck = ExploreConfigAccessor::INSTANCE->GetRandomCardConfig();
  starToCarModelRestNumDict = CarModelSvr::INSTANCE->GetAllCarModelRestNumberGroupByCarModelGroupId(
      CarModelObtainMethodEnum::EXPLORE);
  LogInfo("carModelPool: [{0}]", JsonUtil::ToString(starToCarModelRestNumDict));

  const bool hasExtra = RandomUtil::RandomInclude(0, 100) < deck.extraCarModelWeight;
  const int carModels = deck.mustIncludeCarModelCardNum + (hasExtra ? 1 : 0);
  const int coins = deck.GetTotalCardNum() -
                    (deck.maxDiamondCardNum + carModels + deck.maxBombCardNum + deck.maxRacingCarPartNum);
  curExploreData =
      std::make_unique<ExploreData>(ExploreData{.restCoinCardNum = coins,
                                                .restDiamondCardNum = deck.maxDiamondCardNum,
                                                .restCarModelCardNum = carModels,
                                                .restRacingCarPartCardNum = deck.maxRacingCarPartNum,
                                                .restBombCardNum = deck.maxBombCardNum,
                                                .roundDataList = GenerateExploreRoundData(coins, hasExtra)});
  std::vector<int>& bigRounds = curExploreData->bigRewardRoundList;
  for (int index = 0; const RoundData& round : curExploreData->roundDataList) {
    if (Holds(round, ItemTypeEnum::CAR_MODEL)) bigRounds.push_back(index);
    ++index;
  }
  LogInfo("RoundData: [{0}], bigRewardRound:[{1}]", JsonUtil::ToString(curExploreData->roundDataList),
          JsonUtil::ToString(bigRounds));
}

std::vector<RoundData> ExploreSvr::GenerateExploreRoundData(int coinCardNum, bool includeExtraCarModel) {
  std::vector<RoundData> rounds;
  const int roundNum = ExploreConfigAccessor::INSTANCE->GetTotalRoundNum();
  for (Cards& cards : DealCardByRound(roundNum, coinCardNum, includeExtraCarModel)) {
    rounds.push_back({.cardRewardList = std::move(cards)});
  }
  return rounds;
}

// The first two rounds are safe, but for a script. Whoever looks for a car model meets a second bomb.
std::vector<Cards> ExploreSvr::DealCardByRound(int roundNum, int coinCardNum, bool includeExtraCarModel) {
  const ExploreConfig::RandomCardConfig& deck = ExploreConfigAccessor::INSTANCE->GetRandomCardConfig();
  Cards pool = RandomCardRewardItemList(coinCardNum);
  Cards carModels;
  for (int i = 0; i < deck.mustIncludeCarModelCardNum; ++i) carModels.push_back(RandomCarModelReward());
  std::vector<Cards> rounds(static_cast<std::size_t>(roundNum));

  int bigRound = DrawRound(roundNum, 0);
  if (data.totalExploreNum == 0 && DealByScript(rounds, pool, carModels)) bigRound = 0;
  const int extraRound = includeExtraCarModel ? DrawRound(roundNum, bigRound) : 0;

  for (int number = 1; number <= roundNum; ++number) {
    Cards& round = rounds[static_cast<std::size_t>(number) - 1];
    if (number >= FIRST_ROUND_WITH_BOMB) round.push_back(BOMB);
    if (number == bigRound) {
      MoveFirst(carModels, ItemTypeEnum::CAR_MODEL, round);
      round.push_back(BOMB);
    }
    if (number == roundNum) {
      round.insert(round.end(), carModels.begin(), carModels.end());
      round.push_back(BOMB);
    }
    if (number == extraRound) round.push_back(RandomCarModelReward());
    while (std::cmp_less(round.size(), deck.cardNumPerRound) && !pool.empty()) MoveAny(pool, round);
    ExtendUtil::Shuffle(round);
  }
  return rounds;
}

// ---- Cards ----

Cards ExploreSvr::RandomCardRewardItemList(int coinCardNum) const {
  const ExploreConfigAccessor& table = *ExploreConfigAccessor::INSTANCE;
  const ExploreConfig::RandomCardConfig& deck = table.GetRandomCardConfig();
  Cards pool = RandomCoinRewardList(coinCardNum);
  for (int i = 0; i < deck.maxDiamondCardNum; ++i) {
    pool.push_back(
        {.type = ItemTypeEnum::DIAMOND, .number = Draw(table.GetRandomDiamondConfigList()).diamond});
  }
  const auto& parts = RacingCarConfigAccessor::INSTANCE->GetAllRacingCarPartConfig();
  for (int i = 0, number = 2; i < deck.maxRacingCarPartNum; ++i, number *= 2) {
    pool.push_back({.type = ItemTypeEnum::RACING_CAR_PART,
                    .id = static_cast<int>(RandomUtil::RandomElement(parts).id),
                    .number = number});
  }
  return ExtendUtil::Shuffle(pool);
}

Cards ExploreSvr::RandomCoinRewardList(int number) const {
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning();
  const int percent = ExploreModuleConfig::GetUpgradeRewardCoinProfit(data.rewardCoinLevel);
  const float times = static_cast<float>(percent) / 100 + 1;
  Cards cards;
  for (int i = 0; i < number; ++i) {
    const int seconds = Draw(ExploreConfigAccessor::INSTANCE->GetRandomCoinConfigList()).coinProfitSecond;
    cards.push_back({.type = ItemTypeEnum::COIN, .number = earning * seconds * times});
  }
  return cards;
}

// Models that are complete come up only when all of them are.
ItemConfig ExploreSvr::RandomCarModelReward() {
  int id = CarModelSvr::INSTANCE->RandomCarModelForNormal(
      starToCarModelRestNumDict, ExploreConfigAccessor::INSTANCE->GetRandomStarGroupCarModelList());
  if (id > 0) {
    CarModelSvr::INSTANCE->ReduceCarModelRestNumber(id, starToCarModelRestNumDict);
  } else {
    id = RandomOf(CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigByObtainMethod(
                      CarModelObtainMethodEnum::EXPLORE))
             ->id;
  }
  return {.type = ItemTypeEnum::CAR_MODEL, .id = id, .number = 1};
}

// ---- Turning ----

ItemConfig ExploreSvr::RandomExploreResult() {
  RoundData& round = curExploreData->roundDataList[static_cast<std::size_t>(curExploreData->finishRoundNum)];
  const auto card = round.cardRewardList.begin() + static_cast<std::ptrdiff_t>(ChooseCard(round));
  const ItemConfig turned = *card;
  round.cardRewardList.erase(card);
  return turned;
}

std::size_t ExploreSvr::ChooseCard(const RoundData& round) const {
  const Cards& cards = round.cardRewardList;
  const auto first = [&cards](ItemTypeEnum type) {
    return static_cast<std::size_t>(std::ranges::find(cards, type, &ItemConfig::type) - cards.begin());
  };
  if (data.totalExploreNum == 0) {
    const auto* step = ExploreConfigAccessor::INSTANCE->GetFirstExploreResult(curExploreData->finishRoundNum);
    const bool isDoomed = step && step->mustFail && !round.hadRevive;
    const std::size_t scripted =
        step ? first(isDoomed ? ItemTypeEnum::EXPLORE_BOMB : step->rewardType) : cards.size();
    if (scripted < cards.size()) return scripted;
  }
  if (mustGetCarModel && Holds(round, ItemTypeEnum::CAR_MODEL)) return first(ItemTypeEnum::CAR_MODEL);
  if (mustFail && Holds(round, ItemTypeEnum::EXPLORE_BOMB)) return first(ItemTypeEnum::EXPLORE_BOMB);
  std::vector<std::size_t> candidates;
  for (std::size_t i = 0; i < cards.size(); ++i) {
    if (!mustSuccess || cards[i].type != ItemTypeEnum::EXPLORE_BOMB) candidates.push_back(i);
  }
  return RandomUtil::RandomElement(candidates);
}

}  // namespace Tamber

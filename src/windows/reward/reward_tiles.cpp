#include "windows/reward/reward_tiles.h"

#include <algorithm>

#include "engine/time/game_time.h"

namespace Tamber {

void RewardTiles::Add(BaseRewardItem* tile, const ItemConfig& reward) {
  tile->Init(reward);
  tiles.emplace_back(tile);
}

Routine RewardTiles::Land(Ref<BaseRewardItem> tile, double atLeast) {
  const double end = gameTime.now + atLeast;
  co_await Called([&](auto landed) { tile->ShowAni(landed); });
  if (gameTime.now < end) co_await Seconds(end - gameTime.now);
}

void RewardTiles::LandFrom(std::size_t index, Action done) {
  for (; index < tiles.size(); ++index) {
    if (tiles[index]->CheckDoCarModelAni()) {
      return tiles[index]->ShowAni([self = Ref(this), index, done] {
        if (self) self->LandFrom(index + 1, done);
      });
    }
    tiles[index]->ShowAni({});
  }
  done();
}

void RewardTiles::ScaleOut(Action done) {
  constexpr float SECONDS = 0.2f, STEP = 0.1f;
  if (tiles.empty()) return done();
  for (float delay = 0; const Ref<BaseRewardItem>& tile : tiles) {
    tile->ScaleOutAni(SECONDS, delay, tile == tiles.back() ? done : Action());
    delay += STEP;
  }
}

void RewardTiles::FlyHome(bool diamondsFirst) const {
  constexpr float AFTER_THE_DIAMONDS = 0.5f;
  const auto shows = [](ItemTypeEnum type) {
    return [type](const Ref<BaseRewardItem>& tile) { return tile->GetConfig().type == type; };
  };
  const bool coinsWait = diamondsFirst && std::ranges::any_of(tiles, shows(ItemTypeEnum::DIAMOND));
  for (const Ref<BaseRewardItem>& tile : tiles) {
    const bool waits = coinsWait && shows(ItemTypeEnum::COIN)(tile);
    tile->PlayRewardEffect(waits ? AFTER_THE_DIAMONDS : 0);
  }
}

}  // namespace Tamber

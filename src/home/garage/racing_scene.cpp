#include "home/garage/racing_scene.h"

#include "app/events/showroom_events.h"
#include "data/lookup.h"
#include "data/tables/racing_car_config_accessor.h"
#include "data/tables/scene_config.h"
#include "services/racing_trophy_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

void RacingScene::Init() {
  const auto& cars = RacingCarConfigAccessor::INSTANCE->GetAllRacingCarConfig();
  for (std::size_t i = 0; i < racingCarList.size(); ++i) {
    if (i < cars.size()) {
      racingCarList[i]->Init(cars[i]);
    } else {
      racingCarList[i]->GetObject().SetActive(false);
    }
  }
  const auto* showroom =
      SceneConfigAccessor::INSTANCE->GetUnlockFunctionLowestLevelSceneConfig(FunctionTypeEnum::RACING_CAR);
  descText->SetNonLocalizationParam({std::to_string(showroom ? showroom->id : 0)});
  for (int id = 1; std::cmp_less_equal(id, trophyDesk.size()); ++id) RefreshTrophy(id);
  RefreshShowState();
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, &RacingScene::RefreshShowState);
}

std::optional<Vec2> RacingScene::GetTrophyPos(int trophyId) const {
  const SpriteRenderer* trophy = GetTrophySpriteRendererById(trophyId);
  if (!trophy) return {};
  return trophy->GetObject().Position();
}

void RacingScene::RefreshShowState() {
  const bool isOpen = StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::RACING_CAR);
  carHolder->SetActive(isOpen);
  unlockPanel->SetActive(!isOpen);
}

SpriteRenderer* RacingScene::GetTrophySpriteRendererById(int trophyId) const {
  const auto* trophy = EntryAt(trophyDesk, trophyId - 1);
  if (!trophy) LogError("can't find trophy for id:{0}", trophyId);
  return trophy ? trophy->Get() : nullptr;
}

void RacingScene::RefreshTrophy(int trophyId) {
  if (SpriteRenderer* trophy = GetTrophySpriteRendererById(trophyId)) {
    trophy->GetObject().SetActive(RacingTrophySvr::INSTANCE->CheckOwnTrophy(trophyId));
  }
}

}  // namespace Tamber

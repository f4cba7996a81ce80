#include "windows/racing/racing_game_window.h"

#include "app/game_views.h"
#include "data/constants/racing_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "effects/count_effect_window.h"
#include "engine/time/game_time.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui_tweens.h"
#include "framework/num_util.h"
#include "kit/scroll_background.h"
#include "services/racing_contest_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/racing/racing_game_event_window.h"
#include "windows/racing/racing_rank_window.h"

namespace Tamber {

namespace {

const RacingContestSvr& Contests() { return *RacingContestSvr::INSTANCE; }

void MoveLeft(Object& object, float way) {
  Vec3 place = object.LocalPosition();
  place.x -= way;
  object.SetLocalPosition(place);
}

// A race can begin in the showrooms, too, which have music of their own.
bool IsInGarage() { return !gameViews.showsStoreScenes(); }

}  // namespace

// ---- Before the start ----

void RacingGameWindow::Init(const RacingCarConfig& carConfig, bool startContestByAd, int contestId) {
  racingCarConfig = &carConfig;
  racingContestConfig = RacingCarConfigAccessor::INSTANCE->GetRacingContestConfigById(contestId);
  if (!racingContestConfig || !StartContest(startContestByAd)) {
    LogError("race {0} can't be started", contestId);
    return Remove();
  }
  isRacing = true;
  if (IsInGarage()) AudioMgr::instance->StopRacingSceneBgm();
  AudioMgr::instance->PlayRacingGameBgm();
  CoverScreen();
  InitRoad();
  InitCars();
  CountDown();
}

bool RacingGameWindow::StartContest(bool startContestByAd) {
  racingMapMgr->Init(this, racingContestConfig->driveEventList, racingContestConfig->iconId);
  const int firstLeg = racingMapMgr->GetGoNextEventPointNeedTime();
  RacingContestSvr& contests = *RacingContestSvr::INSTANCE;
  return startContestByAd ? contests.AdStartRacing(racingCarConfig->id, racingContestConfig->id, firstLeg)
                          : contests.StartRacing(racingCarConfig->id, racingContestConfig->id, firstLeg);
}

void RacingGameWindow::InitRoad() {
  const int road = static_cast<int>(racingContestConfig->roadType);
  const TextureMgr& pictures = *TextureMgr::instance;
  bg1Road->SetSprite(pictures.GetShowRacingRoadSprite(road, 1));
  bg2Road->SetSprite(pictures.GetShowRacingRoadSprite(road, 2));
  bg1->SetSprite(pictures.GetShowRacingUpBgSprite(road, 1));
  bg2->SetSprite(pictures.GetShowRacingUpBgSprite(road, 2));
  bg1Down->SetSprite(pictures.GetShowRacingDownBgSprite(road, 1));
  bg2Down->SetSprite(pictures.GetShowRacingDownBgSprite(road, 2));
  const std::string folder = "texture/window/racing/racing_game/";
  skyline->SetSprite(FindSprite(fmt::format("{}skyline_{}", folder, road)));
  bg1City->SetSprite(FindSprite(fmt::format("{}town_{}_1", folder, road)));
  bg2City->SetSprite(FindSprite(fmt::format("{}town_{}_2", folder, road)));
  for (const auto* decorations :
       {&bg1TopDecorateList, &bg2TopDecorateList, &bg1DownDecorateList, &bg2DownDecorateList}) {
    const int last = static_cast<int>(decorations->size()) - 1;
    (*decorations)[static_cast<std::size_t>(std::clamp(road - 1, 0, last))]->SetActive(true);
  }
  const auto* trophy =
      RacingCarConfigAccessor::INSTANCE->GetRacingTrophyConfigById(racingContestConfig->trophyId);
  racingMapName->SetKeyWithParam(trophy->GetName());
}

void RacingGameWindow::InitCars() {
  const std::vector<int>& rivals = racingContestConfig->playerIdList;
  // All faces are painted at the same time, instead of each when its car needs to know how large it is.
  for (const int id : rivals) {
    const auto* rival = RacingCarConfigAccessor::INSTANCE->GetRacingPlayerConfigById(id);
    if (Sprite* face = TextureMgr::instance->GetGuestPic(rival->iconId)) face->Preload();
  }
  playerCar->roadType = racingContestConfig->roadType;
  playerCar->ChangeCarDb(racingCarConfig->iconId);
  playerCar->RefreshMyRankText();
  playerCar->HideName();
  playerCar->RefreshPlayerHeadImg();
  racingMapMgr->movePoint->Get<Image>()->SetSprite(
      TextureMgr::instance->GetCarSprite(racingCarConfig->iconId, TableModuleConfig::GetMaxStageId()));
  for (std::size_t i = 0; i < startAnimPart.size(); ++i) {
    RacingCar& car = *startAnimPart[i];
    if (i >= rivals.size()) {
      car.GetObject().SetActive(false);
      continue;
    }
    car.Init(racingCarPart, car.GetObject().Position(), this, rivals[i], racingContestConfig->roadType);
    car.HideName();  // there is no room for so many
  }
}

void RacingGameWindow::CountDown() {
  constexpr Vec2 IN_THE_SKY{0, 416};
  auto* count = WindowMgr::instance->Show<CountEffectWindow>(1);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::COUNT_DOWN, AudioMgr::DEFAULT_VOLUME);
  count->countDownText->GetObject().GetRect()->SetAnchoredPosition(IN_THE_SKY);
  count->StartCountDown(RacingModuleConfig::START_NEED_COUNT_DOWN, "GO!", 200, "FFFFFF", "000000", 0.7f,
                        0.7f);
  count->onWindowRemove.AddListener(this, [this](WindowBase*) { DriveOff(); });
}

// ---- The race ----

void RacingGameWindow::DriveOff() {
  constexpr float SECONDS = 3;
  for (const Ref<RacingCar>& rival : startAnimPart) {
    if (rival->IsActive()) rival->PlayStartAnim();
  }
  canMove = true;
  ChangePace(1, SECONDS);
  tween::LocalMoveX(&playerCar->GetObject(), 0, SECONDS)->SetEase(Ease::IN_OUT_SINE)->OnComplete([this] {
    MoveToNextSelect();
  });
}

void RacingGameWindow::MoveToNextSelect() {
  const auto me = Contests().GetCurrentContestMyPlayerData();
  StartRoutine(NumUtil::RefreshRacingTimeTextAnim(racingTime, static_cast<float>(me->lastTime),
                                                  static_cast<float>(me->currentTime),
                                                  racingMapMgr->GetGoNextEventPointNeedTimeSecond(), false));
  racingMapMgr->Move();
}

void RacingGameWindow::ShowRacingGameEventWindow(RacingDriveEventTypeEnum type) {
  SetCanMove(false);
  WindowMgr::instance->Show<RacingGameEventWindow>(1)->Init(
      racingCarConfig->iconId, racingContestConfig->difficulty, racingContestConfig->roadType, type,
      [race = Ref(this)](RacingGradeEnum grade) {
        if (race) race->OnDriveEventFinished(grade);
      });
}

void RacingGameWindow::OnDriveEventFinished(RacingGradeEnum grade) {
  using enum RacingHandleDriveEventResult::ResultType;
  const auto result =
      RacingContestSvr::INSTANCE->HandleDriveEvent(RacingModuleConfig::GetAccuracyByGrade(grade));
  MoveToNextSelect();
  if (grade == RacingGradeEnum::PERFECT) Rush();
  if (!result) return;
  switch (result->type) {
    case NO_CHANGE:
      break;
    case DO_OVERTAKE:
      CreateBePastCar(result->playerIdList);
      break;
    case BY_OVERTAKE:
      CreatePastCar(result->playerIdList);
  }
}

// ---- Changing places ----

void RacingGameWindow::CreateBePastCar(std::vector<int> playerIds) {
  std::ranges::reverse(playerIds);
  CreateCars(playerIds, bePastCarPosList, [](RacingCar& car) { car.PlayBePastAnim(3); });
}

void RacingGameWindow::CreatePastCar(const std::vector<int>& playerIds) {
  CreateCars(playerIds, pastCarPosList, [](RacingCar& car) { car.PlayPastAnim(2); });
}

template <class Play>
void RacingGameWindow::CreateCars(const std::vector<int>& playerIds, const std::vector<Ref<Object>>& places,
                                  Play play) {
  for (std::size_t i = 0; i < playerIds.size() && i < places.size(); ++i) {
    auto* car = ObjectMgr::instance->Get<RacingCar>(racingCarPart);
    car->Init(racingCarPart, places[i]->Position(), this, playerIds[i], racingContestConfig->roadType);
    play(*car);
    ++carsToCross;
  }
}

// More rivals may have changed places than there was room for on the road. The last one puts that right.
void RacingGameWindow::OnCarCrossed(bool isPassed) {
  if (--carsToCross == 0) {
    playerCar->ShowRank(Contests().GetCurrentContestMyPlayerData()->currentRank, true);
  } else {
    isPassed ? playerCar->MyRankUp() : playerCar->MyRankDown();
  }
  Object* badge = &playerCar->rankBg->GetObject();
  tween::Kill(badge, true);
  tween::PunchScale(badge, {0.5f, 0.5f, 0}, 0.35f, 2);
}

// ---- The finish ----

// The finish line lies on the road, and so far away that it has just gone by after that time.
void RacingGameWindow::PlayEndLineAnim(float seconds) {
  constexpr float BEHIND_CAR = 200;
  endLine->SetActive(true);
  endDoorDown->SetActive(true);
  MoveLeft(*endLine, endLine->LocalPosition().x - playerCar->GetObject().LocalPosition().x + BEHIND_CAR -
                         seconds * bgMoveSpeed * PIXELS_PER_UNIT);
}

// The last moment is slow, and the podium comes before the road has gone.
void RacingGameWindow::CloseWindow() {
  constexpr double BREATH = 0.5, UNTIL_PODIUM = 0.3;
  canMove = false;
  ChangePace(0.06f, 0.12f);
  confetti->Play();
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, AudioMgr::DEFAULT_VOLUME);
  CallLater(BREATH, [this] {
    isRacing = false;
    AudioMgr::instance->StopRacingGameBgm();
    if (IsInGarage()) AudioMgr::instance->PlayRacingSceneBgm();
    WindowMgr::instance->Show<RacingRankWindow>(1)->Init(*racingContestConfig, *racingCarConfig);
    CallLater(UNTIL_PODIUM, [this] { Close(); });
  });
}

void RacingGameWindow::OnDestroy() {
  if (isRacing) RacingContestSvr::INSTANCE->LeaveContest();
}

// ---- The road ----

// Before a drive event the picture holds its breath, and doesn't stand quite still.
void RacingGameWindow::SetCanMove(bool value) {
  constexpr float BREATH = 0.03f;
  if (std::exchange(canMove, value) == value) return;
  ChangePace(value ? 1 : BREATH, 0.4f);
  value ? playerCar->PlayCarShakeAnim() : playerCar->PlayCarStopAnim();
}

void RacingGameWindow::ChangePace(float to, float seconds) {
  if (paceChange) paceChange->Kill();
  paceChange = tween::Number(this, pace, to, seconds, [this](float now) { pace = now; });
}

void RacingGameWindow::Rush() {
  constexpr float FASTER = 2, SECONDS = 2;
  pace = FASTER;
  ChangePace(1, SECONDS);
  wind->Play();
}

void RacingGameWindow::OnFrame() {
  CoverScreen();
  BgMove(static_cast<float>(gameTime.delta));
}

// The scenery is made for the width of a telephone.
void RacingGameWindow::CoverScreen() {
  const float zoom = std::max(1.0f, GetObject().GetRect()->GetSize().x / 750);
  if (scenery->LocalScale().x != zoom) scenery->SetLocalScale({zoom, zoom, 1});
}

void RacingGameWindow::BgMove(float seconds) {
  constexpr float SKYLINE_SPEED = 0.2f;
  const float way = pace * seconds * PIXELS_PER_UNIT;
  ScrollBackground(bg1->GetObject(), bg2->GetObject(), way * bgMoveSpeed);
  ScrollBackground(bg1City->GetObject(), bg2City->GetObject(), way * bgCityMoveSpeed);
  MoveLeft(skyline->GetObject(), way * SKYLINE_SPEED);
  MoveLeft(*startLine, way * bgMoveSpeed);
  MoveLeft(*endLine, way * bgMoveSpeed);
  // The nearer half of the gate stands before the cars.
  const Vec3 place = endDoorDown->Position();
  endDoorDown->SetPosition({endDoorUp->Position().x - 0.32f, place.y, place.z});
}

}  // namespace Tamber

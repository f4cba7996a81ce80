#include "windows/racing/racing_game_event_window.h"

#include <stdexcept>

#include "app/analysis_mgr.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "services/racing_contest_svr.h"
#include "services/tutorial_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

using enum RacingDriveEventTypeEnum;

namespace {

constexpr float CAR_SPEED = 5;  // units a second, unless something pushes it

void PlaySound(AudioEffectEnum sound) { AudioMgr::instance->PlayEffect(sound, AudioMgr::DEFAULT_VOLUME); }

void Show(Armature& effect, int times) {
  effect.GetObject().SetActive(true);
  SkeletonAnimUtil::PlayAnim(&effect, "Animation", times);
}

bool KnowsTheGame() {
  return TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(TutorialPositionEnum::RACING_GAME_EVENT);
}

}  // namespace

Sprite* RacingGameEventWindow::GetMark(RacingDriveEventTypeEnum type) {
  const auto* config = RacingCarConfigAccessor::INSTANCE->GetRacingCarDriveEventConfigByType(type);
  return FindSprite("texture/window/racing/racing_event/mark_" + config->nameId);
}

void RacingGameEventWindow::PreparePictures() const {
  for (const std::string& path : {badSprite, normalSprite, goodSprite, perfectSprite, GetKind().clickImg}) {
    FindSprite(path)->Preload();
  }
}

// ---- Before the tap ----

void RacingGameEventWindow::Init(int carId, int difficulty, RacingRoadTypeEnum roadType,
                                 RacingDriveEventTypeEnum type, ClickAction action) {
  moveTime = RacingModuleConfig::GetSliderMoveTimeTimeByDifficulty(difficulty);
  racingDriveEventTypeEnum = type;
  clickAction = std::move(action);
  hintText->SetKeyWithParam(
      RacingCarConfigAccessor::INSTANCE->GetRacingCarDriveEventConfigByType(type)->GetTipsWord());
  ShowStatus(carId, roadType);
  PreparePictures();
  pulse = CallEvery(0.5, 1, [this] {
    tween::PunchScale(&btnImg->GetObject(), {0.03f, 0.03f, 0.03f}, 1, 0, 0);
  });
  MoveSlider();
  ShowTutorial();
  // A finger that was still busy with the road doesn't count.
  onWindowShowFinish.AddListener(this, [this] { isWaiting = true; });
}

RacingGameEventWindow::Kind RacingGameEventWindow::GetKind() const {
  switch (racingDriveEventTypeEnum) {
    case SHIFT:
      return {shiftPart, shiftRacingCar, shiftRoadImg, shiftNormalImg, shiftClickImg};
    case AVOID:
      return {avoidPart, avoidRacingCar, avoidRoadImg, avoidNormalImg, avoidClickImg};
    case ACCELERATION:
      return {accelerationPart, accelerationRacingCar, accelerationRoadImg, accelerationNormalImg,
              accelerationClickImg};
    case NITROGEN:
      return {nitrogenPart, nitrogenRacingCar, nitrogenRoadImg, nitrogenNormalImg, nitrogenClickImg};
    case NONE:
      break;
  }
  throw std::out_of_range("no such drive event");
}

void RacingGameEventWindow::ShowStatus(int carId, RacingRoadTypeEnum roadType) {
  const Kind kind = GetKind();
  for (Object* part : {shiftPart.Get(), avoidPart.Get(), accelerationPart.Get(), nitrogenPart.Get()}) {
    part->SetActive(part == kind.part);
  }
  btnImg->SetSprite(FindSprite(kind.normalImg));
  btnImg->SetNativeSize();
  kind.car->roadType = roadType;
  kind.car->HideRankAndHeadImg();
  kind.car->HideName();
  kind.car->ChangeCarDb(carId);
  const int road = static_cast<int>(roadType);
  const TextureMgr& pictures = *TextureMgr::instance;
  kind.road->SetSprite(racingDriveEventTypeEnum == SHIFT ? pictures.GetShowRacingShiftRoadSprite(road)
                                                         : pictures.GetShowRacingRoadSprite(road, 1));
  roadside->SetSprite(pictures.GetShowRacingUpBgSprite(road, 1));
  avoidRoadBlockImg->SetSprite(pictures.GetShowRacingRoadBlockSprite(road));
  avoidRoadBlockImg->SetNativeSize();
}

void RacingGameEventWindow::MoveSlider() {
  const float target = gameSlider->value < 0.001f ? 1 : 0;
  sweep = tween::Number(this, gameSlider->value, target, moveTime, [this](float at) { gameSlider->Set(at); })
              ->SetEase(Ease::LINEAR)
              ->OnComplete([this] { MoveSlider(); });
}

void RacingGameEventWindow::ShowTutorial() {
  if (KnowsTheGame()) return;
  tutorial->SetActive(true);
  // On the middle of that large button, so that the scale above it stays in sight.
  finger->Tap([this] { return Vec2(btnImg->GetObject().Position()); });
}

void RacingGameEventWindow::HideTutorial() {
  if (KnowsTheGame()) return;
  tutorial->SetActive(false);
  finger->Hide();
  TutorialSvr::INSTANCE->FinishSoftTutorial(TutorialPositionEnum::RACING_GAME_EVENT);
}

// ---- The tap ----

void RacingGameEventWindow::OnStopSliderBtnClick() {
  if (!std::exchange(isWaiting, false)) return;
  sweep->Kill();
  pulse.Stop();
  gradeEnum = RacingModuleConfig::GetGradeBySliderValue(gameSlider->value);
  AnalysisMgr::SendUserBehaviorEvent(
      "FinishRacingDriveEvent",
      {{"contestId", std::to_string(RacingContestSvr::INSTANCE->GetCurrentContestId())},
       {"type", std::to_string(static_cast<int>(racingDriveEventTypeEnum))},
       {"accuracy", std::to_string(static_cast<int>(gradeEnum))}});
  TryShowGrade(gradeEnum);
  FeelGrade(gradeEnum);
  HideTutorial();

  constexpr double BUTTON_RETURN_SECONDS = 0.5;
  btnImg->SetSprite(FindSprite(GetKind().clickImg));
  CallLater(BUTTON_RETURN_SECONDS, [this] { btnImg->SetSprite(FindSprite(GetKind().normalImg)); });
  StartRoutine(PlayResult(gradeEnum >= RacingGradeEnum::GOOD));
}

void RacingGameEventWindow::TryShowGrade(RacingGradeEnum grade) {
  struct Look {
    const std::string& sprite;
    const char* text;
    AudioEffectEnum sound;
  };
  const Look looks[] = {{badSprite, "racing_grade_bad", AudioEffectEnum::BAD},
                        {normalSprite, "racing_grade_normal", AudioEffectEnum::BAD},
                        {goodSprite, "racing_grade_good", AudioEffectEnum::GOOD},
                        {perfectSprite, "racing_grade_perfect", AudioEffectEnum::PERFECT}};
  const Look& look = looks[static_cast<std::size_t>(grade)];
  gradeImg->SetSprite(FindSprite(look.sprite));
  gradeImg->SetNativeSize();
  gradeText->SetKeyWithParam(look.text);
  PlaySound(look.sound);

  constexpr float IN_SECONDS = 0.5f, STAY_SECONDS = 0.35f, OUT_SECONDS = 0.15f;
  constexpr float SMALL = 0.3f;            // there is something to see at once
  hintText->GetObject().SetActive(false);  // the stamp takes its place
  Object* stamp = &gradeImg->GetObject();
  stamp->SetActive(true);
  stamp->SetLocalScale({SMALL, SMALL, 1});
  tween::Scale(stamp, 1, IN_SECONDS)->SetEase(Ease::OUT_ELASTIC);
  tween::Scale(stamp, 0, OUT_SECONDS)->SetDelay(IN_SECONDS + STAY_SECONDS);
}

// A good hit lights the picture, and a bad one shakes it.
void RacingGameEventWindow::FeelGrade(RacingGradeEnum grade) {
  struct Feeling {
    Color light;
    float shake;
    int sparks;
  };
  constexpr Feeling FEELINGS[] = {{{0.75f, 0.1f, 0.15f, 0.45f}, 22, 0},
                                  {{0.9f, 0.75f, 0.5f, 0.2f}, 6, 0},
                                  {{0.8f, 1, 0.75f, 0.5f}, 0, 14},
                                  {{1, 0.97f, 0.8f, 0.95f}, 12, 44}};
  const Feeling& feeling = FEELINGS[static_cast<std::size_t>(grade)];
  flash->color = feeling.light;
  tween::Fade(flash, 0, 0.45f);
  if (feeling.shake > 0) tween::PunchPosition(body, {feeling.shake, feeling.shake * 0.7f, 0}, 0.5f, 9);
  if (feeling.sparks > 0) {
    sparks->burst = feeling.sparks;
    sparks->Play();
  }
}

// ---- What comes of it ----

Routine RacingGameEventWindow::PlayResult(bool isSuccess) {
  switch (racingDriveEventTypeEnum) {
    case SHIFT:
      co_await PlayShiftAnim(isSuccess);
      break;
    case AVOID:
      co_await PlayAvoidAnim(isSuccess);
      break;
    case ACCELERATION:
      co_await PlayAccelerationAnim(isSuccess);
      break;
    default:
      co_await PlayNitrogenAnim(isSuccess);
  }
  clickAction(gradeEnum);
  Close();
}

// Round the bend, or straight on.
Routine RacingGameEventWindow::PlayShiftAnim(bool isSuccess) {
  PlaySound(AudioEffectEnum::SHIFT);
  co_await Seconds(0.2);
  co_await DriveAlong(*shiftRacingCar, isSuccess ? *shiftSuccessPath : *shiftFailPath);
  shiftRacingCar->PlayCarStopAnim();
  co_await Seconds(0.5);
}

// Round what lies on the road, or into it.
Routine RacingGameEventWindow::PlayAvoidAnim(bool isSuccess) {
  PlaySound(AudioEffectEnum::AVOID);
  co_await Seconds(0.2);
  if (isSuccess) {
    co_await DriveAlong(*avoidRacingCar, *avoidSuccessPath);
    avoidRacingCar->PlayCarStopAnim();
    co_return;
  }
  co_await DriveTo(*avoidRacingCar, *avoidFailPos, CAR_SPEED);
  avoidFailAnim->GetObject().SetActive(true);
  tween::PunchPosition(body, {25, 10, 0}, 0.5f, 9);
  co_await Called([this](auto done) { SkeletonAnimUtil::PlayAnim(avoidFailAnim, "newAnimation", 1, done); });
}

Routine RacingGameEventWindow::PlayAccelerationAnim(bool isSuccess) {
  isSuccess ? Show(*accelerationDb, 1) : Show(*accelerationFailDb, -1);
  accelerationRacingCar->PlayCarShakeAnim();
  PlaySound(AudioEffectEnum::SPEED_UP);
  co_await Seconds(0.2);
  co_await DriveTo(*accelerationRacingCar, *accelerationTargetPos, isSuccess ? 10 : CAR_SPEED);
}

Routine RacingGameEventWindow::PlayNitrogenAnim(bool isSuccess) {
  if (isSuccess) {
    Show(*nitrogenDb, 1);
    Show(*nitrogenSpeedUpDb, 1);
  } else {
    Show(*nitrogenFailDb, -1);
  }
  nitrogenRacingCar->PlayCarShakeAnim();
  PlaySound(AudioEffectEnum::NITROGEN_SPEED_UP);
  co_await Seconds(0.2);
  co_await DriveTo(*nitrogenRacingCar, *nitrogenTargetPos, isSuccess ? 13 : CAR_SPEED);
}

Routine RacingGameEventWindow::DriveTo(RacingCar& car, const Object& place, float speed) {
  co_await Called([&](auto done) {
    tween::MoveBySpeed(&car.GetObject(), place.Position(), speed)
        ->SetEase(Ease::LINEAR)
        ->OnComplete(std::move(done));
  });
}

Routine RacingGameEventWindow::DriveAlong(RacingCar& car, const Object& path) {
  car.PlayCarShakeAnim();
  for (const auto& point : path.Children()) co_await DriveTo(car, *point, CAR_SPEED);
}

}  // namespace Tamber

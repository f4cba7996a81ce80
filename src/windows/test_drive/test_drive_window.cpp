#include "windows/test_drive/test_drive_window.h"

#include <array>
#include <stdexcept>
#include <utility>

#include "data/lookup.h"
#include "engine/drawing/sprite.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/ui_tweens.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "framework/skeleton_anim_util.h"
#include "kit/scroll_background.h"
#include "services/test_drive_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/car_look.h"
#include "windows/test_drive/test_drive_result_window.h"

namespace Tamber {

using enum ItemTypeEnum;

constexpr auto ENGINE_SOUND = AudioEffectEnum::TEST_DRIVE_RUN;

namespace {

// From back to front.
std::array<Sprite*, 8> GetLandscape(int roadId) {
  const TextureMgr& pictures = *TextureMgr::instance;
  const auto find = [roadId](std::string_view what, std::string_view half) {
    return FindSprite(fmt::format("texture/window/test_drive/{}_{}{}", what, roadId, half));
  };
  return {pictures.GetTestDriveSkySprite(roadId),
          pictures.GetTestDriveCitySprite(roadId, 1),
          pictures.GetTestDriveCitySprite(roadId, 2),
          pictures.GetShowTestDriveRoadSprite(roadId, 1),
          pictures.GetShowTestDriveRoadSprite(roadId, 2),
          find("near", "_1"),
          find("near", "_2"),
          find("crossing", "")};
}

}  // namespace

void TestDriveWindow::Init(Guest& guest) {
  constexpr double FIRST_WORD_SECONDS = 1;
  TestDriveSvr::INSTANCE->GuestStartTestDrive();
  selectList = *TestDriveSvr::INSTANCE->GetGuestDemandList();
  testDriveGuest = &guest;
  testDriveGuestTalk->Init(this, guest.data->roleId);
  testDriveMapMgr->Init(this, static_cast<int>(selectList.size()));
  InitRoad();
  ShowStartingCar();
  SetCanMove(false);
  CallLater(FIRST_WORD_SECONDS, [this] { ShowGuestTalk(); });
}

void TestDriveWindow::InitRoad() {
  const auto& roads = TestDriveConfigAccessor::INSTANCE->GetAllRoadConfig();
  if (!roads.empty()) ShowRoad(RandomUtil::RandomElement(roads).id);
}

// A guest who asks for a car first waits for it at the roadside. The others have come in one of the player's, which
// isn't the one that they are going to ask for.
void TestDriveWindow::ShowStartingCar() {
  carDB->GetObject().GetParent()->SetActive(false);
  if (selectList.front().itemType == CAR) return;
  const auto* wanted = FindBy(selectList, &TestDriveConfig::DemandConfig::itemType, CAR);
  const auto others = TestDriveSvr::INSTANCE->RandomRestItem(CAR, wanted ? wanted->itemId : -1, 1);
  if (!others.empty()) ShowCar(others.front().id, 0);
}

// ---- The guest's wishes ----

void TestDriveWindow::ShowGuestTalk() {
  const auto ask = [this] { testDriveGuestTalk->Talk(selectList[selectIndex]); };
  selectIndex == 0 ? ask() : testDriveGuestTalk->ShowChooseResult(ask);
}

void TestDriveWindow::HideGuestTalk() {
  constexpr double PAUSE_SECONDS = 0.3;
  CallLater(PAUSE_SECONDS, [this] {
    testDriveGuestTalk->Hide();
    ++selectIndex;
    testDriveMapMgr->Move();
    if (selectIndex < selectList.size()) ShowGrade();
  });
}

void TestDriveWindow::ChangeByChoose(const ItemConfig& choose, int carStageLevel) {
  switch (choose.type) {
    case CAR:
      return ShowCar(choose.id, carStageLevel);
    case TEST_DRIVE_ROAD:
      return ChangeRoad(choose.id);
    case CAR_MODEL:
    case TEST_DRIVE_PROP:
      return;
    default:
      throw std::out_of_range("no such choice on a test drive");
  }
}

void TestDriveWindow::ShowGrade() {
  const auto seconds = static_cast<double>(RandomUtil::RandomInclude(2, 4));
  CallLater(seconds, [this] {
    if (!canMove) return;
    const bool isGood = testDriveGuestTalk->IsAnswerRight();
    const TestDriveConfigAccessor& words = *TestDriveConfigAccessor::INSTANCE;
    const auto key = isGood ? words.RandomGuestHappyTalkContent() : words.RandomGuestAngryTalkContent();
    if (!key) return;
    gradeText->Play(LocalizationMgr::INSTANCE->GetLocalizationText(*key), gradeImg->GetObject().Position(),
                    isGood ? goodColor : badColor);
  });
}

void TestDriveWindow::ShowResult() {
  testDriveGuestTalk->praiseBar->UpdatePraise();
  WindowMgr::instance->Show<TestDriveResultWindow>(1)->Init(*this);
}

void TestDriveWindow::TryShowGrade() {
  constexpr float GROW_SECONDS = 0.5f, STAY_SECONDS = 1;
  CallLater(static_cast<double>(RandomUtil::RandomInclude(2, 4)), [this] {
    if (!canMove) return;
    Object* stamp = &gradeImg->GetObject();
    const auto show = tween::MakeSequence(stamp);
    show->Append(tween::Scale(stamp, 1, GROW_SECONDS));
    show->AppendInterval(STAY_SECONDS);
    show->Append(tween::Scale(stamp, 0, GROW_SECONDS));
  });
}

void TestDriveWindow::TestDriveFinish() {
  const Ref<Guest> guest = testDriveGuest;
  Remove();
  if (guest) guest->LeaveTestDrive(false);
}

void TestDriveWindow::Remove() {
  SetCanMove(false);
  WindowBase::Remove();
}

// ---- The ride ----

int TestDriveWindow::GetCarVersion(int carId, int carStageLevel) {
  return carStageLevel > 0 ? carStageLevel : GetCarLook(carId);
}

void TestDriveWindow::ShowCar(int carId, int carStageLevel) {
  nowCarAnimId = GetCarVersion(carId, carStageLevel);
  carDB->GetObject().GetParent()->SetActive(true);
  SkeletonAnimUtil::ChangeSkin(carDB, std::to_string(carId), nullptr, true);
  carDB->flipX = true;
  SetCanMove(canMove);
}

void TestDriveWindow::ShowRoad(int roadId) {
  const auto pictures = GetLandscape(roadId);
  const std::array images{sky, bg1City, bg2City, bg1Road, bg2Road, bg1Near, bg2Near, crossing};
  for (std::size_t i = 0; i < images.size(); ++i) images[i]->SetSprite(pictures[i]);
  crossing->SetNativeSize();
  for (std::size_t i = 0; i < windList.size(); ++i) windList[i]->SetActive(std::cmp_equal(i + 1, roadId));
}

// One place vanishes in a haze, and another comes out of it.
void TestDriveWindow::ChangeRoad(int roadId) {
  constexpr float IN_SECONDS = 0.12f, OUT_SECONDS = 0.3f;
  tween::Fade(haze, 1, IN_SECONDS)->OnComplete([this, roadId] {
    ShowRoad(roadId);
    tween::Fade(haze, 0, OUT_SECONDS);
  });
}

void TestDriveWindow::PrepareRoad(int roadId) {
  for (const Sprite* picture : GetLandscape(roadId)) {
    if (picture) picture->Preload();
  }
}

void TestDriveWindow::SetCanMove(bool move) {
  constexpr float SECONDS = 0.5f;
  canMove = move;
  if (paceChange) paceChange->Kill();
  paceChange = tween::Number(this, pace, move ? 1 : 0, SECONDS, [this](float now) { pace = now; });
  move ? tailGasEffect->Play() : tailGasEffect->Stop();
  if (carDB->GetFigure()) carDB->Play(fmt::format("{}{}", move ? "shake" : "stop", nowCarAnimId), 0);
  AudioMgr::instance->StopExtractBgm(ENGINE_SOUND);
  if (move) AudioMgr::instance->PlayExtractBgm(ENGINE_SOUND);
}

void TestDriveWindow::OnFrame() {
  if (pace > 0) BgMove(pace * static_cast<float>(gameTime.delta));
}

void TestDriveWindow::BgMove(float seconds) {
  constexpr float SKY_SPEED = 0.25f, NEAR_SPEED = 17;
  const float way = PIXELS_PER_UNIT * seconds;
  Object& horizon = sky->GetObject();  // wide enough for a whole ride
  horizon.SetLocalPosition(horizon.LocalPosition() - Vec3{SKY_SPEED * way, 0, 0});
  ScrollBackground(bg1City->GetObject(), bg2City->GetObject(), bgCityMoveSpeed * way);
  const float before = bg2Road->GetObject().LocalPosition().x;
  ScrollBackground(bg1Road->GetObject(), bg2Road->GetObject(), bgMoveSpeed * way);
  if (bg2Road->GetObject().LocalPosition().x > before) {
    crossing->GetObject().SetActive(!crossing->GetObject().IsSelfActive());
  }
  ScrollBackground(bg1Near->GetObject(), bg2Near->GetObject(), NEAR_SPEED * way);
}

}  // namespace Tamber

#include "scene/guest/guest_word_bubble_item.h"

#include <algorithm>
#include <array>

#include "data/constants/guest_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/platform/log.h"
#include "engine/text/text.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/rect.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "framework/sorting_layer_enum.h"
#include "scene/free_width.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/line_breaks.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_mgr.h"
#include "services/car_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

namespace {

// Where the parts of a bubble are, in pixels from the end of its tail.
constexpr float BODY_HEIGHT = 14;
constexpr Vec2 TAIL_BELOW{0, 7}, TAIL_BESIDE{-43, 0};

}  // namespace

void GuestWordBubbleItem::Init(int sceneId, const std::string& theWord, bool angry, WordsPlace place) {
  hadUsed = true;
  word = theWord;
  sceneIdx = sceneId;
  if (word.empty()) return Remove();
  if (GetObject().GetLayer() != LayerEnum::STORE_SCENE) LogError("客人气泡的层级不对");
  GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  std::erase(shown, this);
  shown.push_back(this);
  rise = 0;
  angryPart->SetActive(angry);
  normalPart->SetActive(!angry);
  wordsPlace = place;
  const bool beside = place == WordsPlace::BESIDE_HEAD;
  tail->SetLocalRotation({0, 0, beside ? 90.0f : 0});
  tail->GetRect()->SetAnchoredPosition(beside ? TAIL_BESIDE : TAIL_BELOW);
  if (angry) ScaleAni();
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &GuestWordBubbleItem::RefreshUI);
  RefreshUI();
  const bool isStillThere = hadUsed;  // not when it found no car to speak of
  if (isStillThere) removeCor = CallLater(GuestWordModuleConfig::BUBBLE_KEEP_TIME, [this] { Remove(); });
}

void GuestWordBubbleItem::RefreshUI() {
  const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  std::string text = texts.GetLocalizationText(word);
  if (text.find("{0}") != std::string::npos) {
    const auto cars = CarSvr::INSTANCE->GetAllUnlockNormalCarDataBySceneId(sceneIdx);
    if (cars.empty()) return Remove();
    const int carId = RandomUtil::RandomElement(cars)->dishId;
    const std::string name = CarConfigAccessor::INSTANCE->GetCarConfig(carId)->GetNameText();
    text = texts.Format(word, texts.GetLocalizationText(name));
  }
  const std::string lines = Break(text);
  wordText->SetText(lines);
  angryWordText->SetText(lines);
}

// More than two lines would be higher than is good for what stands behind them.
std::string GuestWordBubbleItem::Break(const std::string& text) const {
  constexpr int LONGEST = GuestWordModuleConfig::BUBBLE_WORD_COUNT;
  const int slim = wordsPlace == WordsPlace::AT_RIM ? 4 : wordsPlace == WordsPlace::BESIDE_HEAD ? 6 : LONGEST;
  return BreakLines(text, CountCharacters(text) <= 2 * slim ? slim : LONGEST);
}

void GuestWordBubbleItem::OnFrame() {
  if (wordsPlace == WordsPlace::BESIDE_HEAD) {
    StandBesideHead();
  } else {
    StayInSight();
  }
  RiseAboveOthers();
}

void GuestWordBubbleItem::StandBesideHead() {
  constexpr float GAP = 50;
  const Vec2 half = wordBody->GetRect()->GetSize() * 0.5f;
  aside = 0;
  wordBody->GetRect()->SetAnchoredPosition({-GAP - half.x, -half.y});
}

// Cars look to the left, so words lean that way and leave the face of the next car free. At the rim of the picture
// they move aside, so that they can be read; at the right one they keep off the home screen's buttons, tail and all.
void GuestWordBubbleItem::StayInSight() {
  constexpr float RIM = 372, TAIL = 30, LEAN = 0.6f;
  const float right = FREE_RIM * PIXELS_PER_UNIT;
  const float speaker = GetObject().Position().x * PIXELS_PER_UNIT, tip = std::min(speaker, right - TAIL);
  aside = (tip - speaker) / PIXELS_PER_UNIT;
  for (Object* body : {wordBody.Get(), angryWordBody.Get()}) {
    const float half = body->GetRect()->GetSize().x / 2;
    const Vec2 place = body->GetRect()->GetAnchoredPosition();
    const float shift = std::clamp(tip - LEAN * half, half - RIM, std::max(half - RIM, right - half)) - tip;
    if (place != Vec2{shift, BODY_HEIGHT}) body->GetRect()->SetAnchoredPosition({shift, BODY_HEIGHT});
  }
}

Box GuestWordBubbleItem::GetPlace() const {
  const Rect& body = *(angryPart->IsActive() ? angryWordBody : wordBody)->GetRect();
  const Vec2 speaker = Vec2(GetObject().Position()) * PIXELS_PER_UNIT, size = body.GetSize();
  const Vec2 place = body.GetAnchoredPosition();
  return {speaker.x + aside * PIXELS_PER_UNIT + place.x - size.x / 2,
          speaker.y + GetHeight() * PIXELS_PER_UNIT + place.y, size.x, size.y};
}

float GuestWordBubbleItem::GetHeight() const { return wordsPlace == WordsPlace::BESIDE_HEAD ? 1.05f : 1.42f; }

// Where guests nearby wait for a tap on the bubble over their heads.
std::vector<Box> GuestWordBubbleItem::GetMarks() const {
  constexpr float SIZE = 84, HEIGHT = 92;
  std::vector<Box> marks;
  const StoreSceneFacade* showroom =
      StoreSceneMgr::instance ? StoreSceneMgr::instance->GetFacade(sceneIdx) : nullptr;
  if (!showroom || !showroom->guestMgr) return marks;
  showroom->guestMgr->IterateGuestList([&](const Guest& guest) {
    using enum GuestStateEnum;
    constexpr std::array CALLING{WAIT_PLACE_ORDER, WAIT_PLACE_ORDER_ANGRY, WAIT_COOK_DISH_ANGRY, TEST_DRIVE};
    const GuestStateEnum state = guest.GetState();
    if (!IsVisitor(state) && std::ranges::find(CALLING, state) == CALLING.end()) return;
    const Vec2 middle = guest.GetOrderBubblePos() * PIXELS_PER_UNIT;
    marks.push_back({middle.x - SIZE / 2, middle.y - HEIGHT / 2, SIZE, HEIGHT});
  });
  return marks;
}

// Puts the bubble above those that are there already, so that all can be read. Rims may touch; words beside a head
// stay there.
void GuestWordBubbleItem::RiseAboveOthers() {
  constexpr float GAP = 18, RIM = 20, HIGHEST = 160, PART_PER_FRAME = 0.2f;
  const Box mine = GetPlace();
  const bool staysThere = wordsPlace == WordsPlace::BESIDE_HEAD;
  float aim = 0;
  const auto avoid = [&](const Box& theirs) {
    const float top = theirs.y + theirs.height + GAP;
    const bool isBeside = mine.x + mine.width < theirs.x + RIM || theirs.x + theirs.width < mine.x + RIM;
    const bool isApart = mine.y + aim >= top || mine.y + aim + mine.height + GAP <= theirs.y;
    if (!isBeside && !isApart) aim = std::min(top - mine.y, HIGHEST);
  };
  if (!staysThere) std::ranges::for_each(GetMarks(), avoid);
  for (const GuestWordBubbleItem* other : shown) {
    if (other == this || staysThere) break;
    Box theirs = other->GetPlace();
    theirs.y += other->rise;
    avoid(theirs);
  }
  rise += (aim - rise) * PART_PER_FRAME;
  canvas->GetObject().SetLocalPosition({aside, GetHeight() + rise / PIXELS_PER_UNIT});
}

void GuestWordBubbleItem::ScaleAni() {
  scaleTweener =
      tween::Scale(&GetObject(), 1.1f, 1)->SetDelay(0.3f)->SetEase(Ease::IN_OUT_SINE)->SetLoops(-1, true);
}

void GuestWordBubbleItem::Remove() {
  if (!std::exchange(hadUsed, false)) return;
  removeCor.Stop();
  std::erase(shown, this);
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.RemoveListeners(this);
  onBubbleRemove.Invoke();
  onBubbleRemove.RemoveAllListeners();
  if (scaleTweener) scaleTweener->Kill();
  GetObject().SetLocalScale({1, 1, 1});
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber

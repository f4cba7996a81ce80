/*
 * Checks how WindowMgr stacks, closes, hides and queues windows, and how it places toasts. Two
 * small window classes get their templates from a temporary folder; the manager and the toasts
 * come from the usual one. Frame passes input to the touch system and then lets the world move on
 * by 0.05 s, so a tap or key counts only once frames have run. Much here depends on time, because
 * a new window ignores input for a moment and news of an empty stack comes late.
 */
#include "shell/window_mgr.h"

#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/game_views.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "framework/game_toast.h"
#include "framework/window_queue.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

class PlainWindow : public WindowBase {
 public:
  COMPONENT(PlainWindow, WindowBase)
  int orders = 1;
  int GetUsedSortOrder() const override { return orders; }
};

class ClosableWindow : public WindowBase, public IHasCloseBtn {
 public:
  COMPONENT(ClosableWindow, WindowBase)
  METHODS(ClosableWindow, OnCloseBtnClick)
  int taps = 0;
  void OnCloseBtnClick() override {
    ++taps;
    Close();
  }
};

class Windows : public testing::Test {
 protected:
  Windows() {
    folder.Write("Prefab/PlainWindow.xml", "<Rect with='PlainWindow'/>");
    folder.Write("Prefab/ClosableWindow.xml",
                 "<Rect anchor='FILL' with='ClosableWindow'>"
                 "<Button name='body' with='Image' onClick='OnCloseBtnClick'/></Rect>");
    windows = Instantiate<WindowMgr>("Prefab/WindowMgr");
    WindowEventHolder::ALL_WINDOW_CLOSE.AddListener([this] { ++allClosed; });
  }
  ~Windows() override {
    // The listener above holds this fixture. It and the other globals must not outlive the test.
    ForgetGlobalListeners();
    gameViews = {};
    touchSystem.Clear();
    input = {};
  }

  template <class T>
  T* Show(int layer = 1) {
    const std::filesystem::path usual = ResourceFolder();
    SetResourceFolder(folder.path);
    // The path is made from the class name, so a template must be called like its class. The
    // folder is switched for this call only, since toasts are loaded from the usual one.
    T* window = windows->Show<T>("Prefab/" + TypeOf<T>().name, layer);
    SetResourceFolder(usual);
    return window;
  }
  void Frame() {
    input.BeginFrame();
    touchSystem.Frame();
    world.Frame(0.05);
  }
  void Run(double seconds) {
    // Half a frame less keeps rounding from adding one: Run(0.55) goes up to 10.5 and makes 11
    // frames.
    for (int i = 0; i < seconds * 20 - 0.5; ++i) Frame();
  }

  const TemporaryFolder folder;
  World world;
  WindowMgr* windows = nullptr;
  LogRecord log;
  int allClosed = 0;
};

TEST_F(Windows, StackUpUntilAllAreClosed) {
  PlainWindow* first = Show<PlainWindow>();
  // Set after showing, so it doesn't move the next ones: they get 1 and 2 in the order they come,
  // whatever their layer. Layer 0 ends up in layer1, as layer 1 does.
  first->orders = 3;
  PlainWindow* second = Show<PlainWindow>(2);
  PlainWindow* third = Show<PlainWindow>(0);
  EXPECT_EQ(second->windowCanvas->sortingOrder, 1);
  EXPECT_EQ(third->windowCanvas->sortingOrder, 2);
  EXPECT_EQ(second->GetObject().GetParent(), windows->layer2.Get());
  EXPECT_EQ(third->GetObject().GetParent(), windows->layer1.Get());
  EXPECT_EQ(windows->GetWindowCount(), 3);

  first->Remove();
  second->Remove();
  Run(0.2);
  EXPECT_EQ(allClosed, 0);
  third->Remove();
  Run(0.05);
  Show<PlainWindow>()->Remove();  // comes in time, so the stack goes on
  EXPECT_EQ(allClosed, 0);
  Run(0.2);
  // The stack ran empty twice, and by now both times have been told.
  EXPECT_EQ(allClosed, 2);
  // Numbering starts again at 0, although the first window claimed 3 orders when it went.
  EXPECT_EQ(Show<PlainWindow>()->windowCanvas->sortingOrder, 0);
}

TEST_F(Windows, BackKeyClosesOnlyTheTopmost) {
  const auto pressBack = [&] {
    input.Back();
    Run(0.5);
  };
  // With no window open the key must simply do nothing.
  pressBack();
  auto* closable = Show<ClosableWindow>();
  PlainWindow* top = Show<PlainWindow>();
  Run(1);
  pressBack();
  // The topmost has no close button, so it stays, and the key isn't handed down to the closable
  // one below.
  EXPECT_EQ(windows->GetWindowCount(), 2);
  top->Remove();
  // The second press meets a window that is already closing and must not count.
  for (int i = 0; i < 2; ++i) {
    input.Back();
    Frame();
  }
  EXPECT_EQ(closable->taps, 1);
  Run(0.5);
  EXPECT_TRUE(windows->NoWindow());
}

TEST_F(Windows, CloseOnceHoweverOftenTheyAreTapped) {
  world.Make("camera")->Add<Camera>();
  WindowQueue queue(ShowNextWindowMode::AUTO);
  int opened = 0, removed = 0;
  for (int i = 0; i < 3; ++i) {
    queue.AddWindow([&] {
      ++opened;
      auto* window = Show<ClosableWindow>();
      window->onWindowRemove.AddListener([&](WindowBase*) { ++removed; });
      return window;
    });
  }
  Run(0.5);
  // The queue knows only WindowBase; the cast holds because its openers return nothing but
  // ClosableWindow.
  auto* below = static_cast<ClosableWindow*>(queue.GetShowingWindow());
  auto* above = Show<ClosableWindow>();
  Run(1);
  // The second tap comes 0.1 s after the first, while the upper window is still closing.
  for (int i = 0; i < 2; ++i) {
    input.Press({375, 667});
    input.Release({375, 667});
    Run(0.1);
  }
  EXPECT_EQ(above->taps, 1);
  EXPECT_EQ(below->taps, 0) << "the second tap fell through";
  Run(0.5);

  below->OnCloseBtnClick();
  below->OnCloseBtnClick();
  below->Remove();
  below->Remove();
  Run(0.5);
  EXPECT_EQ(removed, 1);
  // Four requests to close count as one removal, so the queue moves on by one window and the third
  // is still waiting.
  EXPECT_EQ(opened, 2);
  EXPECT_EQ(windows->GetWindowCount(), 1);
}

TEST_F(Windows, TakeNoTapThatWasMeantForSomethingElse) {
  world.Make("camera")->Add<Camera>();
  const auto tap = [&] {
    input.Press({375, 667});
    input.Release({375, 667});
    Run(0.1);
  };
  auto* window = Show<ClosableWindow>();
  // The tap comes at 0.3 s and the back key at 0.4 s, both too early. After about a second the
  // same tap counts.
  Run(0.3);
  tap();
  input.Back();
  Run(0.1);
  EXPECT_EQ(window->taps, 0) << "nobody can have read it";
  Run(0.6);
  tap();
  EXPECT_EQ(window->taps, 1);
  Run(1);

  input.Press({375, 667});
  // Makes the press part of the current frame, so the window appears in the very frame in which a
  // finger came down. That alone must not shorten the wait.
  input.BeginFrame();
  window = Show<ClosableWindow>();
  Run(0.3);
  // Lets go of the finger that is still held, so that tap begins a new touch.
  input = {};
  tap();
  EXPECT_EQ(window->taps, 0) << "the finger happened to come down in that moment";
  Run(0.6);
  ClosableWindow* next = nullptr;
  // Here the tap closes one window and thereby opens the next, which then accepts a tap sooner
  // than a window that came by itself.
  window->onWindowHideStart.AddListener([&] { next = Show<ClosableWindow>(); });
  tap();
  Run(0.5);
  tap();
  EXPECT_EQ(next->taps, 1) << "a tap has opened it";
  Run(1);

  input.Back();
  input.BeginFrame();
  window = Show<ClosableWindow>();
  // At this age the first window still ignored the back key; one opened by the player already
  // takes the tap.
  Run(0.4);
  tap();
  EXPECT_EQ(window->taps, 1) << "the player has opened it";
}

TEST_F(Windows, HideAndComeBack) {
  const auto places = [&] {
    std::string text;
    for (Object* layer : {windows->layer1.Get(), windows->layer2.Get(), windows->layer3.Get()}) {
      // Hiding moves a layer sideways instead of switching it off, so its place tells whether it
      // is seen.
      text += layer->Position().x == 0 ? "here " : "away ";
    }
    return text;
  };
  // Layers 1 and 2 also hide what is below them, but hiding layer 3 leaves layer 2 in place.
  const std::pair<WindowLayerEnum, const char*> cases[] = {{WindowLayerEnum::LAYER1, "away here here "},
                                                           {WindowLayerEnum::LAYER2, "away away here "},
                                                           {WindowLayerEnum::LAYER3, "away here away "}};
  for (const auto& [layer, expected] : cases) {
    windows->HideSomeWindow(layer);
    EXPECT_EQ(places(), expected);
    windows->ReshowAllWindow();
    EXPECT_EQ(places(), "here here here ");
  }
}

TEST_F(Windows, NextOneWaitsForAFreeScreen) {
  bool isFever = true, isShown = false;
  gameViews.isHotSellComplete = [&] { return !isFever; };
  PlainWindow* open = Show<PlainWindow>();
  // First the fever holds the action back, then the open window. After both are gone it still
  // waits 0.5 s: not yet at 0.55 s, but by 0.75 s.
  windows->CreateWaitUntilCanShowAction(true, 0.5f)([&] { isShown = true; });
  Run(1);
  isFever = false;
  Run(1);
  open->Remove();
  Run(0.55);
  EXPECT_FALSE(isShown);
  Run(0.2);
  EXPECT_TRUE(isShown);
}

TEST_F(Windows, ToastsComeAndGoByThemselves) {
  windows->ShowNormalToast("");
  EXPECT_EQ(windows->layer3->ChildCount(), 0u);
  // So many characters, and where the lines break, of both kinds of toast.
  struct {
    int length;
    std::vector<std::size_t> normal, tips;
  } const cases[] = {
      {20, {}, {}}, {21, {20}, {}}, {45, {20, 41}, {28}}, {90, {20, 41, 62, 83}, {28, 58, 87}}};
  for (const auto& [length, normal, tips] : cases) {
    std::string message, tip;
    for (int i = 0; i < length; ++i) message += "车", tip += "店";
    windows->ShowNormalToast(message);
    windows->ShowTipsToast(tip);
    for (std::size_t which : {0, 1}) {
      const std::string& text = windows->layer3->Child(which)->Get<GameToast>()->GetMsgStr();
      std::vector<std::size_t> breaks;
      // The characters used here take three bytes in UTF-8 and a break takes one, so i steps
      // through bytes while place counts characters.
      for (std::size_t i = 0, place = 0; i < text.size(); i += text[i] == '\n' ? 1 : 3, ++place) {
        if (text[i] == '\n') breaks.push_back(place);
      }
      EXPECT_EQ(breaks, which == 0 ? normal : tips) << length;
    }
    // Toasts lie on layer3 but don't count as windows, so they hold nothing up.
    EXPECT_TRUE(windows->NoWindow());
    Run(1.4);
    EXPECT_EQ(windows->layer3->ChildCount(), 2u);
    Run(0.3);
    EXPECT_EQ(windows->layer3->ChildCount(), 0u);
  }
}

TEST_F(Windows, ToastsCutNoPhraseAndNoWord) {
  // Written as they should come out; the break is taken away before showing. The first has to
  // break after its comma, the second before 检查, so that the word stays whole.
  for (const std::string lines : {"兑换失败，错误码:0,网络开小差了，\n请检查一下",
                                  "车车车车车车车车车车车车车车车车车车车\n检查一下"}) {
    std::string message = lines;
    std::erase(message, '\n');
    windows->ShowNormalToast(message);
    EXPECT_EQ(windows->layer3->Child(0)->Get<GameToast>()->GetMsgStr(), lines);
    // Lets the toast go, so that Child(0) is the new one in the next round.
    Run(2);
  }
}

TEST_F(Windows, ToastsLeaveRoomForEachOther) {
  windows->ShowNormalToast("车");
  Run(0.5);
  windows->ShowNormalToast("车");
  Run(0.1);
  ASSERT_EQ(windows->layer3->ChildCount(), 1u) << "the same message twice";
  windows->ShowTipsToast("店\n店");
  Run(0.5);
  const auto panel = [&](std::size_t which) {
    Object& image = windows->layer3->Child(which)->GetBelow<Image>()->GetObject();
    // Sizes are in pixels and positions in units of 100 pixels, hence the division.
    return std::pair(image.Position().y, image.GetRect()->GetSize().y / 100);
  };
  const auto [upper, upperHeight] = panel(0);
  const auto [lower, lowerHeight] = panel(1);
  EXPECT_GT(lowerHeight, upperHeight);
  // The older toast has moved up by the height of the newer one, which has two lines.
  EXPECT_NEAR(upper, lower + lowerHeight, 0.15);
}

TEST_F(Windows, TellsOfClassesWithoutTemplate) {
  EXPECT_EQ(windows->Show<PlainWindow>(1), nullptr);
  EXPECT_TRUE(log.Has("window type:PlainWindow can't find path"));
}

}  // namespace
}  // namespace Tamber

#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/types/geometry.h"

namespace engine {

class Sprite;

// What the player looks at: the picture in a window, or for runs without a display only the picture. It is
// never wider than the design; a wider window shows surroundings at its sides.
class Screen {
 public:
  static constexpr float DESIGN_WIDTH = 750, DESIGN_HEIGHT = 1334;

  Screen();
  ~Screen();

  // The size of the picture in pixels. Only tests may set it.
  int width = static_cast<int>(DESIGN_WIDTH), height = static_cast<int>(DESIGN_HEIGHT);
  int framesPerSecond = 60;                                                 // at most
  float Scale() const { return static_cast<float>(width) / DESIGN_WIDTH; }  // pixels to a design pixel
  Vec2 DesignSize() const { return {DESIGN_WIDTH, static_cast<float>(height) / Scale()}; }

  void SetSize(int newWidth, int newHeight);

  // Opens a window (0 x 0: as large as the desktop allows), or none. Answers what is wrong, or nothing.
  std::string Open(const std::string& title, int wantedWidth, int wantedHeight, bool isHeadless);
  void Close();
  void SetTitle(const std::string& title);
  void SetIcon(const Sprite& icon);

  // Called when the display has gone away, at a logout, say. The program ends right after it.
  std::function<void()> onLost;

  // What a wider window shows beside the picture (see Surroundings).
  const Sprite* surroundings = nullptr;

  // Reports to `input` what the player has done. False once the window is to be closed.
  bool ReadEvents();
  void ComeForward();  // in front of all other windows, also when it was minimised
  // Whether nobody can see the window, because it is minimised or covered by another workspace.
  bool IsHidden() const;

  // Paints the world if it looks different from before, and waits for the next frame's time. Without a window
  // it does nothing, as fast as it can.
  void Show();
  // Sleeps while it is hidden, until something happens or a moment has passed.
  void Wait();
  // The world as it looks now.
  bool SavePicture(const std::filesystem::path& file);

 private:
  struct Device;
  void OnWindowEvent(int event);
  std::unique_ptr<Device> device_;
};

inline Screen screen;

}  // namespace engine

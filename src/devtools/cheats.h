#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Tamber {

// A developer's shortcut: a button of the cheat menu, and a word for play scripts ("cheat hotSellButton").
struct Cheat {
  std::string name;     // of its button
  std::string caption;  // there; empty for shortcuts that need a text, which only scripts can give
  std::function<void(const std::string& text)> run;
  std::function<bool()> isOn = nullptr;  // only switches have one
  std::string captionWhenOn = {};        // of a switch that is called differently then
  std::string window = {};               // where the player sees it: without this window there is no button
};

const std::vector<Cheat>& GetCheats();

}  // namespace Tamber

#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Writes into the log in which minute of play each window opens, a hint is given, a level is reached, and things
// of chosen names come into sight, and takes a picture of each.
class Diary : public Component {
 public:
  COMPONENT(Diary, Component)

  static void Begin(const std::string& names);  // with spaces between

  void OnStart() override;

 private:
  void Look();
  void See(const std::string& name, const std::string& text);  // nothing when the text is empty
  void Write(const std::string& event);

  std::vector<std::string> things;
  std::map<std::string, std::string> seen;  // what it said, as long as it is there
};

}  // namespace Tamber

#pragma once

#include <string>

#include "data/tables/easter_egg_config.h"
#include "engine/ui/label.h"

namespace Tamber {

// One clue of an egg: found, hinted at, or not known yet.
class ColorEggClue : public Component {
 public:
  enum class ClueTypeEnum { FINISH, HINT, UNKNOWN };

  Ref<Label> clueText;
  COMPONENT(ColorEggClue, Component, clueText)

  void Init(int eggId, const EasterEggConfig::EasterEggClueConfig& clue);
  void Refresh();  // a new hint leaps to the eye

 private:
  void Show();
  void Write(const std::string& words, const char* ending, Color chalk);
  void ScaleAnim();
  std::string GetEasterClueTipText() const;
  std::string GetEasterClueDescText() const;

  ClueTypeEnum clueTypeEnum = ClueTypeEnum::UNKNOWN;
  int myEggId = 0;
  const EasterEggConfig::EasterEggClueConfig* easterEggClueConfig = nullptr;
};

}  // namespace Tamber

#pragma once

#include <string>

#include "data/tables/easter_egg_config.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace Tamber {

// One clue of an egg: found, hinted at, or words that nobody can read yet.
class ColorEggClue : public Component {
 public:
  enum class ClueTypeEnum { FINISH, HINT, UNKNOWN };

  Ref<Label> clueText;
  Ref<Object> scrawl;
  Ref<Image> mark;
  Sprite* foundMark = nullptr;
  Sprite* hintedMark = nullptr;
  Sprite* unknownMark = nullptr;
  COMPONENT(ColorEggClue, Component, clueText, scrawl, mark, foundMark, hintedMark, unknownMark)

  void Init(int eggId, const EasterEggConfig::EasterEggClueConfig& clue);
  void Refresh();  // a new hint leaps to the eye

 private:
  void Show();
  void Write(Sprite* sign, const std::string& words, Color chalk);
  void ScaleAnim();
  std::string GetEasterClueTipText() const;
  std::string GetEasterClueDescText() const;

  ClueTypeEnum clueTypeEnum = ClueTypeEnum::UNKNOWN;
  int myEggId = 0;
  const EasterEggConfig::EasterEggClueConfig* easterEggClueConfig = nullptr;
};

}  // namespace Tamber

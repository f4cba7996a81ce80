/*
 * Switches the game between the two Chinese scripts and looks for characters that belong to the
 * former one. The language table supplies those characters: OnlyIn collects what one language uses
 * and no other does. Characters cuts both the table's texts and the labels into the same units, so
 * that they can be compared.
 */
#include "devtools/cheat_button.h"
#include "engine/ui/label.h"
#include "framework/config_util.h"
#include "framework/localization_mgr.h"
#include "framework/res_config_path_config.h"
#include "game/home_screen_test.h"
#include "services/user_svr.h"

namespace {

using namespace Tamber;

std::vector<std::string> Characters(const std::string& text) {
  std::vector<std::string> characters;
  for (char c : text) {
    // In UTF-8 a byte of the form 10xxxxxx continues a character, and other bytes begin one. The
    // bytes 41 E4 B8 AD thus give two characters, of one and three bytes. The text has to start
    // with a beginning byte.
    if ((static_cast<unsigned char>(c) & 0xC0) != 0x80) characters.emplace_back();
    characters.back() += c;
  }
  return characters;
}

// Chinese characters that only the texts of one language are written with.
std::set<std::string> OnlyIn(const std::string& language) {
  std::set<std::string> own, others;
  const auto table = ConfigUtil::LoadJson<std::map<std::string, std::map<std::string, std::string>>>(
      ResConfigPathConfig::LANGUAGE);
  for (const auto& [key, texts] : table) {
    for (const auto& [code, text] : texts) {
      for (const std::string& character : Characters(text))
        (code == language ? own : others).insert(character);
    }
  }
  std::set<std::string> only;
  // Needs both ranges sorted, which std::set provides.
  std::ranges::set_difference(own, others, std::inserter(only, only.begin()));
  // Common Chinese characters take three bytes in UTF-8, so this drops Latin letters, digits and
  // accented letters.
  std::erase_if(only, [](const std::string& character) { return character.size() < 3; });
  return only;
}

TEST_F(HomeScreenTest, NothingOnScreenStaysInTheFormerLanguage) {
  const std::pair<LanguageEnum, const char*> changes[] = {{LanguageEnum::CHINESE_TRADITIONAL, "zh_CN"},
                                                          {LanguageEnum::CHINESE_SIMPLIFIED, "zh_TW"},
                                                          {LanguageEnum::CHINESE_TRADITIONAL, "zh_CN"}};
  for (const auto& [language, former] : changes) {
    // No frame runs between the switch and the check, so labels must have their new text when this
    // returns.
    UserSvr::INSTANCE->SwitchLanguage(language);
    const std::set<std::string> foreign = OnlyIn(former);
    // An empty set would let the test pass without checking anything.
    ASSERT_GT(foreign.size(), 100);
    for (const Label* label : world->Root()->AllBelow<Label>(true)) {
      if (label->GetObject().GetAbove<CheatButton>()) continue;  // developers all read the same
      for (const std::string& character : Characters(label->GetText())) {
        EXPECT_FALSE(foreign.contains(character)) << label->GetObject().Path() << ": " << label->GetText();
      }
    }
  }
}

}  // namespace

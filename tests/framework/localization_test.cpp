#include "framework/localization_mgr.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/text/word_segmenter.h"
#include "framework/config_util.h"
#include "framework/date_util.h"
#include "framework/localization_text.h"

namespace {

using namespace Quillon;

class Localization : public testing::Test {
 protected:
  Localization() {
    Tamber::ConfigUtil::LoadStored = [](const std::string&) {
      return R"({"title":{"zh_CN":"一\\n二","zh_TW":"壹"},"old":{"zh_TW":"舊"},
                 "level":{"zh_CN":"Lv.{0}","zh_TW":"Lv.{0} {1}"},"common_second":{"zh_CN":"秒","zh_TW":"秒"},
                 "common_whole_words":{"zh_CN":"甲  乙"},
                 "joke":{"zh_CN":"a"},"joke_2":{"zh_CN":"b"},"joke_3":{"zh_CN":"c"}})";
    };
  }
  ~Localization() override {
    ForgetInstances();
    Tamber::ConfigUtil::LoadStored = [](const std::string&) { return ""; };
    DateUtil::GetText = [](const std::string& key) { return key; };
    application = {};
  }
  LogRecord log;
  static constexpr Instance<LocalizationMgr> texts{};
};

TEST_F(Localization, AnswersInThePlayersLanguage) {
  EXPECT_EQ(texts->GetLocalizationText("title"), "");
  texts->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  EXPECT_EQ(texts->GetLocalizationText("title"), "一\n二");
  EXPECT_EQ(texts->Format("level", 7), "Lv.7");
  EXPECT_EQ(DateUtil::ConvertMilliSecondToHourMinute(5000), "5秒");
  EXPECT_EQ(engine::WordSegmenter::names, (std::vector<std::string>{"甲", "乙"}));

  int switches = 0;
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener([&] { ++switches; });
  texts->SwitchLanguage(LanguageEnum::CHINESE_SIMPLIFIED);
  EXPECT_EQ(switches, 0);
  texts->SwitchLanguage(LanguageEnum::ENGLISH);
  EXPECT_EQ(switches, 1);
  EXPECT_TRUE(log.Has("language:ENGLISH is invalid"));
  EXPECT_EQ(texts->GetLocalizationText("title"), "壹");
  EXPECT_EQ(texts->Format("level", 7), "Lv.{0} {1}");
  ForgetGlobalListeners();
}

TEST_F(Localization, MarksWhatIsMissingButNotForPlayers) {
  application.version = "0.1.0";
  texts->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  EXPECT_EQ(texts->GetLocalizationText("old"), "[old 未翻译]");
  application.version = "1.0.0";
  EXPECT_EQ(texts->GetLocalizationText("old"), "舊");
  EXPECT_EQ(texts->GetLocalizationText("new"), "new");
}

TEST_F(Localization, SaysTheSameInAllItsWordingsBeforeOneComesAgain) {
  EXPECT_EQ(texts->NextWording("joke"), "joke") << "before there are texts";
  texts->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  std::set<std::string> said;
  for (int i = 0; i < 3; ++i) said.insert(texts->GetLocalizationText(texts->NextWording("joke")));
  EXPECT_EQ(said, (std::set<std::string>{"a", "b", "c"}));
  EXPECT_EQ(texts->NextWording("title"), "title");
}

TEST_F(Localization, LabelsFollowTheirKey) {
  World world;
  Object* object = world.Make("title");
  Label* label = object->Add<Label>();
  label->SetText("as drawn");
  auto* text = object->Add<LocalizationText>();
  text->SetKeyWithParam("title");
  texts->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  EXPECT_EQ(label->GetText(), "as drawn");  // there were no texts yet

  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { text->SetKeyWithParam("title"); }, "一\n二"},
      {[&] { text->SetKeyWithNonLocalizationParam("level", {"7"}); }, "Lv.7"},
      {[&] { text->SetNeedLocalizationParam({"common_second"}); }, "Lv.秒"},
      {[&] { text->SetLocalizationParamList({}); }, "Lv.{0}"},
      {[&] { text->SetKeyWithNeedLocalizationParam("level", {"common_second"}); }, "Lv.秒"},
      {[&] { text->SetKeyAsText("{0}"); }, "{0}"},
      {[&] { text->SetKeyAsText(""); }, "{0}"},
      {[&] { text->SetKeyWithNonLocalizationParam("level", {"8"}); }, "Lv.8"},
      {[&] { texts->SwitchLanguage(LanguageEnum::CHINESE_TRADITIONAL); }, "Lv.{0} {1}"},
  };
  for (const auto& [change, shown] : cases) {
    change();
    EXPECT_EQ(label->GetText(), shown);
  }
  EXPECT_TRUE(log.Has("UpdateText Failed... value=Lv.{0} {1}, param=[\"8\"]"));
}

// Nobody has to keep the keys of what he puts together.
TEST_F(Localization, TextsOnScreenChangeTheirLanguage) {
  Tamber::ConfigUtil::LoadStored = [](const std::string&) {
    return R"({"minute":{"zh_CN":"分钟","zh_TW":"分鐘"},"clock":{"zh_CN":"钟","zh_TW":"時鐘"},
               "rest":{"zh_CN":"还剩{0}，{1}开门","zh_TW":"還剩{0}，{1}開門"},
               "boost":{"zh_CN":"x{0}倍","zh_TW":"{0}倍"}})";
  };
  World world;
  texts->Init(LanguageEnum::CHINESE_TRADITIONAL);
  Label* label = world.Make("code's own")->Add<Label>();
  auto* text = world.Make("of a key")->Add<Label>()->GetObject().Add<LocalizationText>();
  const std::string minutes = "96/" + texts->GetLocalizationText("minute");
  const std::pair<std::string, const char*> cases[] = {
      {minutes, "96/分钟"},
      {texts->Format("rest", minutes, "<color=red>Zoe</color>"), "还剩96/分钟，<color=red>Zoe</color>开门"},
      {"1時鐘!", "1钟!"},
      {"x5", "x5"},
  };
  for (const auto& [made, translated] : cases) {
    label->SetText(made);
    text->SetKeyWithNonLocalizationParam("rest", {made, made});
    texts->SwitchLanguage(LanguageEnum::CHINESE_SIMPLIFIED);
    EXPECT_EQ(label->GetText(), translated);
    EXPECT_EQ(text->Get<Label>()->GetText(), fmt::format("还剩{0}，{0}开门", translated));
    texts->SwitchLanguage(LanguageEnum::CHINESE_TRADITIONAL);
    EXPECT_EQ(label->GetText(), made);
  }
}

TEST_F(Localization, DevicesStartInAValidLanguage) {
  const std::pair<const char*, LanguageEnum> cases[] = {{"zh_CN.UTF-8", LanguageEnum::CHINESE_SIMPLIFIED},
                                                        {"zh_HK", LanguageEnum::CHINESE_TRADITIONAL},
                                                        {"en_GB", LanguageEnum::CHINESE_TRADITIONAL},
                                                        {"", LanguageEnum::CHINESE_TRADITIONAL}};
  for (const auto& [locale, language] : cases) {
    application.language = locale;
    EXPECT_EQ(LanguageEnumUtil::GetSystemLanguage(), language) << locale;
  }
}

}  // namespace

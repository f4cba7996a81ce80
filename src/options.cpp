/*
 * Describes the options to CLI11, which fills an Options object and runs a check on each given
 * value before the game sees it. Defaults are set before parsing, so that an option on the command
 * line replaces them. The window size is the exception: it is gathered as text and split into two
 * numbers only after parsing has succeeded.
 */
#include "options.h"

#include <pwd.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <cstdlib>
#include <iostream>

#include "engine/objects/template.h"

namespace {

// Takes the first that applies: XDG_DATA_HOME, HOME, an existing folder in the working directory,
// then the home from the user database. With XDG_DATA_HOME=/d the answer is /d/showroom. A
// variable that is set but empty counts as missing.
std::filesystem::path DefaultDataFolder() {
  const std::filesystem::path inHome = ".local/share/showroom", here = "showroom-data";
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data)
    return std::filesystem::path(data) / "showroom";
  if (const char* home = std::getenv("HOME"); home && *home) return home / inHome;
  if (std::filesystem::exists(here)) return here;  // from before the system was asked
  const passwd* user = getpwuid(getuid());
  // getpwuid can answer null, and an account's home need not exist; then the data stays in the
  // working directory.
  return user && std::filesystem::is_directory(user->pw_dir) ? user->pw_dir / inHome : here;
}

}  // namespace

ReadOptionsResult ReadOptions(int argc, char** argv) {
  Options options;
  options.dataFolder = DefaultDataFolder();
  std::string size;
  CLI::App app("Run a chain of car showrooms.", "showroom");
  // For CLI11 an empty answer from a check means that the value is good; other text is the error
  // message.
  app.add_option("--data", options.dataFolder, "Folder of the saved game")
      ->type_name("DIR")
      ->check([](const std::string& text) { return text.empty() ? "a folder has a name" : ""; });
  app.add_option("--size", size, "Size of the window, for example 750x1334")
      ->type_name("WxH")
      ->check([](const std::string& text) {
        constexpr int LEAST = 100, MOST = 8000;
        int width = 0, height = 0;
        char rest = 0;
        // The extra %c catches leftovers: "750x1334" fills two fields and passes, "750x1334a"
        // fills three and "750" one. Five digits at most keep the numbers within an int;
        // "750x100000" leaves a 0 for %c and is refused.
        const bool isSize = std::sscanf(text.c_str(), "%5dx%5d%c", &width, &height, &rest) == 2;
        if (!isSize || width < LEAST || height < LEAST) return "a size looks like 750x1334";
        return width > MOST || height > MOST ? "no side may be longer than 8000" : "";
      });
  app.add_option("--language", options.language, "zh_CN or zh_TW")->check(CLI::IsMember({"zh_CN", "zh_TW"}));
  app.add_option("--scene", options.scene, "Open this scene instead of the game's first")
      ->type_name("NAME")
      ->check([](const std::string& name) {
        return engine::HasTemplate("Scene/" + name) ? "" : "there is no scene " + name;
      });
  app.add_flag("--headless", options.isHeadless,
               "No window and no sound; as fast as it goes, 60 frames a second");
  app.add_option("--play", options.playFile, "Follow the steps of this script")
      ->type_name("FILE")
      ->check(CLI::ExistingFile);
  app.add_option("--clock", options.clock, "Local date and time to start at, like 2026-03-01T08:00:00")
      ->type_name("TIME")
      ->check([](const std::string& text) {
        std::tm time{};
        // strptime answers where it stopped, or null. Only a stop at the very end passes, so
        // "2026-03-01T08:00:00Z" is refused.
        const char* end = strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &time);
        return end && !*end ? "" : "a time looks like 2026-03-01T08:00:00";
      });
  app.add_flag("--developer", options.isForDeveloper, "With the developers' menu on the home screen");
  app.add_flag("--no-introduction", options.isForExperts,
               "A new game begins without story, tutorial and calendar");
  app.add_option("--seed", options.seed, "Number that all chance follows from")->type_name("N");
  app.footer(
      "The status is 1 when the game can't go on, 2 for wrong options, 3 when it is open already, and 4 when "
      "its end could not be saved.");
  try {
    app.parse(argc, argv);
  } catch (const CLI::ParseError& error) {
    // CLI11 throws for --help as well, with code 0, and exit prints the text. Its other codes are
    // all replaced by 2.
    if (error.get_exit_code() == 0) return {options, app.exit(error)};
    std::cerr << error.what() << "\n" << app.help();
    return {options, 2};
  }
  // The check has already refused malformed sizes, so the shorter pattern is enough. Without
  // --size, width and height keep their defaults.
  if (!size.empty()) std::sscanf(size.c_str(), "%dx%d", &options.width, &options.height);
  return {options, std::nullopt};
}

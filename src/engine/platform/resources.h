#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The folder that the game's files are read from: "resources" beside the program, or where it was built from.
const std::filesystem::path& ResourceFolder();
void SetResourceFolder(std::filesystem::path folder);

// The file of a resource path, which has no extension; the first of the extensions that exists.
std::optional<std::filesystem::path> FindResource(std::string_view path,
                                                  std::initializer_list<std::string_view> extensions);

// The text of a resource (.json, .txt, .xml or .csv), or none.
std::optional<std::string> ReadResource(std::string_view path);

std::optional<std::string> ReadFile(const std::filesystem::path& file);

}  // namespace engine

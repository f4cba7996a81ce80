#include "engine/platform/resources.h"

#include <fstream>

namespace engine {

namespace {

std::filesystem::path FindFolder() {
  std::error_code error;
  std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
  for (; folder.has_relative_path(); folder = folder.parent_path()) {
    if (std::filesystem::is_directory(folder / "resources", error)) return folder / "resources";
  }
  return "resources";
}

std::filesystem::path& Folder() {
  static std::filesystem::path folder = FindFolder();
  return folder;
}

}  // namespace

const std::filesystem::path& ResourceFolder() { return Folder(); }
void SetResourceFolder(std::filesystem::path folder) { Folder() = std::move(folder); }

std::optional<std::filesystem::path> FindResource(std::string_view path,
                                                  std::initializer_list<std::string_view> extensions) {
  for (std::string_view extension : extensions) {
    std::filesystem::path file = Folder() / path;
    file += extension;
    std::error_code error;
    if (std::filesystem::is_regular_file(file, error)) return file;
  }
  return std::nullopt;
}

std::optional<std::string> ReadResource(std::string_view path) {
  const auto file = FindResource(path, {".json", ".txt", ".xml", ".csv"});
  return file ? ReadFile(*file) : std::nullopt;
}

std::optional<std::string> ReadFile(const std::filesystem::path& file) {
  std::ifstream stream(file, std::ios::binary);
  if (!stream) return std::nullopt;
  std::error_code error;
  const auto size = std::filesystem::file_size(file, error);
  std::string text(error ? 0 : size, '\0');
  stream.read(text.data(), static_cast<std::streamsize>(text.size()));
  text.resize(static_cast<std::size_t>(stream.gcount()));
  return text;
}

}  // namespace engine

#include "engine/objects/template_file.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/platform/resources.h"

namespace engine {

namespace {

std::map<std::string, std::unique_ptr<TemplateFile>, std::less<>>& Files() {
  static std::map<std::string, std::unique_ptr<TemplateFile>, std::less<>> files;
  return files;
}

// $name or ${name:otherwise} within a text.
struct Opening {
  std::size_t start = std::string_view::npos, end = 0;
  std::string_view name;
  std::optional<std::string_view> otherwise;
};

Opening FindOpening(std::string_view text, std::size_t from) {
  constexpr std::string_view LETTERS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_";
  Opening opening;
  opening.start = text.find('$', from);
  if (opening.start == std::string_view::npos) return opening;
  const bool hasBraces = text.substr(opening.start + 1).starts_with('{');
  const std::size_t nameStart = opening.start + (hasBraces ? 2 : 1);
  const std::size_t nameEnd = std::min(text.find_first_not_of(LETTERS, nameStart), text.size());
  opening.name = text.substr(nameStart, nameEnd - nameStart);
  opening.end = nameEnd;
  if (!hasBraces) return opening;
  const std::size_t close = std::min(text.find('}', nameEnd), text.size());
  if (nameEnd < close) opening.otherwise = text.substr(nameEnd + 1, close - nameEnd - 1);
  opening.end = std::min(close + 1, text.size());
  return opening;
}

}  // namespace

std::string TemplateFile::Where(std::ptrdiff_t offset) const {
  const auto lines = std::count(text.begin(), text.begin() + std::max<std::ptrdiff_t>(offset, 0), '\n');
  return fmt::format("{}.xml:{}", path, lines + 1);
}

const TemplateFile* ReadTemplate(std::string_view path, Errors& errors) {
  auto found = Files().find(path);
  if (found != Files().end()) return found->second.get();
  auto text = ReadResource(path);
  if (!text) {
    errors.push_back(fmt::format("there is no template {}", path));
    return nullptr;
  }
  auto file = std::make_unique<TemplateFile>();
  file->path = path;
  file->text = std::move(*text);
  const pugi::xml_parse_result result = file->document.load_buffer(file->text.data(), file->text.size());
  if (!result || !file->document.document_element()) {
    errors.push_back(
        fmt::format("{}: {}", file->Where(result.offset), result ? "empty" : result.description()));
    return nullptr;
  }
  for (Opening o = FindOpening(file->text, 0); o.start != std::string::npos;
       o = FindOpening(file->text, o.end)) {
    file->parameters.emplace(o.name);
  }
  return Files().emplace(path, std::move(file)).first->second.get();
}

std::optional<std::string> TemplateScope::Fill(std::string_view text) const {
  std::string filled;
  std::size_t done = 0;
  for (Opening o = FindOpening(text, 0); o.start != std::string::npos; o = FindOpening(text, o.end)) {
    const auto found = arguments_.find(o.name);
    if (found == arguments_.end() && !o.otherwise) return std::nullopt;
    filled += text.substr(done, o.start - done);
    filled += found == arguments_.end() ? *o.otherwise : found->second;
    done = o.end;
  }
  return filled.append(text.substr(done));
}

std::string TemplateScope::Read(pugi::xml_node node, const char* attribute) const {
  return Fill(node.attribute(attribute).value()).value_or("");
}

bool TemplateScope::Has(pugi::xml_node node) const {
  return !node.attribute("if") || !Read(node, "if").empty();
}

TemplateScope::Arguments TemplateScope::GetArgumentsFor(const TemplateFile& used, pugi::xml_node node) const {
  Arguments arguments;
  for (pugi::xml_attribute attribute : node.attributes()) {
    if (!used.parameters.contains(attribute.name())) continue;
    if (auto text = Fill(attribute.value())) arguments.emplace(attribute.name(), std::move(*text));
  }
  return arguments;
}

}  // namespace engine

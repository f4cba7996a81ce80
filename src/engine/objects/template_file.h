#pragma once

#include <map>
#include <memory>
#include <optional>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Errors = std::vector<std::string>;

// A parsed file, which keeps its text to tell lines by.
struct TemplateFile {
  std::string path;
  std::string text;
  pugi::xml_document document;
  std::set<std::string, std::less<>> parameters;  // names for which its users give something

  std::string Where(pugi::xml_node node) const { return Where(node.offset_debug()); }
  std::string Where(std::ptrdiff_t offset) const;
};

// Null, with an error, when the file is missing or broken. Each is read once.
const TemplateFile* ReadTemplate(std::string_view path, Errors& errors);

// A template with the arguments that its user gives for its parameters.
class TemplateScope {
 public:
  using Arguments = std::map<std::string, std::string, std::less<>>;

  TemplateScope(const TemplateFile& theFile, Arguments arguments)
      : file(theFile), arguments_(std::move(arguments)) {}

  const TemplateFile& file;

  // The text with everything given put in; none when something is missing.
  std::optional<std::string> Fill(std::string_view text) const;
  // An attribute so filled, "" when there is none.
  std::string Read(pugi::xml_node node, const char* attribute) const;
  // Whether the element is there at all.
  bool Has(pugi::xml_node node) const;
  // What an element of this template gives to the one that it uses.
  Arguments GetArgumentsFor(const TemplateFile& used, pugi::xml_node node) const;

 private:
  Arguments arguments_;
};

}  // namespace engine

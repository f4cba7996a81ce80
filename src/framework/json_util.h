#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/platform/log.h"
#include "engine/types/fields.h"
#include "framework/names.h"

namespace Quillon {

// Turns values of described types into JSON text and back. Throws a std::exception when it can't.
class IJsonConvert {
 public:
  virtual ~IJsonConvert() = default;
  virtual void ToObject(std::string_view content, const Type& type, void* object) const = 0;
  virtual std::string ToString(const Type& type, const void* object) const = 0;
};

// The form of all saved records and tables: an object with one key for each field and getter; numbers that
// read back exactly; enumerations as numbers, but as names where they are keys. Reading starts from what the
// constructor made: it adds to lists, takes keys in any letter case and ignores those it doesn't know.
class ObjectJsonUtil : public IJsonConvert {
 public:
  static const ObjectJsonUtil Instance;
  void ToObject(std::string_view content, const Type& type, void* object) const override;
  std::string ToString(const Type& type, const void* object) const override;
  // Passes over single values that do not fit, which keep what the constructor gave them, and answers what is
  // wrong with each.
  std::vector<std::string> ReadWhatFits(std::string_view content, const Type& type, void* object) const;
};

// The same with plain fields only: no getters and no maps.
class EngineJsonUtil : public IJsonConvert {
 public:
  static const EngineJsonUtil Instance;
  void ToObject(std::string_view content, const Type& type, void* object) const override;
  std::string ToString(const Type& type, const void* object) const override;
};

// The way to and from JSON text for the whole game.
class JsonUtil {
 public:
  static inline const IJsonConvert* JsonConvert = &ObjectJsonUtil::Instance;

  // "null" for an empty pointer; the empty text, after an error in the log, when the conversion fails.
  template <class T>
  static std::string ToString(const T& t) {
    return ToString(TypeOf<T>(), &t);
  }

  // Null for the empty text, for "null" and, after an error in the log, for a text that is not a whole and
  // fitting T; the last is thrown on when `throwable`.
  template <class T>
  static std::shared_ptr<T> ToObject(const std::string& content, bool throwable = false) {
    std::shared_ptr<T> object;
    if (!content.empty() && !ToObject(content, TypeOf<std::shared_ptr<T>>(), &object, throwable))
      object.reset();
    return object;
  }

  // What can be read of a saved record: a value that does not fit keeps its default and is named in the log.
  // Null when the text is no record at all.
  template <class T>
  static std::shared_ptr<T> ToRecord(const std::string& content, bool& isWhole) {
    std::shared_ptr<T> record;
    if (!ToRecord(content, TypeOf<std::shared_ptr<T>>(), &record, isWhole)) record.reset();
    return record;
  }

 private:
  static std::string ToString(const Type& type, const void* object);
  static bool ToObject(const std::string& content, const Type& type, void* object, bool throwable);
  static bool ToRecord(const std::string& content, const Type& type, void* object, bool& isWhole);
};

}  // namespace Quillon

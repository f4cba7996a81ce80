/*
 * Converts between objects and JSON by walking the Type descriptions of their fields. Writer
 * appends to one text, recursing through records, lists, maps and pointers; Reader parses the
 * whole text first and then follows the same kinds into an existing object. The two converter
 * classes differ in whether getters and maps inside records take part. JsonUtil sits on top and
 * turns exceptions into log entries and return values. Reader either stops at the first value that
 * does not fit or collects such misfits and goes on.
 */
#include "framework/json_util.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/types/string_util.h"
#include "framework/big_number.h"
#include "framework/json_depth.h"

namespace Quillon {

namespace {

using Json = nlohmann::ordered_json;

// Numbers read back exactly and can be told from integers; JSON has no others than finite ones.
std::string RealText(double value, bool isSingle) {
  // JSON has no number for these, so they are written as strings; the REAL case of the Reader
  // takes strings back.
  if (std::isnan(value)) return "\"NaN\"";
  if (std::isinf(value)) return value > 0 ? "\"Infinity\"" : "\"-Infinity\"";
  // A float is formatted as a float, so 0.1f gives "0.1" and not the long digits of its double
  // value.
  std::string text = isSingle ? fmt::format("{}", static_cast<float>(value)) : fmt::format("{}", value);
  if (std::size_t exponent = text.find('e'); exponent != std::string::npos) {
    text[exponent] = 'E';
  } else if (text.find('.') == std::string::npos) {
    // A whole number such as 3 would look like an integer, so it becomes "3.0". One with an
    // exponent needs no point, as JSON readers already take it for a real number.
    text += ".0";
  }
  return text;
}

// Bytes that are no text (a name cut in the middle of a character, say) become U+FFFD: nobody could read the
// record again with them in it.
std::string Quoted(const std::string& text) {
  std::string quoted = Json(text).dump(-1, ' ', false, Json::error_handler_t::replace);
  // These line ends are legal in a JSON string, so the escape changes the look of the text but not
  // the value that is read back. The search goes on behind each inserted escape.
  static constexpr std::pair<std::string_view, std::string_view> LINE_ENDS[] = {
      {"\u0085", "\\u0085"}, {"\u2028", "\\u2028"}, {"\u2029", "\\u2029"}};
  for (const auto& [character, escape] : LINE_ENDS) {
    for (std::size_t at = 0; (at = quoted.find(character, at)) != std::string::npos; at += escape.size()) {
      quoted.replace(at, character.size(), escape);
    }
  }
  return quoted;
}

// Appends the JSON of one value to `text`. An exception leaves a partial text behind, so the
// writer is used for a single run.
struct Writer {
  bool plainFieldsOnly;
  std::string text = "";

  void Write(const Type& type, const void* value) {
    switch (type.kind) {
      case Kind::BOOLEAN:
        text += type.getInteger(value) ? "true" : "false";
        break;
      case Kind::INTEGER:
      case Kind::ENUMERATION:
        // An enumeration value is written as its number, whereas WriteKey prefers the member name.
        // Reader accepts both forms in both places.
        text += std::to_string(type.getInteger(value));
        break;
      case Kind::REAL:
        text += RealText(type.getReal(value), type.isSingle);
        break;
      case Kind::TEXT:
        text += Quoted(*static_cast<const std::string*>(value));
        break;
      case Kind::RECORD:
        WriteRecord(type, value);
        break;
      case Kind::LIST:
        Enclose('[', ']', [&] {
          type.each(value, [&](const void*, const void* element) {
            Write(*type.element, element);
            text += ',';
          });
        });
        break;
      case Kind::MAP:
        Enclose('{', '}', [&] {
          type.each(value, [&](const void* key, const void* element) {
            WriteKey(*type.key, key);
            Write(*type.element, element);
            text += ',';
          });
        });
        break;
      case Kind::POINTER:
        if (const void* target = type.target(const_cast<void*>(value))) {  // only looked at
          Write(*type.element, target);
        } else {
          text += "null";
        }
        break;
      default:
        throw std::runtime_error("no JSON form for " + (type.name.empty() ? "this type" : type.name));
    }
  }

  void WriteRecord(const Type& type, const void* record) {
    Enclose('{', '}', [&] {
      type.EachField(const_cast<void*>(record),
                     [&](const Field& field, const void* owner) {  // only looked at
                       // A skipped field leaves no trace, not even its name. Maps are left out
                       // here only as fields of a record; a map at the top or in a list is still
                       // written.
                       if (plainFieldsOnly && (field.IsGetter() || field.type->kind == Kind::MAP)) return;
                       text += '"' + field.name + "\":";
                       field.get(owner, [&](const void* value) { Write(*field.type, value); });
                       text += ',';
                     });
    });
  }

  // JSON keys must be strings, so numbers are quoted. An enumeration key of 1 becomes
  // "SIGN_HEADER": if that member has the number, and a number without a member name stays "7":.
  void WriteKey(const Type& type, const void* key) {
    if (type.kind == Kind::TEXT) {
      text += Quoted(*static_cast<const std::string*>(key)) + ':';
      return;
    }
    const std::int64_t number = type.getInteger(key);
    const std::string* name = type.MemberName(number);
    text += '"' + (name ? *name : std::to_string(number)) + "\":";
  }

  // The parts each end with a comma; the last one gives way to the bracket.
  template <class Parts>
  void Enclose(char open, char close, Parts&& parts) {
    text += open;
    parts();
    // Turns "[1,2," into "[1,2" before the bracket. With no parts the text ends in the opening
    // bracket, and nothing is removed.
    if (text.back() == ',') text.pop_back();
    text += close;
  }
};

// Fills an existing object from parsed JSON. What the JSON does not mention keeps the value it
// had, so defaults have to be in place beforehand.
struct Reader {
  bool plainFieldsOnly;
  std::vector<std::string>* misfits = nullptr;  // gets what does not fit; without it that ends the reading
  std::string place = "";                       // of the value that is being read: ".rewardList[3].number"

  void Read(const Json& json, const Type& type, void* value) {
    // Comes first because an amount has a form of its own; even a null must reach ReadBigNumber,
    // which rejects it, instead of clearing the amount. The comparison of addresses relies on one
    // Type object for each type.
    if (&type == &TypeOf<BigNumber>()) {
      ReadBigNumber(json, *static_cast<BigNumber*>(value));
    } else if (json.is_null() && type.clear) {
      type.clear(value);
    } else {
      ReadValue(json, type, value);
    }
  }

  void ReadValue(const Json& json, const Type& type, void* value) {
    switch (type.kind) {
      case Kind::BOOLEAN:
        Expect(json.is_boolean(), "true or false", json);
        type.setInteger(value, json.get<bool>());
        break;
      case Kind::INTEGER:
        // The kind is checked first, so 3.0 or "3" is refused and get is not reached. The result
        // of setInteger then decides whether the number fits the field.
        Expect(json.is_number_integer() && type.setInteger(value, json.get<std::int64_t>()),
               "fitting integer", json);
        break;
      case Kind::REAL:
        // Integers are welcome here too: 3 is read as 3.0.
        if (json.is_number()) {
          type.setReal(value, json.get<double>());
        } else {  // "NaN" and its like
          Expect(json.is_string() && SetFromText(type, value, json.get_ref<const std::string&>()), "number",
                 json);
        }
        break;
      case Kind::ENUMERATION:
        Expect(json.is_string()
                   ? SetMember(type, value, json.get_ref<const std::string&>())
                   : json.is_number_integer() && type.setInteger(value, json.get<std::int64_t>()),
               "member", json);
        break;
      case Kind::TEXT:
        // Numbers are taken as their JSON text, so 12 becomes "12"; a null that gets this far
        // becomes an empty text.
        Expect(json.is_string() || json.is_number() || json.is_null(), "text", json);
        *static_cast<std::string*>(value) = json.is_string()   ? json.get<std::string>()
                                            : json.is_number() ? json.dump()
                                                               : "";
        break;
      case Kind::RECORD:
        Expect(json.is_object() || json.is_null(), "object", json);
        if (json.is_object()) ReadRecord(json, type, value);
        break;
      case Kind::LIST:
        Expect(json.is_array(), "array", json);
        for (std::size_t i = 0; i < json.size(); ++i) {
          // The element is appended before it is read. When misfits are collected, an unreadable
          // one therefore keeps its place in the list, and the elements after it keep their
          // positions.
          ReadPart("[" + std::to_string(i) + "]", [&] { Read(json[i], *type.element, type.append(value)); });
        }
        break;
      case Kind::MAP:
        Expect(json.is_object(), "object", json);
        for (const auto& [key, element] : json.items()) {
          // The key is converted inside the part as well, so a key that does not fit costs its
          // entry and not the map.
          ReadPart("." + key, [&] { Read(element, *type.element, Insert(type, value, key)); });
        }
        break;
      case Kind::POINTER:
        ReadTarget(json, type, value);
        break;
      default:
        throw std::runtime_error("no JSON form for " + (type.name.empty() ? "this type" : type.name));
    }
  }

  // A pointer whose new target can't be read stays empty.
  void ReadTarget(const Json& json, const Type& type, void* pointer) {
    // An object that is already there is filled in place, so those of its values that the JSON
    // leaves out survive.
    if (void* target = type.target(pointer)) return Read(json, *type.element, target);
    try {
      Read(json, *type.element, type.make(pointer));
    } catch (...) {
      // Drops the new, half-read object before the error travels on to the enclosing part.
      type.clear(pointer);
      throw;
    }
  }

  void ReadRecord(const Json& json, const Type& type, void* record) {
    for (const auto& [key, value] : json.items()) {
      // Starts again from the whole record for each key, because FindField may move the pointer to
      // the object that holds the field.
      void* owner = record;
      const Field* field = FindField(type, owner, key);
      // Unknown keys are passed over without an error, so a text with additional fields can still
      // be read. Getters have nothing to write to.
      if (!field || field->IsGetter() || (plainFieldsOnly && field->type->kind == Kind::MAP)) continue;
      ReadPart("." + key, [&] { Read(value, *field->type, field->address(owner)); });
    }
  }

  // A damaged amount costs only itself, not the whole record.
  void ReadBigNumber(const Json& json, BigNumber& amount) {
    Expect(json.is_object(), "amount", json);
    // Zero is set before the attempt, so an object with a missing or unreadable value ends as ZERO
    // and a log entry. Something that is no object fails above, with the amount unchanged.
    amount = BigNumber::ZERO;
    try {
      ReadValue(json.at(BigNumber::KEY), TypeOf<double>(), &amount.value);
    } catch (const std::exception& e) {
      LogError("Deserialize fail, outer:{0}", e.what());
    }
  }

  // A part that can't be read costs only itself.
  template <class Work>
  void ReadPart(const std::string& name, Work&& read) {
    const std::size_t length = place.size();
    place += name;
    try {
      read();
    } catch (const std::exception& e) {
      if (!misfits) throw;
      misfits->push_back(e.what());
    }
    place.resize(length);
  }

  static const Field* FindField(const Type& type, void*& record, const std::string& name) {
    // An exact name wins over one that differs in case. Among several of the latter the first is
    // taken.
    if (const Field* exact = type.FindField(name, record)) return exact;
    const Field* found = nullptr;
    // `record` is changed during the walk, so the walk gets a copy of the pointer.
    void* const whole = record;
    type.EachField(whole, [&](const Field& field, void* owner) {
      if (found || !EqualIgnoringCase(field.name, name)) return;
      found = &field;
      record = owner;
    });
    return found;
  }

  void* Insert(const Type& map, void* value, const std::string& key) {
    if (map.key->kind == Kind::TEXT) return map.insert(value, &key);
    // The buffer has the size and alignment of the widest integer; setInteger stores the key in it
    // in the form of the key type.
    alignas(std::int64_t) std::byte number[sizeof(std::int64_t)];
    if (!SetMember(*map.key, number, key)) Fail("no fitting key: " + key);
    return map.insert(value, number);
  }

  // The text names a member of an enumeration, or is the number of one or of an integer.
  static bool SetMember(const Type& type, void* value, const std::string& text) {
    std::int64_t number = 0;
    // A member name is tried before a number, so for HttpSignPosition both "SIGN_PARAM" and "2"
    // give 2.
    if (const EnumMember* member = type.FindMember(text)) {
      number = member->number;
    } else if (!SetFromText(TypeOf<std::int64_t>(), &number, text)) {
      return false;
    }
    return type.setInteger(value, number);
  }

  void Expect(bool fits, const char* what, const Json& json) const {
    if (!fits)
      Fail(fmt::format("no {0}: {1}", what, json.dump(-1, ' ', false, Json::error_handler_t::replace)));
  }
  [[noreturn]] void Fail(const std::string& problem) const {
    // Cuts the leading dot: ".rewardList[3].number" is reported as "rewardList[3].number", while a
    // path that begins with "[" stays whole.
    throw std::runtime_error(place.empty() ? problem : place.substr(place[0] == '.') + ": " + problem);
  }
};

void Read(std::string_view content, const Type& type, void* object, Reader reader) {
  // Must come before the parsing, which a deeply nested text would already harm. As parsing is
  // finished before the first value is set, a syntax error leaves the object untouched.
  CheckDepth(content);
  reader.Read(Json::parse(content), type, object);
}

std::string Write(const Type& type, const void* object, bool plainFieldsOnly) {
  Writer writer{plainFieldsOnly};
  writer.Write(type, object);
  return std::move(writer.text);
}

}  // namespace

const ObjectJsonUtil ObjectJsonUtil::Instance;
const EngineJsonUtil EngineJsonUtil::Instance;

void ObjectJsonUtil::ToObject(std::string_view content, const Type& type, void* object) const {
  Read(content, type, object, {false});
}
// Values that do not fit are returned as messages and the rest is read. It still throws when the
// text is no JSON, is nested too deeply, or its outermost value is of the wrong kind.
std::vector<std::string> ObjectJsonUtil::ReadWhatFits(std::string_view content, const Type& type,
                                                      void* object) const {
  std::vector<std::string> misfits;
  Read(content, type, object, {false, &misfits});
  return misfits;
}
std::string ObjectJsonUtil::ToString(const Type& type, const void* object) const {
  return Write(type, object, false);
}

// Ignores getters and map fields of records, as ToString below does, so both directions cover the
// same fields.
void EngineJsonUtil::ToObject(std::string_view content, const Type& type, void* object) const {
  Read(content, type, object, {true});
}
std::string EngineJsonUtil::ToString(const Type& type, const void* object) const {
  return Write(type, object, true);
}

std::string JsonUtil::ToString(const Type& type, const void* object) {
  try {
    return JsonConvert->ToString(type, object);
  } catch (const std::exception& e) {
    LogError("SerializeToString fail, e:{0}, obj:[{1}]", e.what(), type.name);
    // The empty text stands for failure; IStorage::Save relies on it to leave the old record in
    // place.
    return {};
  }
}

bool JsonUtil::ToRecord(const std::string& content, const Type& type, void* object, bool& isWhole) {
  try {
    // Uses the collecting reader directly, whatever JsonConvert is. True with `isWhole` false
    // means that the record is usable but some values were not taken over.
    const std::vector<std::string> misfits = ObjectJsonUtil::Instance.ReadWhatFits(content, type, object);
    for (const std::string& misfit : misfits) LogError("a value of a record keeps its default, {0}", misfit);
    isWhole = misfits.empty();
    return true;
  } catch (const std::exception& e) {
    LogError("DeserializeFromString fail, e:{0}, content:[{1}]", e.what(), content);
    return isWhole = false;
  }
}

// Stops at the first misfit, so after a failure the object may already hold some of the new
// values. With `throwable` the error is logged and then thrown on to the caller.
bool JsonUtil::ToObject(const std::string& content, const Type& type, void* object, bool throwable) {
  try {
    JsonConvert->ToObject(content, type, object);
    return true;
  } catch (const std::exception& e) {
    LogError("DeserializeFromString fail, e:{0}, content:[{1}]", e.what(), content);
    if (throwable) throw;
    return false;
  }
}

}  // namespace Quillon

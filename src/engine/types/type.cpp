#include "engine/types/type.h"

#include <charconv>

#include "engine/types/fields.h"
#include "engine/types/string_util.h"

namespace engine {

const std::string* Type::MemberName(std::int64_t number) const {
  for (const EnumMember& member : members) {
    if (member.number == number) return &member.name;
  }
  return nullptr;
}

const EnumMember* Type::FindMember(std::string_view memberName) const {
  for (const EnumMember& member : members) {
    if (EqualIgnoringCase(member.name, memberName)) return &member;
  }
  return nullptr;
}

void Type::AddField(const char* fieldName, const Type& fieldType, decltype(Field::address) address,
                    decltype(Field::get) get) {
  fields.push_back({fieldName, &fieldType, address, get});
}

void Type::AddMethod(const char* methodName, decltype(Method::call) call) {
  methods.push_back({methodName, call});
}

void Type::EachField(void* record, const std::function<void(const Field&, void*)>& use) const {
  if (base) base->EachField(toBase(record), use);
  for (const Field& field : fields) use(field, record);
}

const Field* Type::FindField(std::string_view fieldName, void*& record) const {
  for (const Field& field : fields) {
    if (field.name == fieldName) return &field;
  }
  if (!base) return nullptr;
  void* inBase = toBase(record);
  const Field* found = base->FindField(fieldName, inBase);
  if (found) record = inBase;
  return found;
}

const Method* Type::FindMethod(std::string_view methodName, void*& object) const {
  for (const Method& method : methods) {
    if (method.name == methodName) return &method;
  }
  if (!base) return nullptr;
  void* inBase = toBase(object);
  const Method* found = base->FindMethod(methodName, inBase);
  if (found) object = inBase;
  return found;
}

namespace {

template <class Number>
bool ReadNumber(std::string_view text, Number& number) {
  const char* end = text.data() + text.size();
  auto [stop, error] = std::from_chars(text.data(), end, number);
  return error == std::errc() && stop == end;
}

// "#rrggbb" or "#rrggbbaa"; empty when it is neither.
std::vector<std::string_view> SplitColour(std::string_view text) {
  if (text.size() != 7 && text.size() != 9) return {};
  std::vector<std::string_view> parts;
  for (std::size_t at = 1; at < text.size(); at += 2) parts.push_back(text.substr(at, 2));
  return parts;
}

// Two digits stand for 0 to 1.
bool SetFromHex(const Type& type, void* value, std::string_view digits) {
  int number = 0;
  auto [stop, error] = std::from_chars(digits.data(), digits.data() + 2, number, 16);
  if (error != std::errc() || stop != digits.data() + 2 || type.kind != Kind::REAL) return false;
  type.setReal(value, number / 255.0);
  return true;
}

bool SetRecordFromText(const Type& type, void* record, std::string_view text) {
  std::vector<std::pair<const Field*, void*>> fields;
  type.EachField(record, [&](const Field& field, void* owner) {
    if (!field.IsGetter()) fields.emplace_back(&field, owner);
  });
  const bool isColour = text.starts_with('#');
  std::vector<std::string_view> parts = isColour ? SplitColour(text) : Split(text, ',');
  if (parts.empty() || parts.size() > fields.size()) return false;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const auto& [field, owner] = fields[i];
    void* part = field->address(owner);
    if (!(isColour ? SetFromHex(*field->type, part, parts[i]) : SetFromText(*field->type, part, parts[i])))
      return false;
  }
  return true;
}

}  // namespace

bool SetFromText(const Type& type, void* value, std::string_view text) {
  if (type.kind == Kind::TEXT) {
    *static_cast<std::string*>(value) = text;
    return true;
  }
  text = Trim(text);
  switch (type.kind) {
    case Kind::BOOLEAN:
      return (text == "true" && type.setInteger(value, 1)) || (text == "false" && type.setInteger(value, 0));
    case Kind::INTEGER: {
      std::int64_t number = 0;
      return ReadNumber(text, number) && type.setInteger(value, number);
    }
    case Kind::REAL: {
      double number = 0;
      if (!ReadNumber(text, number)) return false;
      type.setReal(value, number);
      return true;
    }
    case Kind::ENUMERATION: {
      const EnumMember* member = type.FindMember(text);
      return member && type.setInteger(value, member->number);
    }
    case Kind::RECORD:
      return SetRecordFromText(type, value, text);
    case Kind::LIST: {
      type.clear(value);
      if (text.empty()) return true;
      for (std::string_view part : Split(text, type.element->kind == Kind::RECORD ? ';' : ',')) {
        if (!SetFromText(*type.element, type.append(value), part)) return false;
      }
      return true;
    }
    default:
      return type.read && type.read(value, text);
  }
}

std::size_t EraseEmptyEntries(const Type& type, void* value) {
  std::size_t erased = 0;
  const auto lookInto = [&](const Type& partType, const void* part) {  // of what we may change
    erased += EraseEmptyEntries(partType, const_cast<void*>(part));
  };
  if (type.kind == Kind::RECORD) {
    type.EachField(value, [&](const Field& field, void* owner) {
      if (!field.IsGetter()) lookInto(*field.type, field.address(owner));
    });
  } else if (type.kind == Kind::LIST || type.kind == Kind::MAP) {
    if (type.eraseEmpty) erased += type.eraseEmpty(value);
    type.each(value, [&](const void*, const void* element) { lookInto(*type.element, element); });
  } else if (type.kind == Kind::POINTER) {
    if (void* target = type.target(value)) lookInto(*type.element, target);
  }
  return erased;
}

namespace types {

std::vector<EnumMember> ReadMembers(std::string_view list) {
  std::vector<EnumMember> members;
  std::int64_t next = 0;
  for (std::string_view part : Split(list, ',')) {
    if (part.empty()) continue;  // after a trailing comma
    std::size_t equals = part.find('=');
    if (equals != std::string_view::npos) ReadNumber(Trim(part.substr(equals + 1)), next);
    members.push_back({std::string(Trim(part.substr(0, equals))), next++});
  }
  return members;
}

}  // namespace types
}  // namespace engine

#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Object;
class Tracked;

// What a value is, as far as readers and writers of values must know.
enum class Kind {
  BOOLEAN,
  INTEGER,
  REAL,
  TEXT,
  ENUMERATION,
  RECORD,  // has named fields
  LIST,
  MAP,        // keys are texts, integers or enumerations
  POINTER,    // a record that may be missing, or a value that may be missing
  REFERENCE,  // a weak handle on an object or a component of the tree
  EVENT,      // a list of listeners
  OTHER,      // has a name only; readers and writers leave it alone
};

struct Type;

// One field of a record. A getter stands among the fields too: it is written like one and never read.
struct Field {
  std::string name;
  const Type* type = nullptr;
  void* (*address)(void* record) = nullptr;  // null for a getter
  void (*get)(const void* record, const std::function<void(const void* value)>& use) = nullptr;

  bool IsGetter() const { return address == nullptr; }
};

// A method that can be called by name, without arguments or with one text.
struct Method {
  std::string name;
  void (*call)(void* object, const std::string& argument) = nullptr;
};

struct EnumMember {
  std::string name;
  std::int64_t number = 0;
};

// The run-time description of a C++ type. There is one for each type, made on first use by TypeOf<T>();
// only the members that belong to the kind are set.
struct Type {
  Kind kind = Kind::OTHER;
  std::string name;

  // BOOLEAN, INTEGER, ENUMERATION: set answers false, and changes nothing, when the number does not fit.
  std::int64_t (*getInteger)(const void* value) = nullptr;
  bool (*setInteger)(void* value, std::int64_t number) = nullptr;
  bool isUnsigned = false;

  // REAL
  double (*getReal)(const void* value) = nullptr;
  void (*setReal)(void* value, double number) = nullptr;
  bool isSingle = false;  // a float, not a double

  // ENUMERATION
  std::vector<EnumMember> members;
  const std::string* MemberName(std::int64_t number) const;
  const EnumMember* FindMember(std::string_view memberName) const;  // in any letter case

  // RECORD: fields and methods of the base type are reached through `base`.
  std::vector<Field> fields;
  std::vector<Method> methods;
  const Type* base = nullptr;
  void* (*toBase)(void* record) = nullptr;
  void AddField(const char* fieldName, const Type& fieldType, decltype(Field::address) address,
                decltype(Field::get) get);
  void AddMethod(const char* methodName, decltype(Method::call) call);

  // Calls use(field, address of the record that the field belongs to) for each field, bases first.
  void EachField(void* record, const std::function<void(const Field&, void*)>& use) const;
  // Moves the address to that of the field's owner.
  const Field* FindField(std::string_view fieldName, void*& record) const;
  const Method* FindMethod(std::string_view methodName, void*& object) const;

  // LIST, MAP and POINTER
  const Type* element = nullptr;
  const Type* key = nullptr;  // MAP only
  std::size_t (*count)(const void* container) = nullptr;
  void (*each)(const void* container,
               const std::function<void(const void* key, const void* value)>& use) = nullptr;
  void* (*append)(void* list) = nullptr;                  // a new default element at the end
  void* (*insert)(void* map, const void* key) = nullptr;  // a new default element in place of any old one
  void (*clear)(void* container) = nullptr;               // a pointer becomes empty
  std::size_t (*eraseEmpty)(void* list) = nullptr;        // of pointers; answers how many were empty
  void* (*target)(void* pointer) = nullptr;               // null when it is empty
  void* (*make)(void* pointer) = nullptr;                 // points it at a new default value

  // REFERENCE: points the handle at the object, or at its component of the right type.
  bool (*bind)(void* reference, Object* object) = nullptr;

  // OTHER: reads the value from the text of a template; null when templates can't give it.
  bool (*read)(void* value, std::string_view text) = nullptr;

  // EVENT: calls that, without its arguments, for as long as the owner lives.
  void (*listen)(void* event, Tracked* owner, std::function<void()> call) = nullptr;
};

// Sets a value from the text of a template's attribute: numbers, "true" and "false", members of an
// enumeration, text, and for records and lists their parts separated by commas; records in a list are
// separated by semicolons. A colour can also be written as #rrggbb or #rrggbbaa. False when the text does not
// fit.
bool SetFromText(const Type& type, void* value, std::string_view text);

// Erases the empty pointers from all lists in a value, however deep, and answers how many there were.
std::size_t EraseEmptyEntries(const Type& type, void* value);

}  // namespace engine

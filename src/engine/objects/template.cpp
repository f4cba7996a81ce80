/*
 * Builds object trees from XML templates. Build has a TemplateReader make the whole tree under the
 * backstage holder, where its components sleep; plain values are set at once, while handles and
 * events wait in settings_ until Bind, when the objects they name have been made. Then SetParent
 * moves the tree to its place and so wakes it. A template may use others: each is read in its own
 * TemplateScope, and the slot it offers takes the children of the element that uses it. Errors are
 * gathered, then logged, returned or dropped by the public functions.
 */
#include "engine/objects/template.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/armature/figure.h"
#include "engine/objects/template_file.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/types/string_util.h"
#include "engine/ui/rect.h"

namespace engine {

constexpr int MOST_NESTED = 32;  // templates that use each other; one that uses itself would never end

// Builds one instance, then ties its handles and methods together, then wakes it.
class TemplateReader {
 public:
  explicit TemplateReader(Errors& errors) : errors_(errors) {}

  Object* Read(std::string_view path, Object* parent) {
    const TemplateFile* file = ReadTemplate(path, errors_);
    return file ? ReadFile(*file, {}, parent) : nullptr;
  }

  // Reads the same element again in the scope it was first read in, so the copy gets the same
  // arguments. It is made as the template says; what has been changed on the original since isn't
  // copied.
  Object* ReadAgain(const Object& original, Object* parent) {
    scope_ = std::static_pointer_cast<const TemplateScope>(original.madeFrom_.scope);
    if (!scope_) {
      errors_.push_back(fmt::format("{} was not made from a template", original.Path()));
      return nullptr;
    }
    return ReadObject(pugi::xml_node(static_cast<pugi::xml_node_struct*>(original.madeFrom_.node)), parent);
  }

  void Bind(Object* top) {
    top_ = top;
    // Settings first: BindByName leaves alone the handles that have been set or are listed in
    // leftEmpty_.
    for (const Setting& setting : settings_) BindSetting(setting);
    for (Component* component : components_) BindByName(component);
  }

 private:
  // An attribute that can only be understood once the whole tree stands.
  struct Setting {
    Component* component;
    const Field* field;
    void* owner;
    std::string text;
    // Worked out while reading, since scope_ may no longer be the element's when Bind runs.
    std::string where;
  };

  std::string Where(pugi::xml_node node) const { return scope_->file.Where(node); }

  Object* ReadFile(const TemplateFile& file, TemplateScope::Arguments arguments, Object* parent) {
    if (++depth_ > MOST_NESTED) {
      errors_.push_back(fmt::format("{} uses itself", file.path));
      return nullptr;
    }
    // The caller has already worked out the arguments in its own scope; from here on this
    // template's own parameters count. The scope is shared because objects keep it in madeFrom_
    // for ReadAgain.
    const auto outer = std::exchange(scope_, std::make_shared<TemplateScope>(file, std::move(arguments)));
    Object* outerSlot = std::exchange(slot_, nullptr);
    Object* object = ReadObject(file.document.document_element(), parent);
    // The user's slot comes back, and this template's is left in usedSlot_ for the ReadObject that
    // asked for it.
    usedSlot_ = std::exchange(slot_, outerSlot);
    scope_ = outer;
    --depth_;
    return object;
  }

  Object* ReadObject(pugi::xml_node node, Object* parent) {
    if (!scope_->Has(node)) return nullptr;
    // Only a Use element sets this again, in MakeObject. Without the reset, a plain element after
    // one would put its children into that one's slot.
    usedSlot_ = nullptr;
    Object* object = MakeObject(node, parent);
    if (!object) return nullptr;
    // A template whose top is another one hands on what is put into it, unless it has a slot of its own.
    if (usedSlot_ && node == scope_->file.document.document_element()) slot_ = usedSlot_;
    if (node.attribute("slot")) slot_ = object;
    // The children of a Use element go into the slot, but its attributes go to the top object.
    Object* holder = usedSlot_ ? usedSlot_ : object;
    // For a used template this replaces what the inner ReadObject noted, so that ReadAgain starts
    // from the Use element, with its arguments, attributes and children.
    object->madeFrom_ = {scope_, node.internal_object()};
    // The anchor decides what size and position mean.
    if (pugi::xml_attribute anchor = node.attribute("anchor")) SetAttribute(object, node, anchor);
    // With style="a,b" the style b is applied last and overwrites what a has set.
    if (const std::string styles = scope_->Read(node, "style"); !styles.empty()) {
      for (std::string_view style : Split(styles, ',')) SetStyle(object, node, style);
    }
    for (pugi::xml_attribute attribute : node.attributes()) {
      if (attribute.name() != std::string_view("anchor")) SetAttribute(object, node, attribute);
    }
    for (pugi::xml_node child : node.children()) {
      if (child.type() == pugi::node_element) ReadObject(child, holder);
    }
    return object;
  }

  // An element's name serves twice: Image gives an object called Image and a component Image on
  // it, and with="AutoRotate" adds a second one. A Use element has no object of its own but takes
  // the top object of the used template; if that can't be read there is none, and the element's
  // children are passed over.
  Object* MakeObject(pugi::xml_node node, Object* parent) {
    const std::string_view main = node.name();
    const TemplateFile* used = FindUsed(node);
    if (!used && main == "Use") return nullptr;
    Object* object = used ? ReadFile(*used, scope_->GetArgumentsFor(*used, node), parent)
                          : parent->AddChild(std::string(main));
    if (!object) return nullptr;
    if (main == "Rect") object->MakeRect();
    if (main != "Object" && main != "Rect" && main != "Use") AddComponent(object, node, main);
    const std::string others = scope_->Read(node, "with");
    if (others.empty()) return object;
    for (std::string_view other : Split(others, ',')) AddComponent(object, node, other);
    return object;
  }

  // The template that the element uses, if it does.
  const TemplateFile* FindUsed(pugi::xml_node node) {
    if (node.name() != std::string_view("Use")) return nullptr;
    return ReadTemplate(scope_->Read(node, "template"), errors_);
  }

  void AddComponent(Object* object, pugi::xml_node node, std::string_view name) {
    if (const ComponentKind* kind = ComponentKind::Find(name)) {
      components_.push_back(object->Add(*kind));
    } else {
      errors_.push_back(fmt::format("{}: there is no component {}", Where(node), name));
    }
  }

  // What styles.xml says of that name; the element's own attributes overrule it.
  void SetStyle(Object* object, pugi::xml_node node, std::string_view name) {
    const TemplateFile* styles = ReadTemplate("styles", errors_);
    const pugi::xml_node style =
        styles ? styles->document.document_element().child(std::string(name).c_str()) : pugi::xml_node();
    if (!style) errors_.push_back(fmt::format("{}: there is no style {}", Where(node), name));
    // A missing style is an empty node, whose list of attributes is empty too.
    for (pugi::xml_attribute attribute : style.attributes()) SetAttribute(object, node, attribute);
  }

  // Tries the object's own settings first, then the components in the order in which they were
  // added. The first that has such a field gets the value, so a dot is needed to reach a later
  // one: "AutoRotate.aniTime" is split into the type AutoRotate and the field aniTime.
  void SetAttribute(Object* object, pugi::xml_node node, pugi::xml_attribute attribute) {
    const std::string_view name = attribute.name();
    if (name == "style" || name == "with" || name == "template" || name == "if" || name == "slot") return;
    const TemplateFile* used = FindUsed(node);
    // A parameter went into the used template as an argument, so it isn't looked up as a field
    // too.
    if (used && used->parameters.contains(name)) return;
    const std::optional<std::string> filled = scope_->Fill(attribute.value());
    // Without a value the field keeps what it had.
    if (!filled) return;
    const std::string_view text = *filled;
    if (SetPlace(object, name, text)) return;
    const std::size_t dot = name.find('.');
    const bool isNamed = dot != std::string_view::npos;
    const std::string_view fieldName = isNamed ? name.substr(dot + 1) : name;
    for (const auto& component : object->Components()) {
      if (isNamed && component->GetKind().type->name != name.substr(0, dot)) continue;
      void* owner = component->GetKind().self(component.get());
      if (const Field* field = component->GetKind().type->FindField(fieldName, owner)) {
        SetField(component.get(), *field, owner, node, text);
        return;
      }
    }
    errors_.push_back(fmt::format("{}: {} has no {}", Where(node), node.name(), name));
  }

  // The object's own settings; false when it is none of them, or does not fit.
  bool SetPlace(Object* object, std::string_view name, std::string_view text) {
    if (name == "name") {
      object->name = text;
      return true;
    }
    if (name == "active") {
      object->SetActive(text != "false");
      return true;
    }
    if (name == "layer") {
      int layer = 0;
      if (!SetFromText(TypeOf<int>(), &layer, text)) return false;
      // A used template has its children by now, so the layer has to reach them too.
      object->SetLayerBelow(layer);
      return true;
    }
    // With a Rect, "position" means the anchored position. Text that doesn't fit there is tried as
    // the local position next.
    if (object->GetRect() && SetRect(*object->GetRect(), name, text)) return true;
    Vec3 vector;
    if (name == "scale") vector = {1, 1, 1};
    const bool isPlace = name == "position" || name == "rotation" || name == "scale";
    if (!isPlace || !SetFromText(TypeOf<Vec3>(), &vector, text)) return false;
    if (name == "position") object->SetLocalPosition(vector);
    if (name == "rotation") object->SetLocalRotation(vector);
    if (name == "scale") object->SetLocalScale(vector);
    return true;
  }

  // Answers false for text that doesn't fit, too; the search then goes on, so "size" can still be
  // the field of a component.
  static bool SetRect(Rect& rect, std::string_view name, std::string_view text) {
    Anchor anchor{};
    if (name == "anchor" && SetFromText(TypeOf<Anchor>(), &anchor, text)) {
      rect.SetAnchor(anchor);
      return true;
    }
    Vec2 vector;
    const bool isPart = name == "position" || name == "size" || name == "largest" || name == "pivot";
    if (!isPart || !SetFromText(TypeOf<Vec2>(), &vector, text)) return false;
    if (name == "position") rect.SetAnchoredPosition(vector);
    if (name == "size") rect.SetSizeDelta(vector);
    if (name == "largest") rect.SetLargest(vector);
    if (name == "pivot") rect.SetPivot(vector);
    return true;
  }

  void SetField(Component* component, const Field& field, void* owner, pugi::xml_node node,
                std::string_view text) {
    const Type& type = *field.type;
    // What a handle or event names may not have been made yet, so its text is kept for Bind. Other
    // values are set at once.
    if (type.kind == Kind::EVENT || IsHandle(type)) {
      // What the user of a template sets replaces what the template itself has set.
      std::erase_if(settings_, [&](const Setting& s) { return s.field == &field && s.owner == owner; });
      settings_.push_back({component, &field, owner, std::string(text), Where(node)});
    } else if (field.IsGetter() || !SetFromText(type, field.address(owner), text)) {
      const char* reason = type.name == "Sprite" ? "names no picture for" : "does not fit";
      errors_.push_back(fmt::format("{}: \"{}\" {} {}", Where(node), text, reason, field.name));
    }
  }

  static bool IsHandle(const Type& type) {
    return type.kind == Kind::REFERENCE || (type.kind == Kind::LIST && type.element->kind == Kind::REFERENCE);
  }

  void BindSetting(const Setting& setting) {
    void* value = setting.field->address(setting.owner);
    if (setting.field->type->kind == Kind::EVENT) {
      if (!setting.text.empty() && !BindMethod(setting, value)) {
        errors_.push_back(fmt::format("{}: nobody above has a method {}", setting.where, setting.text));
      }
      return;
    }
    if (setting.text.empty()) {
      // An empty text keeps BindByName from filling the handle with an object that happens to have
      // the field's name.
      leftEmpty_.push_back(value);
      return;
    }
    if (!BindNamed(*setting.field->type, value, *setting.component, setting.text)) {
      errors_.push_back(
          fmt::format("{}: {} finds nothing at {}", setting.where, setting.field->name, setting.text));
    }
  }

  // One object, or several separated by commas.
  bool BindNamed(const Type& type, void* value, const Component& component, std::string_view names) {
    // For a list, "row" takes the components of the children of row, while "a,b" takes those of a
    // and b themselves. "a," makes a list of a alone, as an empty name is skipped.
    if (type.kind != Kind::LIST || names.find(',') == std::string_view::npos) {
      return BindHandle(type, value, FindNamed(component, names));
    }
    type.clear(value);
    for (std::string_view name : Split(names, ',')) {
      if (!name.empty() && !type.element->bind(type.append(value), FindNamed(component, name))) return false;
    }
    return true;
  }
  Object* FindNamed(const Component& component, std::string_view name) const {
    // The nearest wins: first a path from the component's object, then a name at or below it, then
    // a name in the whole instance, beyond the used template that the component may come from.
    if (Object* found = component.GetObject().FindPath(name)) return found;
    if (Object* found = component.GetObject().Find(name)) return found;
    return top_->Find(name);
  }

  static bool BindMethod(const Setting& setting, void* event) {
    // Only the first colon divides: "Show:a:b" calls Show with "a:b", and "Show" calls it with an
    // empty text. The nearest object with such a method answers, the component's own first. The
    // tree is still backstage, so the search doesn't reach the parent it will be moved to.
    const std::size_t colon = setting.text.find(':');
    const std::string name = setting.text.substr(0, colon);
    const std::string argument = colon == std::string::npos ? "" : setting.text.substr(colon + 1);
    for (Object* object = &setting.component->GetObject(); object; object = object->GetParent()) {
      for (const auto& component : object->Components()) {
        void* self = component->GetKind().self(component.get());
        const Method* method = component->GetKind().type->FindMethod(name, self);
        if (!method) continue;
        setting.field->type->listen(event, component.get(),
                                    [method, self, argument] { method->call(self, argument); });
        return true;
      }
    }
    return false;
  }

  static bool IsSet(const Type& type, void* value) {
    return type.kind == Kind::LIST ? type.count(value) > 0 : type.target(value) != nullptr;
  }

  // A handle takes the object's component; a list takes those of all its children that have one. Without any child
  // it waits for those that a user of the template puts there.
  static bool BindHandle(const Type& type, void* value, Object* object) {
    if (!object) return false;
    if (type.kind == Kind::REFERENCE) return type.bind(value, object);
    type.clear(value);
    for (const auto& child : object->Children()) {
      // The child is tried on a spare handle first, so that one without the component leaves no
      // empty entry in the list.
      alignas(Ref<Object>) std::byte probe[sizeof(Ref<Object>)]{};
      if (type.element->bind(probe, child.get())) type.element->bind(type.append(value), child.get());
    }
    // Three children of which none has the component are a failure; no children at all are not.
    return type.count(value) > 0 || object->ChildCount() == 0;
  }

  void BindByName(Component* component) {
    void* self = component->GetKind().self(component);
    component->GetKind().type->EachField(self, [&](const Field& field, void* owner) {
      if (field.IsGetter() || !IsHandle(*field.type)) return;
      void* value = field.address(owner);
      // Goes on until one of these holds: the handle is meant to stay empty, is already set, or
      // fits the object of the field's name at or below the component's own, or else in the whole
      // instance. Find gives just the first object of that name; if it lacks the component, no
      // other is looked for there.
      if (std::ranges::count(leftEmpty_, value) || IsSet(*field.type, value) ||
          BindHandle(*field.type, value, component->GetObject().Find(field.name)) ||
          BindHandle(*field.type, value, top_->Find(field.name)))
        return;
      errors_.push_back(fmt::format("{} of {} is empty: nothing in the template has that name and type",
                                    field.name, component->GetObject().Path()));
    });
  }

  Errors& errors_;
  std::shared_ptr<const TemplateScope> scope_;  // of the template that is being read
  int depth_ = 0;
  Object* slot_ = nullptr;      // where the user of the template that is being read puts his own objects
  Object* usedSlot_ = nullptr;  // the same for the template that was read last
  Object* top_ = nullptr;
  std::vector<Component*> components_;
  std::vector<Setting> settings_;
  std::vector<void*> leftEmpty_;  // handles that the template wants to stay empty
};

namespace {

// Everything is set and tied together while it sleeps backstage; moving it to its place wakes it.
template <class Read>
Object* Build(Object* parent, Errors& errors, Read&& read, bool isWholeOnly = false) {
  TemplateReader reader(errors);
  Object* backstage = World::Current().Backstage();
  backstage->SetLayer(parent ? parent->GetLayer() : 0);  // which all that is made in it takes over
  Object* object = read(reader, backstage);
  if (!object) return nullptr;
  reader.Bind(object);
  // Given up before SetParent, so the components have not been woken and no OnCreate has run.
  if (isWholeOnly && !errors.empty()) {
    object->Destroy();
    return nullptr;
  }
  // A null parent means the scene. The components' first steps run in here, after Bind has tied
  // their handles.
  object->SetParent(parent);
  return object;
}

Object* Logged(Object* object, const Errors& errors) {
  // The text goes in as an argument, so that braces in it aren't read as a format.
  for (const std::string& error : errors) LogError("{0}", error);
  return object;
}

}  // namespace

Object* Instantiate(std::string_view path, Object* parent) {
  Errors errors;
  // Errors in single elements don't stop this: the object is returned as far as it could be made.
  Object* object = Build(parent, errors,
                         [&](TemplateReader& reader, Object* holder) { return reader.Read(path, holder); });
  return Logged(object, errors);
}

Object* InstantiateWhole(std::string_view path, Object* parent) {
  Errors errors;
  const auto read = [&](TemplateReader& reader, Object* holder) { return reader.Read(path, holder); };
  return Logged(Build(parent, errors, read, true), errors);
}

Object* InstantiateLike(const Object* original, Object* parent) {
  Errors errors;
  Object* object = Build(parent, errors, [&](TemplateReader& reader, Object* holder) {
    return reader.ReadAgain(*original, holder);
  });
  return Logged(object, errors);
}

bool HasTemplate(std::string_view path) {
  Errors errors;
  return ReadTemplate(path, errors) != nullptr;
}

namespace {

void PreloadFile(const TemplateFile& file, const TemplateScope::Arguments& arguments, int depth);

void PreloadElement(const TemplateScope& scope, pugi::xml_node node, int depth) {
  // Has and the arguments choose here as they do in ReadObject, so branches that wouldn't be made
  // aren't loaded.
  if (!scope.Has(node)) return;
  Errors errors;
  if (node.name() == std::string_view("Use")) {
    const TemplateFile* used = ReadTemplate(scope.Read(node, "template"), errors);
    // depth starts at 1 in PreloadTemplate, so at most 32 files are nested; going deeper just
    // stops, without an error.
    if (used && depth < MOST_NESTED) PreloadFile(*used, scope.GetArgumentsFor(*used, node), depth + 1);
  }
  const std::string sprite = scope.Read(node, "sprite"), armature = scope.Read(node, "armature");
  const Sprite* picture = sprite.empty() ? nullptr : FindSprite(sprite);
  if (picture) picture->Preload(Priority::LOW);
  if (const Figure* figure = armature.empty() ? nullptr : FindFigure(armature)) {
    const Animation* animation = figure->GetSkeleton().Find(scope.Read(node, "animation"));
    figure->Preload(animation ? animation->look : 0, Priority::LOW);
  }
  for (pugi::xml_node child : node.children()) PreloadElement(scope, child, depth);
}

void PreloadFile(const TemplateFile& file, const TemplateScope::Arguments& arguments, int depth) {
  // The temporary scope lives until the whole walk has returned.
  PreloadElement(TemplateScope(file, arguments), file.document.document_element(), depth);
}

}  // namespace

void PreloadTemplate(std::string_view path) {
  Errors errors;
  if (const TemplateFile* file = ReadTemplate(path, errors)) PreloadFile(*file, {}, 1);
}

std::vector<std::string> CheckTemplate(std::string_view path) {
  Errors errors;
  Object* backstage = World::Current().Backstage();
  // The backstage is also the parent here, so the tree is built and bound but doesn't wake. The
  // errors go to the caller instead of the log.
  Object* object = Build(backstage, errors,
                         [&](TemplateReader& reader, Object* holder) { return reader.Read(path, holder); });
  if (object) object->Destroy();
  return errors;
}

}  // namespace engine

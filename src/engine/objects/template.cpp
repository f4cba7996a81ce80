#include "engine/objects/template.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <pugixml.hpp>

#include "engine/armature/figure.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/types/texts.h"
#include "engine/ui/rect.h"

namespace engine {

namespace {

// A parsed file, which keeps its text to tell lines by.
struct TemplateFile {
  std::string path;
  std::string text;
  pugi::xml_document document;

  std::string Where(std::ptrdiff_t offset) const {
    const auto lines = std::count(text.begin(), text.begin() + std::max<std::ptrdiff_t>(offset, 0), '\n');
    return fmt::format("{}.xml:{}", path, lines + 1);
  }
};

std::map<std::string, std::unique_ptr<TemplateFile>, std::less<>>& Files() {
  static std::map<std::string, std::unique_ptr<TemplateFile>, std::less<>> files;
  return files;
}

using Complaints = std::vector<std::string>;

const TemplateFile* ReadTemplate(std::string_view path, Complaints& complaints) {
  auto found = Files().find(path);
  if (found != Files().end()) return found->second.get();
  auto text = ReadResource(path);
  if (!text) {
    complaints.push_back(fmt::format("there is no template {}", path));
    return nullptr;
  }
  auto file = std::make_unique<TemplateFile>();
  file->path = path;
  file->text = std::move(*text);
  const pugi::xml_parse_result result = file->document.load_buffer(file->text.data(), file->text.size());
  if (!result || !file->document.document_element()) {
    complaints.push_back(
        fmt::format("{}: {}", file->Where(result.offset), result ? "empty" : result.description()));
    return nullptr;
  }
  return Files().emplace(path, std::move(file)).first->second.get();
}

}  // namespace

// Builds one instance, then ties its handles and methods together, then wakes it.
class TemplateReader {
 public:
  explicit TemplateReader(Complaints& complaints) : complaints_(complaints) {}

  Object* Read(std::string_view path, Object* parent) {
    const TemplateFile* file = ReadTemplate(path, complaints_);
    if (!file) return nullptr;
    if (++depth_ > 32) {
      complaints_.push_back(fmt::format("{} uses itself", path));
      return nullptr;
    }
    const TemplateFile* outer = std::exchange(file_, file);
    Object* object = ReadObject(file->document.document_element(), parent);
    file_ = outer;
    --depth_;
    return object;
  }

  Object* ReadAgain(const Object& original, Object* parent) {
    file_ = static_cast<const TemplateFile*>(original.madeFrom_.file);
    if (!file_) {
      complaints_.push_back(fmt::format("{} was not made from a template", original.Path()));
      return nullptr;
    }
    return ReadObject(pugi::xml_node(static_cast<pugi::xml_node_struct*>(original.madeFrom_.node)), parent);
  }

  void Bind(Object* top) {
    top_ = top;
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
    std::string where;
  };

  std::string Where(pugi::xml_node node) const { return file_->Where(node.offset_debug()); }

  Object* ReadObject(pugi::xml_node node, Object* parent) {
    Object* object = MakeObject(node, parent);
    if (!object) return nullptr;
    object->madeFrom_ = {file_, node.internal_object()};
    // The anchor decides what size and position mean.
    if (pugi::xml_attribute anchor = node.attribute("anchor")) SetAttribute(object, node, anchor);
    for (pugi::xml_attribute attribute : node.attributes()) {
      if (attribute.name() != std::string_view("anchor")) SetAttribute(object, node, attribute);
    }
    for (pugi::xml_node child : node.children()) {
      if (child.type() == pugi::node_element) ReadObject(child, object);
    }
    return object;
  }

  Object* MakeObject(pugi::xml_node node, Object* parent) {
    if (node.name() == std::string_view("Use")) return Read(node.attribute("template").value(), parent);
    Object* object = parent->AddChild(node.name());
    AddComponents(object, node);
    return object;
  }
  void AddComponents(Object* object, pugi::xml_node node) {
    const std::string_view main = node.name();
    if (main == "Rect") object->MakeRect();
    if (main != "Object" && main != "Rect") AddComponent(object, node, main);
    const std::string_view others = node.attribute("with").value();
    if (others.empty()) return;
    for (std::string_view other : Split(others, ',')) AddComponent(object, node, other);
  }

  void AddComponent(Object* object, pugi::xml_node node, std::string_view name) {
    if (const ComponentKind* kind = ComponentKind::Find(name)) {
      components_.push_back(object->Add(*kind));
    } else {
      complaints_.push_back(fmt::format("{}: there is no component {}", Where(node), name));
    }
  }

  void SetAttribute(Object* object, pugi::xml_node node, pugi::xml_attribute attribute) {
    const std::string_view name = attribute.name();
    const std::string_view text = attribute.value();
    if (name == "with" || name == "template") return;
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
    complaints_.push_back(fmt::format("{}: {} has no {}", Where(node), node.name(), name));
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
      object->SetLayerBelow(layer);
      return true;
    }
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

  static bool SetRect(Rect& rect, std::string_view name, std::string_view text) {
    Anchor anchor{};
    if (name == "anchor" && SetFromText(TypeOf<Anchor>(), &anchor, text)) {
      rect.SetAnchor(anchor);
      return true;
    }
    Vec2 vector;
    if ((name != "position" && name != "size" && name != "pivot") ||
        !SetFromText(TypeOf<Vec2>(), &vector, text)) {
      return false;
    }
    if (name == "position") rect.SetAnchoredPosition(vector);
    if (name == "size") rect.SetSizeDelta(vector);
    if (name == "pivot") rect.SetPivot(vector);
    return true;
  }

  void SetField(Component* component, const Field& field, void* owner, pugi::xml_node node,
                std::string_view text) {
    const Type& type = *field.type;
    if (type.kind == Kind::EVENT || IsHandle(type)) {
      settings_.push_back({component, &field, owner, std::string(text), Where(node)});
    } else if (field.IsGetter() || !SetFromText(type, field.address(owner), text)) {
      complaints_.push_back(fmt::format("{}: \"{}\" does not fit {}", Where(node), text, field.name));
    }
  }

  static bool IsHandle(const Type& type) {
    return type.kind == Kind::REFERENCE || (type.kind == Kind::LIST && type.element->kind == Kind::REFERENCE);
  }

  void BindSetting(const Setting& setting) {
    void* value = setting.field->address(setting.owner);
    if (setting.field->type->kind == Kind::EVENT) {
      if (!BindMethod(setting, value)) {
        complaints_.push_back(fmt::format("{}: nobody above has a method {}", setting.where, setting.text));
      }
      return;
    }
    if (setting.text.empty()) {
      leftEmpty_.push_back(value);
      return;
    }
    Object* object = setting.component->GetObject().FindPath(setting.text);
    if (!BindHandle(*setting.field->type, value, object)) {
      complaints_.push_back(
          fmt::format("{}: {} finds nothing at {}", setting.where, setting.field->name, setting.text));
    }
  }

  static bool BindMethod(const Setting& setting, void* event) {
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

  // A handle takes the object's component; a list takes those of all its children that have one.
  static bool BindHandle(const Type& type, void* value, Object* object) {
    if (!object) return false;
    if (type.kind == Kind::REFERENCE) return type.bind(value, object);
    type.clear(value);
    for (const auto& child : object->Children()) {
      char probe[sizeof(Ref<Object>)] = {};
      if (type.element->bind(probe, child.get())) type.element->bind(type.append(value), child.get());
    }
    return type.count(value) > 0;
  }

  void BindByName(Component* component) {
    void* self = component->GetKind().self(component);
    component->GetKind().type->EachField(self, [&](const Field& field, void* owner) {
      if (field.IsGetter() || !IsHandle(*field.type)) return;
      void* value = field.address(owner);
      if (std::ranges::count(leftEmpty_, value) || IsSet(*field.type, value) ||
          BindHandle(*field.type, value, component->GetObject().Find(field.name)) ||
          BindHandle(*field.type, value, top_->Find(field.name)))
        return;
      complaints_.push_back(fmt::format("{} of {} is empty: nothing in the template has that name and type",
                                        field.name, component->GetObject().Path()));
    });
  }

  Complaints& complaints_;
  const TemplateFile* file_ = nullptr;
  int depth_ = 0;
  Object* top_ = nullptr;
  std::vector<Component*> components_;
  std::vector<Setting> settings_;
  std::vector<void*> leftEmpty_;  // handles that the template wants to stay empty
};

namespace {

// Everything is set and tied together while it sleeps in the workshop; moving it to its place wakes it.
template <class Read>
Object* Build(Object* parent, Complaints& complaints, Read&& read) {
  TemplateReader reader(complaints);
  Object* workshop = World::Current().Workshop();
  workshop->SetLayer(parent ? parent->GetLayer() : 0);  // which all that is made in it takes over
  Object* object = read(reader, workshop);
  if (!object) return nullptr;
  reader.Bind(object);
  object->SetParent(parent);
  return object;
}

Object* Logged(Object* object, const Complaints& complaints) {
  for (const std::string& complaint : complaints) LogError("{0}", complaint);
  return object;
}

}  // namespace

Object* Instantiate(std::string_view path, Object* parent) {
  Complaints complaints;
  Object* object = Build(parent, complaints,
                         [&](TemplateReader& reader, Object* holder) { return reader.Read(path, holder); });
  return Logged(object, complaints);
}

Object* InstantiateLike(const Object* original, Object* parent) {
  Complaints complaints;
  Object* object = Build(parent, complaints, [&](TemplateReader& reader, Object* holder) {
    return reader.ReadAgain(*original, holder);
  });
  return Logged(object, complaints);
}

bool HasTemplate(std::string_view path) {
  Complaints complaints;
  return ReadTemplate(path, complaints) != nullptr;
}

namespace {

struct PictureFinder : pugi::xml_tree_walker {
  bool for_each(pugi::xml_node& node) override {
    if (node.name() == std::string_view("Use")) PrepareTemplate(node.attribute("template").value());
    const std::string_view sprite = node.attribute("sprite").value(),
                           armature = node.attribute("armature").value();
    const Sprite* picture = sprite.empty() ? nullptr : FindSprite(sprite);
    if (picture) picture->Prepare(Hurry::SOMETIME);
    const Figure* figure = armature.empty() ? nullptr : FindFigure(armature);
    if (!figure) return true;
    const Animation* animation = figure->GetSkeleton().Find(node.attribute("animation").value());
    figure->Prepare(animation ? animation->look : 0, Hurry::SOMETIME);
    return true;
  }
};

}  // namespace

void PrepareTemplate(std::string_view path) {
  Complaints complaints;
  PictureFinder finder;
  if (const TemplateFile* file = ReadTemplate(path, complaints)) file->document.root().traverse(finder);
}

std::vector<std::string> CheckTemplate(std::string_view path) {
  Complaints complaints;
  Object* workshop = World::Current().Workshop();
  Object* object = Build(workshop, complaints,
                         [&](TemplateReader& reader, Object* holder) { return reader.Read(path, holder); });
  if (object) object->Destroy();
  return complaints;
}

}  // namespace engine

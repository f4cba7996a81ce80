#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/object.h"

namespace engine {

// Templates (prefabs) are XML files under the resource paths, read from the top to the bottom of an object's make-up:
//
//   <Object name="Toast" position="0, 2">
//     <Image name="background" sprite="texture/window/panel" with="ScaleButton" ScaleButton.scale="0.3"/>
//     <Label name="text" fontSize="30"/>
//     <Button name="close" onClick="Close"/>
//     <Use template="Prefab/Window/Common/Title" name="title"/>
//   </Object>
//
// A tag is an object with its main component ("Object" for none), an attribute a field of that component, or
// one of the object's own: name, active, layer, position, rotation, scale. `with` adds more components, whose
// fields are written Component.field. Use puts another template there; its attributes overrule those of the
// template's top. A field that holds a handle finds the object of its own name by itself (below its
// component, or else anywhere in the template), or the one that its attribute names by path ("row/icon"; ""
// leaves it empty). A list of handles takes all children of the object of its name, or the objects that its
// attribute names one by one ("first, second, row/third"). An event field calls the named method of the
// nearest component above that has it: onClick="Close" or "Show:3".
//
// Attributes that often stand together have a name in styles.xml: <Label name="text" style="ink, small"/>
//
// A template that others use may have parameters. $name stands for what the user gives under that name,
// ${name:30} for 30 when he gives nothing:
//
//   <Button name="buy" size="300, 110">                                 Prefab/Window/Common/BuyButton.xml
//     <Image name="icon" sprite="$icon" if="$icon"/>
//     <Label name="caption" fontSize="${fontSize:36}" with="LocalizationText" key="$caption"/>
//   </Button>
//   <Use template="Prefab/Window/Common/BuyButton" caption="common_buy" onClick="Buy"/>
//
// An attribute for which nothing is given is left out, and with if="$icon" the whole element. What stands
// inside of <Use> comes below the template's top, or into the element that is marked with slot="true".

// Makes an object from the template at that path. The steps OnCreate and OnEnable of its components have run
// when it comes back, unless it or its parent is inactive. Null, with a log line, when the file is missing or
// broken.
Object* Instantiate(std::string_view path, Object* parent = nullptr);

// The same, but null when anything in it is missing or broken: for what the game can't do without.
Object* InstantiateWhole(std::string_view path, Object* parent = nullptr);

// A copy of an object made from a template, as the template made it.
Object* InstantiateLike(const Object* original, Object* parent = nullptr);

// The component of that type on the top object of a new instance.
template <class T>
T* Instantiate(std::string_view path, Object* parent = nullptr) {
  Object* object = Instantiate(path, parent);
  return object ? object->Get<T>() : nullptr;
}

bool HasTemplate(std::string_view path);

// Paints the pictures and armatures that a template names, in the background and when there is nothing else
// to do, so that it can be shown at once later on.
void PreloadTemplate(std::string_view path);

// Everything that is wrong with a template: unknown tags, fields and methods, values that don't fit, and
// handles that found nothing, each with file and line. Empty when it is sound.
std::vector<std::string> CheckTemplate(std::string_view path);

}  // namespace engine

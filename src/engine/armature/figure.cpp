#include "engine/armature/figure.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/drawing/drawing.h"
#include "engine/drawing/sprite.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"

namespace engine {

namespace {

// They are kept until the very end, like sprites, so that plain pointers to them will do.
std::vector<std::unique_ptr<ArmatureSet>>& Sets() {
  static auto* sets = new std::vector<std::unique_ptr<ArmatureSet>>;
  return *sets;
}

std::string ForLook(std::string text, int look) {
  constexpr std::string_view SIGN = "{look}";
  for (std::size_t at; (at = text.find(SIGN)) != std::string::npos;) {
    text.replace(at, SIGN.size(), std::to_string(look + 1));
  }
  return text;
}

// From the drawing's own coordinates to design pixels from its lower left corner.
struct Canvas {
  float left = 0, top = 0, scale = 1, height = 0;

  Vec2 operator()(Vec2 point) const { return {(point.x - left) * scale, height - (point.y - top) * scale}; }
};

Canvas ReadCanvas(const std::string& file, Vec2 size, float scale) {
  Canvas canvas{0, 0, scale, size.y * scale};
  float width = 0;
  const std::string text = ReadFile(ResourceFolder() / "drawings" / file).value_or("");
  const std::size_t at = text.find("viewBox=\"");
  if (at != std::string::npos &&
      std::sscanf(&text[at], "viewBox=\"%f%*[ ,]%f%*[ ,]%f", &canvas.left, &canvas.top, &width) == 3) {
    canvas.scale *= size.x / width;
  }
  return canvas;
}

class FigureBuilder {
 public:
  FigureBuilder(const ArmatureSet& set, const ArmatureEntry& entry)
      : skeleton_(set.file.skeleton), entry_(entry), figure_(std::make_unique<Figure>()) {
    figure_->name = entry.name;
    figure_->set = &set;
  }

  std::unique_ptr<Figure> Build() {
    std::vector<Sprite*> sprites;
    for (int look = 0; look < skeleton_.looks; ++look) FindPictures(look, sprites);
    PlaceJoints();
    for (Figure::Picture& picture : figure_->pictures) {
      picture.box.x -= origin_.x;
      picture.box.y -= origin_.y;
      const Box& box = picture.box;
      figure_->reach = std::max({figure_->reach, std::abs(box.x), std::abs(box.y),
                                 std::abs(box.x + box.width), std::abs(box.y + box.height)});
    }
    PrepareSprites(sprites);
    return std::move(figure_);
  }

 private:
  void FindPictures(int look, std::vector<Sprite*>& sprites) {
    Look wanted;
    wanted.drawing = ForLook(entry_.drawing, look);
    wanted.style = ForLook(entry_.style, look);
    wanted.scale = entry_.scale;
    const auto drawing = Drawing::Open(wanted.drawing, wanted.style);
    if (drawing && look == 0) {
      canvas_ = ReadCanvas(wanted.drawing, drawing->GetSize(), entry_.scale);
      figure_->scale = canvas_.scale;
    }
    for (const std::string& element : skeleton_.elements) {
      Figure::Picture& picture = figure_->pictures.emplace_back();
      // Figures of one skeleton need not have all of its elements, nor show all that they have.
      if (!drawing || !drawing->HasPart(element) || drawing->GetInk(element).width <= 0) continue;
      wanted.part = element;
      if (Sprite* sprite = FindSprite(wanted)) {
        sprites.push_back(sprite);
        picture = {sprite, sprite->GetBox()};
      }
    }
  }

  // Where the drawing has the bone's point, in design pixels from the lower left corner.
  Vec2 PointInDrawing(std::size_t bone) const {
    const Bone& b = skeleton_.bones[bone];
    if (b.hasPoint) return canvas_(b.point);
    auto element = std::ranges::find(skeleton_.elements, b.name);
    if (element == skeleton_.elements.end()) return {};
    return figure_->pictures[static_cast<std::size_t>(element - skeleton_.elements.begin())].box.Center();
  }

  // A shape moves and stretches what hangs on a bone, but stretches only that bone's own pictures.
  void PlaceJoints() {
    auto shape = std::ranges::find(skeleton_.shapes, entry_.shape, &Shape::name);
    origin_ = PointInDrawing(0);
    for (std::size_t i = 0; i < skeleton_.bones.size(); ++i) {
      const auto parent = static_cast<std::size_t>(std::max(skeleton_.bones[i].parent, 0));
      const Vec2 point = PointInDrawing(i) - origin_;
      const BoneState state = shape == skeleton_.shapes.end() ? BoneState() : shape->bones[i];
      Figure::Joint joint;
      joint.point = (i == 0 ? Vec2() : figure_->joints[parent].build * point) +
                    Vec2{state.right, state.up} * figure_->scale;
      const float s = std::sin(state.turn), c = std::cos(state.turn);
      joint.build = {c * state.wide, -s * state.wide, s * state.tall, c * state.tall, 0, 0};
      const Vec2 moved = joint.build * point;
      joint.build.tx = joint.point.x - moved.x;
      joint.build.ty = joint.point.y - moved.y;
      joint.stretch = std::max(state.wide, state.tall);
      figure_->joints.push_back(joint);
    }
  }

  const Skeleton& skeleton_;
  const ArmatureEntry& entry_;
  std::unique_ptr<Figure> figure_;
  Canvas canvas_;
  Vec2 origin_;
};

}  // namespace

const Skeleton& Figure::GetSkeleton() const { return set->file.skeleton; }

void PlaceBones(const Figure& figure, std::span<const BoneState> pose, std::span<BonePlace> places) {
  const std::vector<Bone>& bones = figure.GetSkeleton().bones;
  Affine moved[Skeleton::MOST_BONES];
  for (std::size_t i = 0; i < bones.size(); ++i) {
    const BoneState& state = pose[i];
    const Figure::Joint& joint = figure.joints[i];
    float s = 0, c = 1;
    if (state.turn != 0) {
      s = std::sin(state.turn);
      c = std::cos(state.turn);
    }
    Affine& place = moved[i];
    place = {c * state.wide, -s * state.wide, s * state.tall, c * state.tall, 0, 0};
    const Vec2 shift = joint.point - place * joint.point + Vec2{state.right, state.up} * figure.scale;
    place.tx = shift.x;
    place.ty = shift.y;
    places[i].seen = state.seen;
    if (bones[i].parent >= 0) {
      const auto parent = static_cast<std::size_t>(bones[i].parent);
      place = moved[parent] * place;
      places[i].seen *= places[parent].seen;
    }
    places[i].pictures = place * joint.build;
  }
}

const ArmatureSet* LoadArmatures(std::string_view path) {
  auto loaded =
      std::ranges::find(Sets(), path, [](const auto& set) -> std::string_view { return set->path; });
  if (loaded != Sets().end()) return loaded->get();
  const auto text = ReadResource(path);
  if (!text) {
    LogError("there are no armatures at {0}", path);
    return nullptr;
  }
  auto set = std::make_unique<ArmatureSet>();
  set->path = path;
  set->file = ReadSkeleton(*text);
  for (const std::string& complaint : set->file.complaints) LogError("{0}.txt:{1}", path, complaint);
  set->figures.resize(set->file.armatures.size());
  return Sets().emplace_back(std::move(set)).get();
}

const Figure* FindFigure(std::string_view name, std::string_view setPath) {
  for (const auto& set : Sets()) {
    if (!setPath.empty() && set->path != setPath) continue;
    const std::vector<ArmatureEntry>& entries = set->file.armatures;
    auto entry = std::ranges::find(entries, name, &ArmatureEntry::name);
    if (entry == entries.end() || set->file.skeleton.bones.empty()) continue;
    auto& figure = set->figures[static_cast<std::size_t>(entry - entries.begin())];
    if (!figure) figure = FigureBuilder(*set, *entry).Build();
    return figure.get();
  }
  return nullptr;
}

}  // namespace engine

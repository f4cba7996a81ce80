#include "engine/armature/figure.h"

#include <algorithm>
#include <cmath>

#include "engine/drawing/drawing.h"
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

Look LookOf(const ArmatureEntry& entry, int look) {
  return {.drawing = ForLook(entry.drawing, look), .style = ForLook(entry.style, look), .scale = entry.scale};
}

// Turns what was painted into a body: puts the joints where the drawing has them.
class BodyBuilder {
 public:
  BodyBuilder(const Skeleton& skeleton, const ArmatureEntry& entry, const Page& page)
      : skeleton_(skeleton), entry_(entry), page_(page) {}

  std::unique_ptr<Figure::Body> Build(Look look, std::vector<PaintedLook> painted) {
    body_->scale = entry_.scale * page_.scale;
    for (std::size_t i = 0; i < painted.size(); ++i) {
      Figure::Body::Picture& picture = body_->pictures.emplace_back();
      if (!painted[i].pixels) continue;
      look.part = skeleton_.elements[i].name;
      picture.sprite = std::make_unique<Sprite>(look, page_.size, std::move(painted[i]));
      picture.box = picture.sprite->GetBox();
    }
    PlaceJoints();
    const Vec2 origin = PointInDrawing(0);
    for (Figure::Body::Picture& picture : body_->pictures) {
      picture.box.x -= origin.x;
      picture.box.y -= origin.y;
    }
    return std::move(body_);
  }

 private:
  // Where the drawing has the bone's point, in design pixels from the lower left corner.
  Vec2 PointInDrawing(std::size_t bone) const {
    const Bone& b = skeleton_.bones[bone];
    if (b.hasPoint) {
      const Vec2 point = (b.point - page_.corner) * page_.scale;
      return Vec2{point.x, page_.size.y - point.y} * entry_.scale;
    }
    auto element = std::ranges::find(skeleton_.elements, b.name, &Element::name);
    if (element == skeleton_.elements.end()) return {};
    return body_->pictures[static_cast<std::size_t>(element - skeleton_.elements.begin())].box.Center();
  }

  // A shape moves and stretches the joints of a bone and of all that hangs on it, but stretches only the
  // bone's own pictures.
  void PlaceJoints() {
    const Shape* shape = skeleton_.FindShape(entry_.shape);
    const Vec2 origin = PointInDrawing(0);
    for (std::size_t i = 0; i < skeleton_.bones.size(); ++i) {
      const auto parent = static_cast<std::size_t>(std::max(skeleton_.bones[i].parent, 0));
      const Vec2 point = PointInDrawing(i) - origin;
      const BoneState state = shape ? shape->bones[i] : BoneState();
      Figure::Body::Joint joint;
      joint.point = (i == 0 ? Vec2() : body_->joints[parent].build * point) +
                    Vec2{state.right, state.up} * body_->scale;
      const float s = std::sin(state.turn), c = std::cos(state.turn);
      joint.build = {c * state.wide, -s * state.wide, s * state.tall, c * state.tall, 0, 0};
      const Vec2 moved = joint.build * point;
      joint.build.tx = joint.point.x - moved.x;
      joint.build.ty = joint.point.y - moved.y;
      joint.stretch = std::max(state.wide, state.tall);
      body_->joints.push_back(joint);
    }
  }

  const Skeleton& skeleton_;
  const ArmatureEntry& entry_;
  const Page& page_;
  std::unique_ptr<Figure::Body> body_ = std::make_unique<Figure::Body>();
};

}  // namespace

// The pictures of a body on their way from the background.
struct Figure::Pending {
  Pending(const Skeleton& skeleton, const ArmatureEntry& entry, int number)
      : look(LookOf(entry, number)),
        job([this, &skeleton, shape = skeleton.FindShape(entry.shape), scale = ScaledPixels::usualScale] {
          painted.resize(skeleton.elements.size());
          const auto drawing = Drawing::Open(look.drawing, look.style, look.resources);
          if (!drawing) return;
          page = drawing->GetPage();
          for (std::size_t i = 0; i < painted.size(); ++i) {
            look.part = skeleton.elements[i].name;
            // Figures of one skeleton need not have all of its elements, nor show all that they have.
            const Box ink = drawing->HasPart(look.part) ? drawing->GetInk(look.part) : Box();
            if (ink.width <= 0) continue;
            const BoneState build =
                shape ? shape->bones[static_cast<std::size_t>(skeleton.elements[i].bone)] : BoneState();
            painted[i] = PaintedLook::Paint(look, scale * std::max(build.wide, build.tall), ink);
          }
        }) {}

  Look look;
  Page page;
  std::vector<PaintedLook> painted;  // one for each element of the skeleton
  bool isUrgent = false;             // somebody waits for it
  Job job;
};

Figure::Figure(const ArmatureSet& set, const ArmatureEntry& entry)
    : set_(set),
      entry_(entry),
      bodies_(static_cast<std::size_t>(GetSkeleton().looks)),
      pending_(bodies_.size()) {
  const auto page = Drawing::FindPage(LookOf(entry, 0).drawing);
  if (page) reach_ = std::max(page->size.x, page->size.y) * entry.scale;
}

const Skeleton& Figure::GetSkeleton() const { return set_.file.skeleton; }

void Figure::Preload(int look, Priority priority) const {
  const auto index = static_cast<std::size_t>(look);
  if (const auto& body = bodies_[index]) {
    for (const Body::Picture& picture : body->pictures) {
      if (picture.sprite) picture.sprite->Preload(priority);
    }
    return;
  }
  auto& pending = pending_[index];
  const bool isNew = !pending;
  if (isNew) pending = std::make_shared<Pending>(GetSkeleton(), entry_, look);
  if (isNew || priority != Priority::LOW) Submit({pending, &pending->job}, priority);
}

bool Figure::IsReady(int look) const {
  const auto index = static_cast<std::size_t>(look);
  if (bodies_[index]) {
    return std::ranges::count_if(bodies_[index]->pictures, [](const Body::Picture& picture) {
             return picture.sprite && !picture.sprite->IsReady();
           }) == 0;  // which sends for those that are missing
  }
  if (!pending_[index] || !pending_[index]->isUrgent) Preload(look, Priority::HIGH);
  pending_[index]->isUrgent = true;
  return pending_[index]->job.IsFinished();
}

const Figure::Body& Figure::GetBody(int look) const {
  const auto index = static_cast<std::size_t>(look);
  if (!bodies_[index]) {
    Preload(look);
    const auto pending = std::move(pending_[index]);
    pending->job.Finish();
    bodies_[index] =
        BodyBuilder(GetSkeleton(), entry_, pending->page).Build(pending->look, std::move(pending->painted));
  }
  return *bodies_[index];
}

void PlaceBones(const Skeleton& skeleton, const Figure::Body& body, std::span<const BoneState> pose,
                std::span<BonePlace> places) {
  const std::vector<Bone>& bones = skeleton.bones;
  Affine moved[Skeleton::MOST_BONES];
  for (std::size_t i = 0; i < bones.size(); ++i) {
    const BoneState& state = pose[i];
    const Figure::Body::Joint& joint = body.joints[i];
    float s = 0, c = 1;
    if (state.turn != 0) {
      s = std::sin(state.turn);
      c = std::cos(state.turn);
    }
    Affine& place = moved[i];
    place = {c * state.wide, -s * state.wide, s * state.tall, c * state.tall, 0, 0};
    const Vec2 shift = joint.point - place * joint.point + Vec2{state.right, state.up} * body.scale;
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
  for (const std::string& error : set->file.errors) LogError("{0}.txt:{1}", path, error);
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
    if (!figure) figure = std::make_unique<Figure>(*set, *entry);
    return figure.get();
  }
  return nullptr;
}

}  // namespace engine

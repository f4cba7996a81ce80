#include <fmt/format.h>

#include <algorithm>

#include "engine/armature/skeleton.h"
#include "engine/platform/resources.h"
#include "engine/time/ease.h"
#include "engine/types/string_util.h"

namespace engine {

namespace {

constexpr std::pair<std::string_view, Change> CHANGES[] = {
    {"right", Change::RIGHT}, {"up", Change::UP},         {"turn", Change::TURN}, {"wide", Change::WIDE},
    {"tall", Change::TALL},   {"squash", Change::SQUASH}, {"seen", Change::SEEN}, {"shows", Change::SHOWS}};

class SkeletonReader {
 public:
  explicit SkeletonReader(SkeletonFile& file) : file_(file), skeleton_(file.skeleton) {}

  void Read(std::string_view text) {
    ReadLines(text);
    if (skeleton_.bones.empty() && !isHopeless_) Complain("there is no bone");
    FinishParts();
    FinishLooks();
  }

 private:
  void ReadLines(std::string_view text) {
    for (std::string_view line : Split(text, '\n')) {
      ++line_;
      words_.clear();
      if (line.starts_with('#')) continue;
      for (std::string_view word : Split(line.substr(0, line.find(" #")), ' ')) {
        if (!word.empty()) words_.push_back(word);
      }
      if (!words_.empty()) ReadLine();
      if (isHopeless_) return;
    }
  }

  // The faults of a model are told when the model itself is read, not by each file that is like it.
  void Complain(std::string_view what) {
    if (!isModel_) file_.errors.push_back(fmt::format("{}: {}", line_, what));
  }
  void GiveUp(std::string_view why) {
    Complain(why);
    isHopeless_ = true;
  }

  void ReadLine() {
    const std::string_view kind = words_[0];
    if (words_.size() < 2) return Complain(fmt::format("{} what?", kind));
    if (kind == "like") return ReadModel();
    if (kind == "bone") return ReadBone();
    if (kind == "part") return ReadPart();
    if (kind == "looks") return Number(words_[1], skeleton_.looks);
    if (skeleton_.bones.empty()) return GiveUp("bones come first");
    FinishParts();
    if (kind == "animation") return ReadAnimation();
    if (kind == "shape") return ReadShape();
    if (kind == "armature") return ReadArmatures();
    ReadTrack();
  }

  // Takes everything from another file but its armatures.
  void ReadModel() {
    const std::string name(words_[1]);  // which the file's own lines replace
    if (std::ranges::count(models_, name)) {
      file_.errors.push_back(fmt::format("{}: {} is like itself", line_, name));
      isHopeless_ = true;
      return;
    }
    const auto text = ReadResource("armatures/" + name);
    if (!text) return GiveUp(fmt::format("there is no file {}", name));
    models_.push_back(name);
    const int line = std::exchange(line_, 0);
    const bool wasModel = std::exchange(isModel_, true);
    ReadLines(*text);
    isModel_ = wasModel;
    models_.pop_back();
    line_ = line;
  }

  template <class T>
  void Number(std::string_view text, T& number) {
    if (!SetFromText(TypeOf<T>(), &number, text)) Complain(fmt::format("{} is no number", text));
  }

  // The word after the given one, or none.
  std::string_view After(std::string_view word) const {
    auto found = std::ranges::find(words_, word);
    return found == words_.end() || found + 1 == words_.end() ? std::string_view() : *(found + 1);
  }
  // The value of a word like "fade=0.2", or none.
  std::string_view Option(std::string_view name) const {
    for (std::string_view word : words_) {
      if (word.size() > name.size() && word.starts_with(name) && word[name.size()] == '=') {
        return word.substr(name.size() + 1);
      }
    }
    return {};
  }

  template <class List>
  int IndexIn(const List& list, std::string_view name) {
    auto found = std::ranges::find(list, name, &List::value_type::name);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
  }

  int BoneAfterOn(int otherwise) {
    const std::string_view name = After("on");
    if (name.empty()) return otherwise;
    const int bone = IndexIn(skeleton_.bones, name);
    if (bone < 0) Complain(fmt::format("there is no bone {} yet", name));
    return std::max(bone, 0);
  }

  void ReadBone() {
    if (skeleton_.bones.size() == Skeleton::MOST_BONES) return Complain("too many bones");
    Bone bone;
    bone.name = words_[1];
    if (!skeleton_.bones.empty()) bone.parent = BoneAfterOn(0);
    auto at = std::ranges::find(words_, "at");
    if (words_.end() - at > 2) {
      bone.hasPoint = true;
      Number(at[1], bone.point.x);
      Number(at[2], bone.point.y);
    }
    skeleton_.bones.push_back(std::move(bone));
    for (auto& shape : skeleton_.shapes) shape.bones.emplace_back();  // of a model, in which it rests
  }

  std::int16_t ElementOn(int bone, std::string_view name) {
    if (name == "none") return -1;
    const int known = IndexIn(skeleton_.elements, name);
    if (known >= 0) return static_cast<std::int16_t>(known);
    skeleton_.elements.push_back({std::string(name), bone});
    return static_cast<std::int16_t>(skeleton_.elements.size() - 1);
  }

  void ReadPart() {
    if (skeleton_.parts.size() == Skeleton::MOST_PARTS) return Complain("too many parts");
    Part part;
    part.name = words_[1];
    part.bone = BoneAfterOn(IndexIn(skeleton_.bones, part.name));
    if (part.bone < 0) return Complain(fmt::format("there is no bone {}", part.name));
    const std::string_view shows = After("shows");
    part.element = ElementOn(part.bone, words_.back() == "hidden" ? "none"
                                        : shows.empty()           ? words_[1]
                                                                  : shows);
    skeleton_.parts.push_back(std::move(part));
  }

  // A skeleton without part lines has one part for each bone.
  void FinishParts() {
    if (!skeleton_.parts.empty()) return;
    for (std::size_t i = 0; i < skeleton_.bones.size(); ++i) {
      const std::string& name = skeleton_.bones[i].name;
      skeleton_.parts.push_back({name, static_cast<int>(i), ElementOn(static_cast<int>(i), name)});
    }
  }

  void ReadAnimation() {
    Animation animation;
    if (const std::string_view like = Option("like"); !like.empty()) {
      auto model = std::ranges::find(skeleton_.animations, like, &Animation::name);
      if (model == skeleton_.animations.end())
        return Complain(fmt::format("there is no animation {} yet", like));
      animation = *model;
    }
    animation.name = words_[1];
    float duration = animation.duration;
    if (words_.size() > 2 && words_[2].ends_with('s') && words_[2] != "endless") {
      Number(words_[2].substr(0, words_[2].size() - 1), duration);
    }
    if (duration <= 0) return Complain(fmt::format("how long is {}?", animation.name));
    for (Track& track : animation.tracks) {
      for (Key& key : track.keys) key.time *= duration / animation.duration;
    }
    animation.duration = duration;
    if (std::ranges::count(words_, "endless")) animation.times = 0;
    if (const std::string_view times = Option("times"); !times.empty()) Number(times, animation.times);
    if (const std::string_view rounds = Option("rounds"); !rounds.empty()) Number(rounds, animation.rounds);
    if (animation.rounds < 1) return Complain(fmt::format("{} needs a round", animation.name));
    if (const std::string_view fade = Option("fade"); !fade.empty()) Number(fade, animation.fade);
    std::erase_if(skeleton_.animations, [&](const Animation& other) { return other.name == animation.name; });
    skeleton_.animations.push_back(std::move(animation));
    inShape_ = false;
  }

  void ReadShape() {
    skeleton_.shapes.push_back({std::string(words_[1]), std::vector<BoneState>(skeleton_.bones.size())});
    inShape_ = true;
  }

  void ReadTrack() {
    auto change = std::ranges::find(CHANGES, words_[1], &std::pair<std::string_view, Change>::first);
    if (change == std::end(CHANGES)) return Complain(fmt::format("{} is unknown", words_[1]));
    Track track;
    track.change = change->second;
    const bool shows = track.change == Change::SHOWS;
    track.target = shows ? IndexIn(skeleton_.parts, words_[0]) : IndexIn(skeleton_.bones, words_[0]);
    if (track.target < 0)
      return Complain(fmt::format("there is no {} {}", shows ? "part" : "bone", words_[0]));
    if (inShape_) {
      if (words_.size() != 3 || shows) return Complain("a shape has one value for each change of a bone");
      float value = 0;
      Number(words_[2], value);
      return skeleton_.shapes.back().bones[static_cast<std::size_t>(track.target)].Apply(track.change, value);
    }
    if (skeleton_.animations.empty()) return Complain("this belongs to no animation");
    for (std::size_t i = 2; i < words_.size(); ++i) ReadKey(track, words_[i]);
    if (track.keys.empty()) return Complain("a track needs keys");
    std::vector<Track>& tracks = skeleton_.animations.back().tracks;
    std::erase_if(tracks,
                  [&](const Track& t) { return t.target == track.target && t.change == track.change; });
    tracks.push_back(std::move(track));
  }

  void ReadKey(Track& track, std::string_view word) {
    const std::size_t colon = word.find(':');
    if (colon == std::string_view::npos) {
      if (track.keys.empty()) return Complain("an ease stands between two keys");
      Key& before = track.keys.back();
      before.hold = word == "hold";
      if (!before.hold && !SetFromText(TypeOf<Ease>(), &before.ease, word)) {
        Complain(fmt::format("{} is no ease", word));
      }
      return;
    }
    Key key;
    Number(word.substr(0, colon), key.time);
    if (track.change == Change::SHOWS) {
      key.value =
          ElementOn(skeleton_.parts[static_cast<std::size_t>(track.target)].bone, word.substr(colon + 1));
      key.hold = true;
    } else {
      Number(word.substr(colon + 1), key.value);
    }
    if (!track.keys.empty() && key.time < track.keys.back().time) Complain("keys go forward in time");
    if (key.time > skeleton_.animations.back().Length()) Complain("a key lies behind the end");
    track.keys.push_back(key);
  }

  // "2001,carpet_{1..10}" stands for eleven armatures; further on, {name} is the name and {n} the number.
  void ReadArmatures() {
    if (isModel_) return;
    if (words_.size() < 3) return Complain("an armature needs a drawing");
    for (std::string_view pattern : Split(words_[1], ',')) {
      const std::size_t open = pattern.find('{'), dots = pattern.find(".."), close = pattern.find('}');
      if (open == std::string_view::npos) {
        AddArmature(std::string(pattern), {});
        continue;
      }
      if (dots > close || dots < open) return Complain(fmt::format("{} is no range", pattern));
      int first = 0, last = -1;
      Number(pattern.substr(open + 1, dots - open - 1), first);
      Number(pattern.substr(dots + 2, close - dots - 2), last);
      for (int n = first; n <= last; ++n) {
        const std::string number = std::to_string(n);
        AddArmature(fmt::format("{}{}{}", pattern.substr(0, open), number, pattern.substr(close + 1)),
                    number);
      }
    }
  }

  void AddArmature(const std::string& name, const std::string& number) {
    auto fill = [&](std::string_view text) {
      std::string filled(text);
      for (const auto& [sign, value] : {std::pair("{name}", name), std::pair("{n}", number)}) {
        for (std::size_t at; (at = filled.find(sign)) != std::string::npos;) {
          filled.replace(at, std::string_view(sign).size(), value);
        }
      }
      return filled;
    };
    ArmatureEntry entry{name, fill(words_[2]), fill(Option("style")), fill(Option("shape")), 1};
    if (const std::string_view scale = Option("scale"); !scale.empty()) Number(scale, entry.scale);
    if (!entry.shape.empty() && !skeleton_.FindShape(entry.shape)) {
      Complain(fmt::format("there is no shape {}", entry.shape));
    }
    file_.armatures.push_back(std::move(entry));
  }

  // An animation like "shake#" becomes one for each look.
  void FinishLooks() {
    for (Animation& animation : std::exchange(skeleton_.animations, {})) {
      if (!animation.name.ends_with('#')) {
        skeleton_.animations.push_back(std::move(animation));
        continue;
      }
      animation.name.pop_back();
      const std::string name = animation.name;
      for (animation.look = 0; animation.look < skeleton_.looks; ++animation.look) {
        animation.name = name + std::to_string(animation.look + 1);
        skeleton_.animations.push_back(animation);
      }
    }
  }

  SkeletonFile& file_;
  Skeleton& skeleton_;
  int line_ = 0;
  std::vector<std::string_view> words_;
  bool isHopeless_ = false;          // nothing that follows can make sense
  bool isModel_ = false;             // reading the file that this one is like
  std::vector<std::string> models_;  // that are being read now
  bool inShape_ = false;             // tracks belong to the latest shape, not to the latest animation
};

}  // namespace

SkeletonFile ReadSkeleton(std::string_view text) {
  SkeletonFile file;
  SkeletonReader(file).Read(text);
  return file;
}

}  // namespace engine

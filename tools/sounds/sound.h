#pragma once

// The raw material: samples, waves, noise, filters, rooms, and how loud it all is to an ear.

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

constexpr double RATE = 44100;
constexpr double TURN = 6.283185307179586;

using Sound = std::vector<float>;
struct Stereo {
  Sound left, right;
};

inline std::size_t Samples(double seconds) { return static_cast<std::size_t>(seconds * RATE + 0.5); }

// A sound from a function of time. Its ends are rounded off, so that nothing clicks.
template <class SampleAt>
Sound Make(double seconds, SampleAt sampleAt) {
  Sound sound(Samples(seconds));
  const std::size_t end = std::min(sound.size() / 4, Samples(0.004));
  for (std::size_t i = 0; i < sound.size(); ++i) {
    sound[i] = static_cast<float>(sampleAt(static_cast<double>(i) / RATE));
  }
  for (std::size_t i = 0; i < end; ++i)
    sound[sound.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(end);
  return sound;
}

// Shapes over time, all between 0 and 1.
inline double Fall(double t, double seconds) { return std::exp(-t / seconds); }  // to a third in that time
inline double Rise(double t, double seconds) { return t < seconds ? std::max(t / seconds, 0.0) : 1; }
// Rises, stays until `length`, and falls off.
inline double Held(double t, double rise, double length, double fall) {
  return Rise(t, rise) * (t < length ? 1 : Fall(t - length, fall));
}
// From 0 at the start over 1 in the middle to 0 at the end.
inline double Arch(double t, double length) { return t < length ? std::sin(TURN / 2 * t / length) : 0; }
inline double Between(double from, double to, double progress) {
  return from + (to - from) * std::clamp(progress, 0.0, 1.0);
}

// A wave that keeps its place while its pitch changes. Edges are rounded, or they would whistle.
class Wave {
 public:
  explicit Wave(double place = 0) : place_(place) {}
  double Sine(double hertz, double bend = 0) { return std::sin(TURN * (Next(hertz) + bend)); }
  double Saw(double hertz) {
    const double place = Next(hertz);
    return 2 * place - 1 - Edge(place, hertz / RATE);
  }
  double Pulse(double hertz, double width = 0.5) {
    const double place = Next(hertz), step = hertz / RATE;
    const double second = place + 1 - width < 1 ? place + 1 - width : place - width;
    return (place < width ? 1 : -1) + Edge(place, step) - Edge(second, step) + 1 - 2 * width;
  }

 private:
  double Next(double hertz) {
    const double place = place_;
    place_ += hertz / RATE;
    place_ -= std::floor(place_);
    return place;
  }
  static double Edge(double place, double step) {
    if (place < step) return -(1 - place / step) * (1 - place / step);
    if (place > 1 - step) return (1 - (1 - place) / step) * (1 - (1 - place) / step);
    return 0;
  }
  double place_;
};

// The same dice at every run: files change only when their maker does.
class Noise {
 public:
  explicit Noise(std::uint32_t seed = 1) : state_(seed * 2654435761u + 1) {}
  double operator()() {  // -1 to 1
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return static_cast<double>(state_) / 2147483648.0 - 1;
  }

 private:
  std::uint32_t state_;
};

// Lets pass what is below, above or around a pitch. Resonance 0.7 is neutral, more of it rings.
class Filter {
 public:
  double Low(double in, double hertz, double resonance = 0.7) {
    Run(in, hertz, resonance);
    return low_;
  }
  double High(double in, double hertz, double resonance = 0.7) {
    Run(in, hertz, resonance);
    return in - band_ / resonance - low_;
  }
  double Band(double in, double hertz, double resonance = 0.7) {
    Run(in, hertz, resonance);
    return band_ / resonance;
  }

 private:
  void Run(double in, double hertz, double resonance) {
    const double g = std::tan(TURN / 2 * std::min(hertz, 0.45 * RATE) / RATE);
    const double high = (in - (1 / resonance + g) * first_ - second_) / (1 + g / resonance + g * g);
    band_ = g * high + first_;
    low_ = g * band_ + second_;
    first_ = g * high + band_;
    second_ = g * band_ + low_;
  }
  double first_ = 0, second_ = 0, band_ = 0, low_ = 0;
};

// Puts a sound into another one, later and louder, and answers the whole.
Sound& Add(Sound& to, const Sound& sound, double seconds = 0, double gain = 1);
inline Sound With(Sound sound, const Sound& other, double seconds = 0, double gain = 1) {
  return std::move(Add(sound, other, seconds, gain));
}

// Makes the end run into the beginning over that time, so that the sound can be repeated for ever. Waves that
// are in step there are blended differently from noise, or they would swell.
Sound Looped(const Sound& sound, double overlap, bool inStep);

// A sound with a room around it. Loops ring on across their seam.
struct Room {
  double seconds = 1.2;      // until it has died away
  double brightness = 5000;  // what lies above is swallowed
};
Stereo Echoes(const Sound& sound, const Room& room, bool loop);

// Loudness as the broadcasters measure it, in decibels: that of the loud parts as a whole, or of the loudest
// fifth of a second.
double Loudness(const Stereo& sound);
double LoudestMoment(const Stereo& sound);
double Gain(double decibels);

// Bends peaks over gently instead of cutting them off.
void Limit(Stereo& sound, double peak);

void WriteWav(const Stereo& sound, const std::string& file);

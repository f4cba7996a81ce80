#include "sound.h"

#include <array>
#include <fstream>

Sound& Add(Sound& to, const Sound& sound, double seconds, double gain) {
  const std::size_t start = Samples(seconds);
  if (to.size() < start + sound.size()) to.resize(start + sound.size());
  for (std::size_t i = 0; i < sound.size(); ++i) to[start + i] += static_cast<float>(gain) * sound[i];
  return to;
}

Sound Looped(const Sound& sound, double overlap, bool inStep) {
  const std::size_t length = Samples(overlap);
  Sound loop(sound.begin(), sound.end() - static_cast<std::ptrdiff_t>(length));
  for (std::size_t i = 0; i < length; ++i) {
    const double progress = static_cast<double>(i) / static_cast<double>(length);
    const double power = inStep ? 1 : 0.5;
    loop[i] = static_cast<float>(std::pow(progress, power) * loop[i] +
                                 std::pow(1 - progress, power) * sound[loop.size() + i]);
  }
  return loop;
}

// Eight echoes of different lengths that feed each other: after a moment nobody can tell them apart.
Stereo Echoes(const Sound& sound, const Room& room, bool loop) {
  constexpr std::array<std::size_t, 8> LENGTHS = {1153, 1327, 1559, 1801, 2053, 2311, 2647, 2953};
  std::array<Sound, 8> lines;
  std::array<double, 8> keep{}, swallowed{};
  for (std::size_t i = 0; i < 8; ++i) {
    lines[i].resize(LENGTHS[i]);
    keep[i] = std::pow(0.001, static_cast<double>(LENGTHS[i]) / RATE / room.seconds);
  }
  const double dull = std::exp(-TURN * room.brightness / RATE);
  const std::size_t length = sound.size() + (loop ? 0 : Samples(room.seconds));
  Stereo result{Sound(length), Sound(length)};
  std::size_t now = 0;
  for (int round = loop ? 0 : 1; round < 2; ++round) {  // a loop's first round only fills the room
    for (std::size_t t = 0; t < length; ++t, ++now) {
      std::array<double, 8> heard{};
      double sum = 0;
      for (std::size_t i = 0; i < 8; ++i) {
        const double out = lines[i][now % LENGTHS[i]] * keep[i];
        swallowed[i] = out + dull * (swallowed[i] - out);
        sum += heard[i] = swallowed[i];
      }
      const double in = t < sound.size() ? sound[t] : 0;
      for (std::size_t i = 0; i < 8; ++i) {
        lines[i][now % LENGTHS[i]] = static_cast<float>((i % 2 ? -in : in) + heard[i] - sum / 4);
      }
      result.left[t] = static_cast<float>((heard[0] + heard[2] - heard[4] + heard[6]) / 2);
      result.right[t] = static_cast<float>((heard[1] - heard[3] + heard[5] + heard[7]) / 2);
    }
  }
  return result;
}

namespace {

// Power of each tenth of a second, weighted like hearing: little bass, more of what is above 1500 hertz.
std::vector<double> Powers(const Stereo& sound) {
  std::vector<double> powers(sound.left.size() / Samples(0.1) + 1);
  for (const Sound* side : {&sound.left, &sound.right}) {
    Filter bass, treble;
    for (std::size_t i = 0; i < side->size(); ++i) {
      const double in = bass.High((*side)[i], 38, 0.5);
      const double heard = in + 0.58 * treble.High(in, 1500);
      powers[i / Samples(0.1)] += heard * heard / static_cast<double>(Samples(0.1));
    }
  }
  return powers;
}

double Decibels(double power) { return power > 0 ? 10 * std::log10(power) : -120; }

}  // namespace

double Gain(double decibels) { return std::pow(10, decibels / 20); }

// Counts only what is not quiet beside the rest, so that pauses change nothing.
double Loudness(const Stereo& sound) {
  const std::vector<double> powers = Powers(sound);
  const auto averageAbove = [&](double floor) {
    double sum = 0, count = 0;
    for (const double power : powers) {
      if (power > floor) sum += power, ++count;
    }
    return count > 0 ? sum / count : 0;
  };
  return Decibels(averageAbove(averageAbove(1e-7) / 10));
}

double LoudestMoment(const Stereo& sound) {
  const std::vector<double> powers = Powers(sound);
  double loudest = powers[0] / 2;
  for (std::size_t i = 1; i < powers.size(); ++i)
    loudest = std::max(loudest, (powers[i - 1] + powers[i]) / 2);
  return Decibels(loudest);
}

void Limit(Stereo& sound, double peak) {
  const double knee = 0.6 * peak, rest = peak - knee;
  for (Sound* side : {&sound.left, &sound.right}) {
    for (float& sample : *side) {
      const double size = std::abs(sample);
      if (size > knee)
        sample = static_cast<float>(std::copysign(knee + rest * std::tanh((size - knee) / rest), sample));
    }
  }
}

void WriteWav(const Stereo& sound, const std::string& file) {
  std::ofstream stream(file, std::ios::binary);
  const auto number = [&](std::uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i) stream.put(static_cast<char>(value >> 8 * i));
  };
  const auto size = static_cast<std::uint32_t>(sound.left.size() * 4);
  stream << "RIFF", number(36 + size, 4), stream << "WAVEfmt ", number(16, 4), number(1, 2), number(2, 2);
  number(44100, 4), number(44100 * 4, 4), number(4, 2), number(16, 2), stream << "data", number(size, 4);
  for (std::size_t i = 0; i < sound.left.size(); ++i) {
    for (const float sample : {sound.left[i], sound.right[i]}) {
      number(
          static_cast<std::uint32_t>(static_cast<int>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767))),
          2);
    }
  }
}

#include "instruments.h"

#include <initializer_list>

namespace {

// A hand never strikes twice with quite the same force, so no two strokes sound alike.
Noise Stroke(double instrument, double force) {
  return Noise(static_cast<std::uint32_t>(1000 * instrument + 1e6 * force));
}

// A string is a wave that runs round and round and loses its edge on the way.
struct String {
  double ring;         // seconds until it has died away
  double dullness;     // 0 to 0.5: how fast it loses its treble
  double attack;       // what the finger or pick lets through, in hertz at full force
  double place = 0.2;  // where it is plucked, from the bridge
  double release = 0.08;
};

Sound Pluck(double hertz, double seconds, double force, const String& string) {
  const double period = RATE / hertz - string.dullness;
  const auto length = static_cast<std::size_t>(period - 0.3);
  const double rest = period - static_cast<double>(length);
  const double tuning = (1 - rest) / (1 + rest);
  const double keep = std::pow(0.001, 1 / (hertz * string.ring));

  // A string pulled aside at one place, with a corner as round as the finger. No two plucks are quite alike.
  Noise noise = Stroke(hertz, force);
  Sound loop(length);
  const double finger = string.attack * (0.4 + 0.6 * force);
  double power = 0;
  for (int i = 1; i * hertz < std::min(5 * finger, 0.4 * RATE); ++i) {
    const double cut = i * hertz / finger;
    const double level = std::sin(TURN / 2 * i * string.place) / i / (1 + cut * cut) * (1 + 0.2 * noise());
    power += level * level / 2;
    for (std::size_t t = 0; t < length; ++t) {
      loop[t] += static_cast<float>(level * std::sin(TURN * i * static_cast<double>(t) / period));
    }
  }
  for (float& sample : loop) sample = static_cast<float>(0.3 * (sample / std::sqrt(power) + 0.1 * noise()));

  double before = 0, in = 0, out = 0;
  std::size_t place = 0;
  return Make(seconds + 4 * string.release, [&](double t) {
    const double now = loop[place];
    const double softened = keep * ((1 - string.dullness) * now + string.dullness * before);
    before = now;
    out = tuning * (softened - out) + in;  // a delay of less than one sample
    in = softened;
    loop[place] = static_cast<float>(out);
    place = (place + 1) % length;
    return now * force * Held(t, 0.001, seconds, string.release);
  });
}

// The wooden body below the strings answers to some pitches more than to others.
Sound Body(const Sound& strings, double hertz, double amount) {
  Filter air, top;
  Sound result = strings;
  for (float& sample : result) {
    const double in = sample;
    sample =
        static_cast<float>(in + amount * (air.Band(in, hertz, 2.5) + 0.7 * top.Band(in, hertz * 2.1, 3)));
  }
  return result;
}

// The tone of a low string, and above it the overtones by which an ear on a small speaker guesses it.
Sound Foundation(double hertz, double seconds, double force, std::initializer_list<double> levels) {
  return Make(seconds, [&, places = std::vector<Wave>(levels.size())](double t) mutable {
    double sum = 0;
    int i = 0;
    for (const double level : levels) {
      sum +=
          level * Fall(t, 0.8 / (1 + 0.35 * i)) * places[static_cast<std::size_t>(i)].Sine((i + 1) * hertz);
      ++i;
    }
    return force * Held(t, 0.006, seconds - 0.05, 0.02) * sum;
  });
}

// A struck bar sounds at several pitches, the higher ones shorter.
struct Partial {
  double ratio, level, ring;
};
Sound Bar(double hertz, double force, double ring, std::initializer_list<Partial> partials) {
  return Make(ring * 4, [&, places = std::vector<Wave>(partials.size())](double t) mutable {
    double sum = 0;
    auto wave = places.begin();
    for (const Partial& partial : partials) {
      const double pitch = hertz * partial.ratio;
      const double level = pitch < 14000 ? partial.level * (partial.ratio > 1 ? force : 1) : 0;
      sum += level * Fall(t, ring * partial.ring) * (wave++)->Sine(pitch);
    }
    return 0.4 * force * Rise(t, 0.0015) * sum;
  });
}

double Vibrato(double t, double depth) { return 1 + depth * Rise(t - 0.15, 0.3) * std::sin(TURN * 5.3 * t); }

// One player leads, and two others are a little above and below. They begin about a quarter of a wave beside him,
// and so bend his tone instead of drowning it again and again.
template <class Voice>
Sound Section(double cents, Voice voice) {
  Sound sum;
  Add(sum, voice(1, 0), 0, 0.5);
  for (const double side : {-1, 1})
    Add(sum, voice(std::pow(2, side * cents / 1200), 0.25 + side / 8), 0, 0.18);
  return sum;
}

Sound Metal(double seconds, double from, double ring, double force, int instrument) {
  Noise noise = Stroke(instrument, force);
  Filter high, higher, warm;
  return Make(seconds, [&](double t) {
    const double hiss = warm.Low(higher.High(high.High(noise(), from), from), 11000);
    return 0.6 * force * Rise(t, 0.001) * Fall(t, ring) * hiss;
  });
}

}  // namespace

Sound Guitar(double hertz, double seconds, double force) {
  return Body(Pluck(hertz, seconds, force, {2.2, 0.3, 3800, 0.23}), 110, 0.5);
}

Sound Ukulele(double hertz, double seconds, double force) {
  return Body(Pluck(hertz, seconds, force, {0.9, 0.28, 5000, 0.28}), 240, 0.6);
}

Sound MutedGuitar(double hertz, double, double force) {
  return Pluck(hertz, 0.07, force, {0.25, 0.3, 4500, 0.12, 0.03});
}

Sound PowerGuitar(double hertz, double seconds, double force) {
  Sound strings = Pluck(hertz, seconds, force, {5, 0.2, 4000, 0.15, 0.04});
  Add(strings, Pluck(hertz * 1.4983, seconds, force, {5, 0.2, 4000, 0.15, 0.04}), 0.002, 0.8);
  Add(strings, Pluck(hertz * 2, seconds, force, {5, 0.2, 4000, 0.15, 0.04}), 0.004, 0.6);
  Filter before, box, boxAgain, after;
  for (float& sample : strings) {
    const double driven = std::tanh(7 * before.High(sample, 140));
    sample = static_cast<float>(0.3 * after.High(boxAgain.Low(box.Low(driven, 3400, 0.9), 4200), 70));
  }
  return strings;
}

Sound Pizzicato(double hertz, double seconds, double force) {
  return Body(Pluck(hertz, seconds, force, {0.45, 0.45, 2200, 0.3}), 280, 0.8);
}

Sound DoubleBass(double hertz, double seconds, double force) {
  Sound bass = Body(Pluck(hertz, seconds, force, {1.8, 0.5, 900, 0.25, 0.05}), 90, 0.6);
  return With(bass, Foundation(hertz, seconds, force, {0.2, 0.14, 0.2, 0.24, 0.2, 0.16, 0.12}));
}

Sound ElectricBass(double hertz, double seconds, double force) {
  return With(Pluck(hertz, seconds, force, {3, 0.4, 2400, 0.12, 0.03}),
              Foundation(hertz, seconds, force, {0.28, 0.13, 0.17, 0.14, 0.11, 0.08}));
}

Sound Marimba(double hertz, double, double force) {
  return Bar(hertz, force, 0.28, {{1, 1, 1}, {3.93, 0.3, 0.3}, {9.5, 0.12, 0.08}});
}

Sound Vibraphone(double hertz, double seconds, double force) {
  Sound bar = Bar(hertz, force, 0.9, {{1, 1, 1}, {4, 0.22, 0.35}, {10.1, 0.06, 0.08}});
  for (std::size_t i = 0; i < bar.size(); ++i) {
    const double t = static_cast<double>(i) / RATE;
    bar[i] *= static_cast<float>((0.82 + 0.18 * std::sin(TURN * 4.6 * t)) * Held(t, 0, seconds + 0.1, 0.15));
  }
  return bar;
}

Sound Glockenspiel(double hertz, double, double force) {
  return Bar(hertz, force, 0.55, {{1, 1, 1}, {2.76, 0.3, 0.5}, {5.4, 0.18, 0.2}, {8.9, 0.06, 0.1}});
}

// A fork with a small bell on top: one wave bends the other.
Sound ElectricPiano(double hertz, double seconds, double force) {
  Wave tone, bend, bell, bellBend;
  const double ring = std::clamp(400 / hertz, 0.5, 1.6);
  return Make(seconds + 0.4, [&](double t) {
    const double body = tone.Sine(hertz, 0.16 * force * Fall(t, 0.5) * bend.Sine(hertz));
    const double top = 0.14 * force * Fall(t, 0.07) * bell.Sine(hertz * 2, 0.1 * bellBend.Sine(hertz * 7));
    return 0.4 * force * Held(t, 0.002, seconds, 0.09) * Fall(t, ring) * (body + top);
  });
}

Sound Whistle(double hertz, double seconds, double force) {
  Wave first, second, third;
  Noise noise(7);
  Filter air;
  return Make(seconds + 0.12, [&](double t) {
    const double pitch = hertz * Vibrato(t, 0.005) * (1 - 0.02 * Fall(t, 0.025));
    const double tone = first.Sine(pitch) + 0.16 * second.Sine(2 * pitch) + 0.07 * third.Sine(3 * pitch);
    const double breath = (0.05 + 0.25 * Fall(t, 0.03)) * air.Band(noise(), 1.5 * pitch, 2);
    return 0.35 * force * Held(t, 0.035, seconds - 0.02, 0.035) * (tone + breath);
  });
}

Sound Clarinet(double hertz, double seconds, double force) {
  Wave reed, body;
  Filter tube;
  return Make(seconds + 0.12, [&](double t) {
    const double pitch = hertz * Vibrato(t, 0.003);
    const double wave = 0.5 * reed.Pulse(pitch) + 0.5 * body.Sine(pitch);
    return 0.35 * force * Held(t, 0.04, seconds - 0.02, 0.03) *
           tube.Low(wave, hertz * (2.2 + 1.6 * force) + 400);
  });
}

Sound Brass(double hertz, double seconds, double force) {
  return Section(4, [&](double detune, double place) {
    Wave lips(place);
    Filter bell, bellAgain;
    return Make(seconds + 0.15, [&](double t) {
      const double pitch = hertz * detune * Vibrato(t, 0.004) * (1 - 0.025 * Fall(t, 0.03));
      const double open = 500 + hertz * force * (2 + 4 * Rise(t, 0.05) * (0.5 + 0.5 * Fall(t, 0.25)));
      return 0.5 * force * Held(t, 0.025, seconds, 0.035) *
             bellAgain.Low(bell.Low(lips.Saw(pitch), open), 6000);
    });
  });
}

Sound Strings(double hertz, double seconds, double force) {
  return Section(7, [&](double detune, double place) {
    Wave bow(place);
    Filter body;
    return Make(seconds + 0.9, [&](double t) {
      return 0.5 * force * Held(t, 0.18, seconds, 0.2) *
             body.Low(bow.Saw(hertz * detune * Vibrato(t + place, 0.003)), 1400 + hertz);
    });
  });
}

Sound Organ(double hertz, double seconds, double force) {
  Wave pipes[5];
  Noise noise(3);
  return Make(seconds + 0.06, [&](double t) {
    const double pitch = hertz * (1 + 0.002 * std::sin(TURN * 6.1 * t));
    double sum = 0.12 * Fall(t, 0.004) * noise();
    int i = 0;
    for (const Partial& pipe : {Partial{0.5, 0.5, 1}, {1, 1, 1}, {1.5, 0.35, 1}, {2, 0.6, 1}, {4, 0.2, 1}}) {
      sum += pipe.level * pipes[i++].Sine(pitch * pipe.ratio);
    }
    return 0.2 * force * Held(t, 0.004, seconds, 0.012) * sum;
  });
}

Sound SynthLead(double hertz, double seconds, double force) {
  return Section(5, [&](double detune, double place) {
    Wave wave(place);
    Filter filter;
    return Make(seconds + 0.2, [&](double t) {
      const double pitch = hertz * detune * Vibrato(t, 0.006) * (1 - 0.03 * Fall(t, 0.015));
      const double open = 1800 + hertz * (1.5 + 3 * Fall(t, 0.12));
      return 0.4 * force * Held(t, 0.006, seconds - 0.01, 0.05) *
             filter.Low(wave.Pulse(pitch, 0.36), open, 0.9);
    });
  });
}

Sound SynthBass(double hertz, double seconds, double force) {
  Wave saw, below;
  Filter filter;
  return Make(seconds + 0.05, [&](double t) {
    const double open = 180 + hertz * 2 + 1500 * force * Fall(t, 0.08);
    const double wave = filter.Low(0.5 * saw.Saw(hertz), open, 1.4) + 0.6 * below.Sine(hertz);
    return 0.6 * force * Held(t, 0.003, seconds - 0.015, 0.012) * (0.6 + 0.4 * Fall(t, 0.15)) * wave;
  });
}

Sound SynthPluck(double hertz, double seconds, double force) {
  return Section(5, [&](double detune, double place) {
    Wave wave(place);
    Filter filter;
    return Make(seconds + 0.25, [&](double t) {
      const double open = 300 + hertz + 4500 * force * Fall(t, 0.06);
      return 0.4 * force * Held(t, 0.002, seconds, 0.05) * Fall(t, 0.22) *
             filter.Low(wave.Saw(hertz * detune), open, 1.1);
    });
  });
}

// Small speakers have no bass: there, the knock of the beater is the drum.
Sound Kick(double, double, double force) {
  Wave skin, knock;
  Noise noise = Stroke(1, force);
  return Make(0.4, [&](double t) {
    const double beater = 0.7 * Fall(t, 0.02) * knock.Sine(320) + 0.2 * Fall(t, 0.003) * noise();
    return force * (Fall(t, 0.11) * skin.Sine(47 + 130 * Fall(t, 0.022)) + beater);
  });
}

Sound SoftKick(double, double, double force) {
  Wave skin, knock;
  return Make(0.35, [&](double t) {
    return force * Rise(t, 0.004) *
           (Fall(t, 0.08) * skin.Sine(52 + 45 * Fall(t, 0.03)) + 0.6 * Fall(t, 0.025) * knock.Sine(320));
  });
}

Sound Snare(double, double, double force) {
  Wave skin, second;
  Noise noise = Stroke(5, force);
  Filter wires;
  return Make(0.35, [&](double t) {
    const double drum = Fall(t, 0.05) * (skin.Sine(185 + 60 * Fall(t, 0.01)) + 0.5 * second.Sine(330));
    return force * (0.4 * drum + 0.45 * Fall(t, 0.075) * wires.High(noise(), 1700));
  });
}

Sound Brush(double, double, double force) {
  Noise noise = Stroke(9, force);
  Filter wires;
  return Make(0.3, [&](double t) {
    return 0.6 * force * Rise(t, 0.012) * Fall(t, 0.06) * wires.Band(noise(), 3200, 0.6);
  });
}

Sound Rim(double, double, double force) {
  Wave wood, shell;
  return Make(0.12, [&](double t) {
    return 0.5 * force * (Fall(t, 0.014) * wood.Sine(1720) + Fall(t, 0.02) * shell.Sine(480));
  });
}

// Nobody claps exactly together.
Sound Clap(double, double, double force) {
  Noise noise = Stroke(11, force);
  Filter hands;
  return Make(0.3, [&](double t) {
    const double several = t < 0.03 ? Fall(std::fmod(t, 0.01), 0.004) : Fall(t - 0.03, 0.06);
    return 0.8 * force * several * hands.Band(noise(), 1250, 1.2);
  });
}

Sound Snap(double, double, double force) {
  Noise noise = Stroke(13, force);
  Filter fingers;
  return Make(0.15, [&](double t) { return 0.9 * force * Fall(t, 0.018) * fingers.Band(noise(), 2300, 3); });
}

Sound Hat(double, double, double force) { return Metal(0.12, 7000, 0.022, force, 17); }
Sound OpenHat(double, double, double force) { return Metal(0.5, 6500, 0.11, force, 19); }
Sound Crash(double, double, double force) { return Metal(2.2, 3200, 0.5, force, 23); }

Sound Shaker(double, double, double force) {
  Noise noise = Stroke(29, force);
  Filter beads;
  return Make(0.13, [&](double t) {
    return 0.7 * force * Rise(t, 0.025) * Fall(t, 0.03) * beads.Band(noise(), 5600, 0.9);
  });
}

Sound Tambourine(double, double, double force) {
  Sound jingles = Bar(5200, 0.5, 0.07, {{1, 0.4, 1}, {1.31, 0.4, 1}, {1.73, 0.3, 0.8}, {2.11, 0.2, 0.7}});
  for (float& sample : jingles) sample *= static_cast<float>(force);
  return With(jingles, Metal(0.25, 6000, 0.05, force, 31));
}

Sound Conga(double hertz, double, double force) {
  Wave skin;
  Noise noise = Stroke(37, force);
  Filter hand;
  return Make(0.4, [&](double t) {
    return 0.6 * force *
           (Fall(t, 0.09) * skin.Sine(hertz * (1 + 0.25 * Fall(t, 0.015))) +
            0.3 * Fall(t, 0.006) * hand.Band(noise(), 1500));
  });
}

Sound Woodblock(double hertz, double, double force) {
  return Bar(hertz, force, 0.03, {{1, 1, 1}, {1.52, 0.5, 0.8}, {2.7, 0.2, 0.4}});
}

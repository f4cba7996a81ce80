#pragma once

#include <deque>
#include <string>
#include <vector>

#include "instruments.h"

// The hertz of "a4", "c#5", "bb3".
double PitchOf(const std::string& note);

struct Chord {
  int root = 0;
  std::vector<int> steps = {};  // above the root
};

// A player on the stage. Levels are loudness as heard, in decibels, so that a shaker at -14 is as far behind
// a whistle at 0 as it reads, whatever the two sound like.
struct Player {
  Instrument instrument;
  double level = 0;
  double pan = 0;     // -1 left to 1 right
  double room = 0.2;  // how much of the room is heard
  double echo = 0;    // repeats on the next dotted eighth
  double strum = 0;   // seconds from one string of a chord to the next
  double touch = 1;   // how hard it plays from now on
  Sound track = {};
};

// A piece of music that can be repeated without a seam: what rings on at its end is heard at its beginning.
//
// A bar has 16 steps. Rhythms are written one character a step:
//   X x o  loud, normal, soft      -  goes on      .  silence
// and are repeated until their bars are full; spaces and | only help the eye. Melodies are written
// "c5 eb5:4 f#5 .:2 | ...": a note and its length in steps, 2 when nothing is said. One that begins before
// the bar line and is held beyond it goes on in the next bar as "-:4". A rest of four steps ends a phrase.
class Song {
 public:
  Song(double tempo, int bars, double swing = 0.5, int swungSteps = 2);

  Player& Add(Player player);
  void Melody(Player& player, int bar, const std::string& notes, int transpose = 0);
  // What is played from that bar on, as "Dm7 | G7 C | ...": chords share their bar. Whoever accompanies looks
  // it up here, and so knows before a change what comes.
  void Harmony(int bar, const std::string& chords);
  // The notes of each chord lie in the octave around `middle`, so that hands move little.
  void Chords(Player& player, int bar, int bars, const std::string& rhythm, int middle = 60);
  // A rhythm that names what to play: 1 3 5 7 of the chord, 8 the octave, 0 the fifth below, and < the tone
  // right below the root to come.
  void Bass(Player& player, int bar, int bars, const std::string& rhythm, int lowest = 28);
  // One after another the notes of each chord, up through `octaves` and down again.
  void Arpeggio(Player& player, int bar, int bars, const std::string& rhythm, int middle, int octaves);
  void Beat(Player& player, int bar, int bars, const std::string& rhythm, double hertz = 0);

  Stereo Mix(const Room& room, double air = 0);  // how much treble is added, 0 to 1

 private:
  struct Hit {
    int step, length;
    char sign;
  };
  static std::vector<Hit> Hits(int bar, int bars, const std::string& rhythm);
  const Chord& ChordAt(int step) const;
  const Chord& ChordFor(const Hit& hit) const;
  double TimeOf(int step) const;
  void Play(Player& player, int step, int length, double hertz, double force, double late = 0);

  double stepSeconds_;
  int bars_;
  double swing_;
  int swungSteps_;
  Noise humans_;                // nobody plays like a clock
  std::vector<Chord> harmony_;  // at each step
  std::deque<Player> players_;
};

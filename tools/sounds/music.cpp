#include "music.h"

#include <utility>

#include "song.h"

Stereo ShowroomBossa() {
  Song song(112, 60);
  Player& guitar = song.Add({.instrument = Guitar, .level = -7, .pan = -0.35, .room = 0.2, .strum = 0.009});
  Player& bass = song.Add({.instrument = DoubleBass, .level = -7, .room = 0.05});
  Player& whistle = song.Add({.instrument = Whistle, .level = -6, .pan = 0.1, .room = 0.35});
  Player& vibraphone = song.Add({.instrument = Vibraphone, .level = -6, .pan = 0.3, .room = 0.35});
  Player& piano = song.Add({.instrument = ElectricPiano, .level = -6, .pan = 0.15, .room = 0.25});
  Player& clarinet = song.Add({.instrument = Clarinet, .level = -8, .pan = -0.2, .room = 0.35});
  Player& strings = song.Add({.instrument = Strings, .level = -14, .room = 0.5});
  Player& bells = song.Add({.instrument = Glockenspiel, .level = -15, .pan = 0.5, .room = 0.5, .echo = 0.3});
  Player& shaker = song.Add({.instrument = Shaker, .level = -14, .pan = 0.4, .room = 0.1});
  Player& rim = song.Add({.instrument = Rim, .level = -16, .pan = -0.2, .room = 0.25});
  Player& kick = song.Add({.instrument = SoftKick, .level = -12, .room = 0.05});

  const auto accompany = [&](int bar, const std::string& chords) {
    song.Chords(guitar, bar, chords, "X---..x---x-------x---x---..x-x-", 59);
    song.Bass(bass, bar, chords, "1-----5-1-----5-");
  };
  const std::string VERSE = "Fmaj7 | Em7b5 A7 | Dm7 | Cm7 F7 | Bbmaj7 | Am7 D7 | Gm7 | C7";
  const std::string LAST_VERSE = "Fmaj7 | Em7b5 A7 | Dm7 | Cm7 F7 | Bbmaj7 Bbm6 | Am7 D7 | Gm7 C7 | F6";
  const std::string SOLO = "Fmaj7 | Em7b5 A7 | Dm7 | Cm7 F7 | Bbmaj7 | Bbm6 | Am7 D7 | Gm7 C7";
  const std::string BRIDGE = "Bbm7 | Eb7 | Abmaj7 | Abmaj7 | Am7 | D7 | Gm7 | C7";

  accompany(0, VERSE);
  song.Melody(whistle, 0,
              "c5 f5 a5:4 g5 a5:4 f5 | g5:6 e5 c#5:4 e5:4 | d5 f5 a5:4 g5 a5:4 d5 | bb5:6 g5 a5:4 c5:4 | "
              "d5 f5 a5:4 bb5 a5:4 f5 | e5 g5 c6:4 f#5:4 a5:4 | bb5:6 a5 g5:4 d5:4 | e5:6 g5 c6:4 .:4");
  accompany(8, LAST_VERSE);
  song.Melody(
      whistle, 8,
      "c5 f5 a5:4 g5 a5:4 f5 | g5:6 bb5 a5:4 e5:4 | d5 f5 a5:4 g5 a5 f5 d5 | eb5 g5 bb5:4 a5:4 c5:4 | "
      "d5 f5 bb5:4 db6:4 bb5:4 | c6:6 a5 f#5:4 a5:4 | bb5 a5 g5 d5 e5:4 g5:4 | f5:10 .:6");

  song.Melody(bells, 7, ".:8 . e6 g6 bb6");
  song.Melody(bells, 15, ".:10 a5 c6 f6");

  accompany(16, BRIDGE);
  song.Chords(strings, 16, BRIDGE, "o---------------", 67);
  song.Melody(vibraphone, 16,
              "db5:6 f5 ab5:8 | g5:6 f5 eb5:8 | c5:6 eb5 g5:8 | g5:4 ab5 bb5 c6:4 eb5:4 | "
              "c5:6 e5 g5:8 | f#5:6 e5 d5:8 | bb4:6 d5 f5:8 | e5:4 g5:4 bb5:4 g5:4");

  accompany(24, SOLO);
  song.Melody(piano, 24,
              ". f5 g5 a5 c6:4 a5 g5 | bb5 a5 g5 e5 c#5 e5 g5 bb5 | "
              "a5:4 f5 e5 d5:4 .:4 | . eb5 g5 bb5 a5 f5 eb5 c5 | "
              "d5:4 f5 a5 c6:4 bb5 a5 | g5 f5 db5 f5 g5:4 bb5:4 | "
              "c6 b5 a5 e5 f#5 a5 c6 a5 | bb5 a5 g5 f5 e5:4 c5:4");

  // The afternoon: one figure that sinks from step to step, first without drums.
  const std::string AFTERNOON = "Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Em7b5 | A7 | Dm7";
  const std::string EVENING = "Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Bbm6 | Gm7 | C7";
  accompany(32, AFTERNOON);
  song.Melody(clarinet, 32,
              "a4:6 d5 f5:8 | f5:6 d5 bb4:8 | g4:6 c5 e5:8 | e5:6 c5 a4:8 | "
              "f4:6 bb4 d5:8 | d5:6 bb4 g4:8 | a4:4 c#5:4 e5:4 g5:4 | f5:6 e5 d5:8");
  accompany(40, EVENING);
  song.Chords(strings, 40, EVENING, "o-------o-------", 67);
  song.Melody(whistle, 40,
              "a5 d6 c6 a5 f5:8 | g5 f5 d5 f5 bb5:8 | g5 c6 bb5 g5 e5:8 | f5 e5 c5 e5 a5:8 | "
              "f5 bb5 a5 f5 d5:8 | f5 g5 bb5 g5 db5:8 | d5:4 g5:4 bb5:4 a5 g5 | e5:4 g5:4 c5:4 .:4");

  accompany(48, LAST_VERSE);
  song.Chords(strings, 48, LAST_VERSE, "o-------o-------", 67);
  song.Melody(
      vibraphone, 48,
      "c5 f5 a5:4 g5 a5:4 f5 | g5:6 bb5 a5:4 e5:4 | d5 f5 a5:4 g5 a5 f5 d5 | eb5 g5 bb5:4 a5:4 c5:4 | "
      "d5 f5 bb5:4 db6:4 bb5:4 | c6:6 a5 f#5:4 a5:4 | bb5 a5 g5 d5 e5:4 g5:4 | f5:10 .:6");
  song.Melody(clarinet, 48,
              "a4:8 c5:8 | bb4:8 c#5:8 | d5:8 a4:8 | bb4:8 a4:8 | d5:8 db5:8 | c5:16 | bb4:16 | a4:12 .:4");
  song.Melody(bells, 48,
              ".:16 | .:8 a5 c#6 e6:4 | .:16 | .:8 a5 c6 eb6:4 | .:16 | .:16 | .:16 | .:4 c6 f6 a6:8");

  const std::string REST = "F6 | Gm7 C7 | F6 | Gm7 C7";
  accompany(56, REST);
  song.Melody(vibraphone, 56,
              ".:4 a5 c6 d6:4 c6:4 | bb5:4 g5:4 e5:8 | .:4 a5 c6 f6:4 d6:4 | c6:4 bb5:4 g5:4 e5:4");

  song.Beat(shaker, 0, 60, "o.x.X.x.o.x.X.xo");
  for (const auto& [bar, bars] : {std::pair(0, 32), {40, 20}}) {
    song.Beat(rim, bar, bars, "x.....x.....x.......x.....x.....");
    song.Beat(kick, bar, bars, "X.....x.x.....x.");
  }
  return song.Mix({.seconds = 1.3, .brightness = 4500}, 0.5);
}

Stereo ShowroomStroll() {
  Song song(122, 60, 0.62);
  Player& ukulele = song.Add({.instrument = Ukulele, .level = -7, .pan = 0.35, .room = 0.2, .strum = 0.012});
  Player& bass = song.Add({.instrument = Pizzicato, .level = -4, .room = 0.1});
  Player& whistle = song.Add({.instrument = Whistle, .level = -7, .pan = -0.1, .room = 0.35});
  Player& clarinet = song.Add({.instrument = Clarinet, .level = -6, .pan = -0.25, .room = 0.3});
  Player& marimba = song.Add({.instrument = Marimba, .level = -5, .pan = 0.2, .room = 0.3});
  Player& bells = song.Add({.instrument = Glockenspiel, .level = -14, .pan = 0.45, .room = 0.4});
  Player& snap = song.Add({.instrument = Snap, .level = -13, .pan = -0.4, .room = 0.4});
  Player& tambourine = song.Add({.instrument = Tambourine, .level = -17, .pan = 0.5, .room = 0.2});
  Player& brush = song.Add({.instrument = Brush, .level = -15, .pan = 0.1, .room = 0.1});
  Player& kick = song.Add({.instrument = SoftKick, .level = -12, .room = 0.05});

  const auto accompany = [&](int bar, const std::string& chords) {
    song.Chords(ukulele, bar, chords, "x---X-x-..x-X-x-", 66);
    song.Bass(bass, bar, chords, "1---..0-1---0---", 33);
  };
  const std::string VERSE = "C | E7 | Am | C7 | F | Fm6 | C A7 | Dm7 G7";
  const std::string LAST_VERSE = "C | E7 | Am | C7 | F Fm6 | C A7 | Dm7 G7 | C";
  const std::string BRIDGE = "F | F#dim | C | A7 | D7 | D7 | Dm7 | G7";
  const std::string TALK = "C | Am | Dm7 | G7 | Em7 | A7 | Dm7 | G7";

  const std::string TUNE_BEGINS =
      "e5:4 g5 e5 c6:4 . g5  | g#5:4 b5 g#5 e5:8     | a5:4 c6 a5 e6:4 . c6  | bb5:4 g5 bb5 c6:8 |";
  const std::string TUNE_ENDS =
      "a5:4 c6 a5 ab5:4 f5:4 | g5 e5 c5 e5 a5 g5 e5 c#5 | d5 f5 a5 f5 b5:4 d6:4 | c6:6 g5 c6:4 .:4";
  const std::string UNDER_TUNE =
      "g4:8 e4:8 | g#4:8 b4:8 | a4:8 c5:8 | bb4:8 g4:8 | a4:8 ab4:8 | g4:8 a4:8 | f4:8 g4:8 | e4:12 .:4";

  accompany(0, VERSE);
  song.Melody(whistle, 0,
              TUNE_BEGINS +
                  "a5:4 c6 a5 f5:4 . a5 | ab5:4 c6 ab5 f5:4 d5:4 | "
                  "g5 e5 c5 e5 a5 g5 e5 c#5 | d5:4 f5:4 g5:4 b5:4");
  accompany(8, LAST_VERSE);
  song.Melody(whistle, 8, TUNE_BEGINS + TUNE_ENDS);

  accompany(16, BRIDGE);
  song.Melody(clarinet, 16,
              "a4:4 c5:4 f5:6 e5 | eb5:4 c5:4 a4:8 | g4:4 c5:4 e5:6 d5 | c#5:4 e5:4 g5:8 | "
              "f#5:4 a5 f#5 d5:4 f#5:4 | a5 f#5 e5 d5 c5:8 | f5:4 d5 f5 a5:4 f5:4 | g5 a5 b5 g5 d5:4 f5:4");

  accompany(24, TALK);
  song.Melody(marimba, 24,
              "c5 e5 g5 e5 a5 g5 e5 . | c5 e5 a5 e5 c6:4 .:4 | .:16 | .:16 | "
              "b4 e5 g5 e5 b5 g5 e5 . | c#5 e5 a5 e5 g5:4 .:4 | .:16 | .:8 g5 f5 d5 b4");
  song.Melody(clarinet, 24,
              ".:16 | .:16 | f4 a4 d5 a4 f5 d5 a4 . | g4 b4 d5 f5 g5:4 .:4 | "
              ".:16 | .:16 | a4 d5 f5 d5 a5 f5 d5 . | b4 d5 g5:4 .:8");

  // Somebody sneaks around the cars, and is found out.
  accompany(32, "Am | Am | Dm | Am | Dm | Am | B7 | E7");
  song.Melody(clarinet, 32,
              "a4 . c5 . e5 . c5 . | a4 b4 c5 d5 e5:4 .:4 | d5 . f5 . a5 . f5 . | e5 d5 c5 b4 a4:4 .:4 | "
              "f5 . d5 . a4 . d5 . | e5 . c5 . a4 . c5 . | d#5 f#5 a5 f#5 b5:4 a5:4 | g#5:4 e5 d5 b4:4 .:4");
  accompany(40, "Am | Am | Dm | Am | F | C | Em7 | A7");
  song.Melody(marimba, 40,
              "a5 e5 c5 e5 a5 e5 c5 e5 | a5 b5 c6 b5 a5:4 e5:4 | d6 a5 f5 a5 d6 a5 f5 a5 | "
              "c6 b5 a5 g5 e5:4 .:4 | a5 c6 a5 f5 c5:4 f5:4 | g5 c6 g5 e5 c5:4 e5:4 | "
              "e5 g5 b5 d6 b5:4 g5:4 | a5 c#6 e6 g6 e6:4 c#6:4");

  // The last verse is a step higher, and four bars lead back down.
  accompany(48, "D | F#7 | Bm | D7 | G Gm6 | D B7 | Em7 A7 | D");
  song.Melody(whistle, 48, TUNE_BEGINS + TUNE_ENDS, 2);
  song.Melody(clarinet, 48, UNDER_TUNE, 2);
  song.Melody(bells, 48,
              ".:16 | .:8 b5 g#5 e6:4 | .:16 | .:8 c6 g5 bb5:4 | .:16 | .:16 | .:16 | .:8 e6 g6 c7:4", 2);
  accompany(56, "Dm7 | G7 | C Am7 | Dm7 G7");
  song.Melody(marimba, 56,
              "f5 d5 . d5 f5 a5 f5 . | g5 f5 d5 b4 d5:4 .:4 | g5 e5 . e5 c5 e5 a5 . | f5 d5 . f5 g5:4 .:4");

  song.Beat(snap, 0, 60, "....X.......X...");
  for (const auto& [bar, bars] : {std::pair(16, 16), {40, 16}})
    song.Beat(tambourine, bar, bars, "..x.X.x...x.X.x.");
  for (const auto& [bar, bars] : {std::pair(0, 32), {40, 20}}) {
    song.Beat(brush, bar, bars, "x...X.x.x...X.x.");
    song.Beat(kick, bar, bars, "X.......X.....o.");
  }
  return song.Mix({.seconds = 1.1, .brightness = 5000}, 0.4);
}

Stereo SalesFever() {
  Song song(138, 40);
  Player& brass = song.Add({.instrument = Brass, .level = -7, .pan = -0.2, .room = 0.25});
  Player& lead = song.Add({.instrument = SynthLead, .level = -7, .pan = 0.1, .room = 0.2, .echo = 0.25});
  Player& piano = song.Add({.instrument = ElectricPiano, .level = -10, .pan = 0.3, .room = 0.15});
  Player& strings = song.Add({.instrument = Strings, .level = -12, .pan = 0.1, .room = 0.4});
  Player& guitar =
      song.Add({.instrument = MutedGuitar, .level = -12, .pan = -0.5, .room = 0.1, .strum = 0.004});
  Player& sparkle = song.Add({.instrument = SynthPluck, .level = -12, .pan = 0.5, .room = 0.3, .echo = 0.35});
  Player& bass = song.Add({.instrument = SynthBass, .level = -4});
  Player& kick = song.Add({.instrument = Kick, .level = -4});
  Player& clap = song.Add({.instrument = Clap, .level = -8, .pan = 0.1, .room = 0.25});
  Player& hat = song.Add({.instrument = OpenHat, .level = -11, .pan = 0.25});
  Player& ticks = song.Add({.instrument = Hat, .level = -15, .pan = -0.25});
  Player& crash = song.Add({.instrument = Crash, .level = -14, .pan = -0.1, .room = 0.2});
  Player& snare = song.Add({.instrument = Snare, .level = -9, .room = 0.15});
  Player& conga = song.Add({.instrument = Conga, .level = -14, .pan = 0.45, .room = 0.15});

  const auto accompany = [&](int bar, const std::string& chords) {
    song.Bass(bass, bar, chords, "1.8.1.8.1.8.1.87", 33);
    song.Chords(piano, bar, chords, "..X...X...X..x..", 64);
    song.Chords(guitar, bar, chords, "x.xxX.xxx.xxX.xx", 69);
  };
  const std::string HOOK = "Fmaj7 | G | Em7 | Am7 | Fmaj7 | G | C | C7";
  const std::string HIGHER = "Gmaj7 | A | F#m7 | Bm7 | Gmaj7 | A | D | D7";
  const std::string BREATH = "Dm7 | G7 | Cmaj7 | Am7 | Dm7 | E7 | Am | G";
  const std::string TUNE =
      "a5 a5 . a5 g5 a5 c6:4 | b5 b5 . b5 a5 b5 d6:4 | g5 g5 . g5 b5:4 e6:4 | c6:4 b5 a5 e5:8 | "
      "a5 a5 . a5 g5 a5 c6:4 | b5 b5 . d6 c6 b5 g5:4 | c6:4 e6:4 d6 c6 g5:4 | e6:4 c6 bb5 g5:4 .:4";
  const std::string ANSWERS =  // the brass speaks where the tune breathes
      ".:12 c5 . | .:12 d5 . | .:16 | .:8 . e5 g5 a5 | "
      ".:12 c5 . | .:12 d5 . | .:16 | .:10 e5 g5 bb5";

  accompany(0, HOOK);
  song.Melody(lead, 0, TUNE);
  song.Melody(brass, 0, ANSWERS);
  accompany(8, HOOK);
  song.Melody(lead, 8, TUNE);
  song.Melody(brass, 8, TUNE, -12);
  song.Chords(strings, 8, HOOK, "x---------------", 72);

  accompany(16, BREATH);
  song.Melody(brass, 16,
              "f5:6 e5:6 d5:4 | g5:6 f5:6 d5:4 | e5:6 g5:6 b5:4 | a5:12 .:4 | "
              "a5:6 f5:6 a5:4 | g#5:6 b5:6 d6:4 | c6:6 b5:6 a5:4 | b5:4 d6:4 g5:4 b5:4");
  song.Chords(strings, 16, BREATH, "x---------------", 72);
  song.Arpeggio(sparkle, 16, BREATH, "x.xxx.xxx.xxx.xx", 72, 2);

  accompany(24, HIGHER);
  song.Melody(lead, 24, TUNE, 2);
  song.Melody(brass, 24, ANSWERS, 2);
  song.Arpeggio(sparkle, 24, HIGHER, "x.x.x.x.", 74, 2);
  accompany(32, HOOK);
  song.Melody(lead, 32, TUNE);
  song.Melody(brass, 32, TUNE, -12);
  song.Chords(strings, 32, HOOK, "x---------------", 72);

  song.Beat(kick, 0, 40, "X...X...X...X...");
  song.Beat(clap, 0, 40, "....X.......X...");
  song.Beat(hat, 0, 40, "..x...x...x...x.");
  song.Beat(ticks, 0, 40, "x.ooo.oox.ooo.oo");
  song.Beat(conga, 8, 32, "x..x..x...x.....", 330);
  song.Beat(conga, 8, 32, "......o...oo..x.", 247);
  for (const int bar : {0, 8, 16, 24, 32}) {
    song.Beat(crash, bar, 1, "X...............");
    song.Beat(snare, bar + 7, 1, "........x.x.xxXX");
  }
  return song.Mix({.seconds = 1.0, .brightness = 6000});
}

Stereo RacingGarage() {
  Song song(102, 36, 0.57, 1);
  Player& bass = song.Add({.instrument = ElectricBass, .level = -4});
  Player& organ = song.Add({.instrument = Organ, .level = -10, .pan = 0.35, .room = 0.2});
  Player& guitar =
      song.Add({.instrument = MutedGuitar, .level = -11, .pan = -0.45, .room = 0.15, .strum = 0.004});
  Player& piano =
      song.Add({.instrument = ElectricPiano, .level = -6, .pan = -0.1, .room = 0.25, .echo = 0.2});
  Player& clarinet = song.Add({.instrument = Clarinet, .level = -7, .pan = 0.15, .room = 0.3, .echo = 0.2});
  Player& brass = song.Add({.instrument = Brass, .level = -9, .pan = 0.1, .room = 0.25});
  Player& kick = song.Add({.instrument = Kick, .level = -5});
  Player& snare = song.Add({.instrument = Snare, .level = -10, .room = 0.2});
  Player& hat = song.Add({.instrument = Hat, .level = -17, .pan = 0.25});
  Player& open = song.Add({.instrument = OpenHat, .level = -20, .pan = 0.25});
  Player& wrench = song.Add({.instrument = Woodblock, .level = -18, .pan = -0.5, .room = 0.4});

  const std::string VAMP = "Em7 | A9 | Em7 | A9 | Em7 | A9 | Em7 | A9";
  const std::string LIFT = "Cmaj7 | D | Em7 | Em7 | Cmaj7 | D | Bm7 | B7";
  const std::string RIFF = "e2:3 e2:1 . g2:1 a2:1 . b2 d3 b2 | a2:3 a2:1 . c#3:1 e3:1 . g3 e3 c#3 |";
  const auto groove = [&](int bar, int bars) {
    for (int i = 0; i < bars; i += 2) song.Melody(bass, bar + i, RIFF);
  };
  const auto comp = [&](int bar, const std::string& chords) {
    song.Chords(organ, bar, chords, "....X-.x......X-...x..X-......x-", 62);
    song.Chords(guitar, bar, chords, "..xxX.x...xxX.xo", 67);
  };

  groove(0, 4);
  comp(0, "Em7 | A9 | Em7 | A9");
  groove(4, 8);
  comp(4, VAMP);
  song.Melody(piano, 4,
              ". b4 d5 e5 g5:3 e5:1 . d5 | e5:6 c#5 b4:4 .:4 | . b4 d5 e5 a5:3 g5:1 e5 d5 | e5:10 .:6 | "
              ". b4 d5 e5 g5:3 e5:1 . d5 | e5:6 g5 a5:4 .:4 | b5:3 a5:1 g5 e5 d5:3 b4:1 d5 b4 | a4:10 .:6");
  song.Bass(bass, 12, LIFT, "1--1..5-8-.7..5-");
  comp(12, LIFT);
  song.Melody(brass, 12,
              "g5:6 e5 b4:8 | a5:6 f#5 d5:8 | b5:6 g5 e5:4 g5:4 | b5:4 a5 g5 e5:4 .:4 | "
              "g5:6 e5 b4:8 | a5:6 f#5 d5:8 | f#5:6 d5 b4:4 d5:4 | d#5:4 f#5:4 a5:4 .:4");
  groove(20, 8);
  comp(20, VAMP);
  song.Melody(clarinet, 20,
              "e5:3 d5:1 b4 d5 e5:4 .:4 | . g5 e5 c#5 e5:4 .:4 | "
              "e5:3 d5:1 b4 d5 g5:4 e5:4 | c#5:4 e5:4 a4:4 .:4 | "
              "b5:3 a5:1 g5 a5 b5:4 .:4 | . a5 g5 e5 c#5:4 .:4 | "
              "g5:3 e5:1 d5 b4 d5:4 e5:4 | e5:8 .:8");
  song.Bass(bass, 28, LIFT, "1--1..5-8-.7..5-");
  comp(28, LIFT);
  song.Melody(brass, 28,
              "g5:6 e5 b4:8 | a5:6 f#5 d5:8 | b5:6 g5 e5:4 g5:4 | b5:4 a5 g5 e5:4 .:4 | "
              "g5:6 e5 b4:8 | a5:6 f#5 d5:8 | f#5:6 d5 b4:4 d5:4 | d#5:4 f#5:4 b5:4 .:4");
  song.Melody(piano, 28,
              ".:16 | .:8 . f#5 a5 d6 | .:16 | .:8 . b5 d6 e6 | "
              ".:16 | .:8 . f#5 a5 d6 | .:16 | .:16");

  song.Beat(kick, 0, 36, "X..x......X..x..X.....x...X.....");
  song.Beat(snare, 0, 36, "....X..o.o..X..o....X..o.o..X.oo");
  song.Beat(hat, 0, 36, "x.o.x.ooxoo.x.o.");
  song.Beat(open, 0, 36, "..............x.");
  song.Beat(wrench, 4, 32, "......x..x....................x.", 1300);
  return song.Mix({.seconds = 0.9, .brightness = 4500}, 0.4);
}

Stereo Race() {
  Song song(164, 40);
  Player& lead = song.Add({.instrument = SynthLead, .level = -6, .pan = 0.05, .room = 0.2, .echo = 0.3});
  Player& brass = song.Add({.instrument = Brass, .level = -8, .pan = 0.25, .room = 0.25});
  Player& guitar = song.Add({.instrument = PowerGuitar, .level = -7, .pan = -0.4, .room = 0.1});
  Player& second = song.Add({.instrument = PowerGuitar, .level = -7, .pan = 0.45, .room = 0.1});
  Player& strings = song.Add({.instrument = Strings, .level = -13, .room = 0.4});
  Player& sparkle = song.Add({.instrument = SynthPluck, .level = -11, .pan = 0.4, .room = 0.25});
  Player& bass = song.Add({.instrument = SynthBass, .level = -4});
  Player& kick = song.Add({.instrument = Kick, .level = -4});
  Player& snare = song.Add({.instrument = Snare, .level = -6, .room = 0.15});
  Player& hat = song.Add({.instrument = Hat, .level = -13, .pan = 0.25});
  Player& crash = song.Add({.instrument = Crash, .level = -13, .pan = -0.2, .room = 0.2});

  const std::string CHARGE = "Dm | Bb | F | C | Dm | Bb | C | A";
  const std::string CHASE = "Gm | C | F | Bb | Gm | Em7b5 | A | A7";
  const std::string FINISH = "Bb | C | Dm | F | Bb | C | D | D";
  const auto drive = [&](int bar, const std::string& chords) {
    song.Bass(bass, bar, chords, "1.11.11.1.11.185", 33);
  };
  const auto riff = [&](int bar, const std::string& chords) {
    song.Bass(guitar, bar, chords, "1--1--1-1--1--1-", 38);
    song.Bass(second, bar, chords, "1--1--1-1--1--1-", 38);
  };

  drive(0, CHARGE);
  riff(0, CHARGE);
  song.Arpeggio(sparkle, 0, CHARGE, "x", 74, 2);

  const std::string TUNE =
      "d5:6 f5 a5:8 | bb5:6 a5 f5:8 | a5:6 g5 f5:4 c5:4 | e5:4 g5:4 c6:8 | "
      "d5:6 f5 a5:8 | bb5:6 c6 d6:8 | c6:4 bb5:4 g5:4 e5:4 | ";
  for (const int bar : {8, 24}) {
    drive(bar, CHARGE);
    riff(bar, CHARGE);
    song.Melody(lead, bar, TUNE + "c#5:4 e5:4 a5:8");
    song.Chords(strings, bar, CHARGE, "x---------------", 69);
  }
  song.Melody(brass, 24, TUNE + "c#5:4 e5:4 a5:8", -12);

  drive(16, CHASE);
  song.Arpeggio(sparkle, 16, CHASE, "x", 74, 2);
  song.Melody(brass, 16,
              "bb4:4 d5:4 g5:8 | e5:4 g5:4 c5:8 | a4:4 c5:4 f5:8 | d5:4 f5:4 bb4:8 | "
              "bb4:4 d5:4 g5:4 bb5:4 | bb5:4 g5:4 e5:8 | a5:4 g5:4 e5:4 c#5:4 | e5:4 g5:4 a5:8");

  drive(32, FINISH);
  riff(32, FINISH);
  song.Melody(lead, 32,
              "d6:6 c6 bb5:4 f5:4 | e5:4 g5:4 c6:8 | d6:6 c6 a5:4 f5:4 | a5:4 c6:4 f6:8 | "
              "d6:6 c6 bb5:4 d6:4 | e6:6 d6 c6:4 g5:4 | f#5:4 a5:4 d6:8 | d6:8 .:8");
  song.Melody(brass, 32,
              "bb4:8 d5:8 | c5:8 e5:8 | d5:8 f5:8 | c5:8 a4:8 | "
              "bb4:8 d5:8 | c5:8 e5:8 | d5:8 f#5:8 | a5:8 .:8");
  song.Chords(strings, 32, FINISH, "x---------------", 69);

  song.Beat(kick, 0, 40, "X.....x...X.....X.....x...X..x..");
  song.Beat(snare, 0, 40, "....X.......X..o....X..o....X...");
  song.Beat(hat, 0, 40, "x.x.x.x.");
  for (int bar = 0; bar < 40; bar += 8) {
    song.Beat(crash, bar, 1, "X...............");
    song.Beat(snare, bar + 7, 1, ".......xx.x.xxXX");
  }
  return song.Mix({.seconds = 0.9, .brightness = 5500});
}

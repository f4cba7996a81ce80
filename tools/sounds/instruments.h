#pragma once

#include "sound.h"

// The orchestra. Each instrument plays one note of a pitch, held for some seconds, with a force of 0 to 1;
// the sound may ring on after that.
using Instrument = Sound (*)(double hertz, double seconds, double force);

// Plucked strings
Sound Guitar(double hertz, double seconds, double force);  // with nylon strings
Sound Ukulele(double hertz, double seconds, double force);
Sound MutedGuitar(double hertz, double seconds, double force);
Sound PowerGuitar(double hertz, double seconds, double force);  // distorted, adds the fifth and the octave
Sound Pizzicato(double hertz, double seconds, double force);
Sound DoubleBass(double hertz, double seconds, double force);
Sound ElectricBass(double hertz, double seconds, double force);

// Struck bars and bells
Sound Marimba(double hertz, double seconds, double force);
Sound Vibraphone(double hertz, double seconds, double force);
Sound Glockenspiel(double hertz, double seconds, double force);
Sound ElectricPiano(double hertz, double seconds, double force);

// Winds, bows and wires
Sound Whistle(double hertz, double seconds, double force);
Sound Clarinet(double hertz, double seconds, double force);
Sound Brass(double hertz, double seconds, double force);
Sound Strings(double hertz, double seconds, double force);
Sound Organ(double hertz, double seconds, double force);
Sound SynthLead(double hertz, double seconds, double force);
Sound SynthBass(double hertz, double seconds, double force);
Sound SynthPluck(double hertz, double seconds, double force);

// Drums have a pitch of their own and ignore the other one.
Sound Kick(double hertz, double seconds, double force);
Sound SoftKick(double hertz, double seconds, double force);
Sound Snare(double hertz, double seconds, double force);
Sound Brush(double hertz, double seconds, double force);
Sound Rim(double hertz, double seconds, double force);
Sound Clap(double hertz, double seconds, double force);
Sound Snap(double hertz, double seconds, double force);  // of two fingers
Sound Hat(double hertz, double seconds, double force);
Sound OpenHat(double hertz, double seconds, double force);
Sound Shaker(double hertz, double seconds, double force);
Sound Tambourine(double hertz, double seconds, double force);
Sound Crash(double hertz, double seconds, double force);
Sound Conga(double hertz, double seconds, double force);  // this one has the pitch that it is asked for
Sound Woodblock(double hertz, double seconds, double force);

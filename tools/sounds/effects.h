#pragma once

#include "sound.h"

struct Effect {
  const char* path;
  Sound (*make)();
  double loudness;     // decibels against the other effects
  double room = 0.15;  // how much of the room is heard
  bool loop = false;
};

const std::vector<Effect>& Effects();

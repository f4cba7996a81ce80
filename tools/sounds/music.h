#pragma once

#include "sound.h"

// The five tunes of the game, each made to be heard for an hour. They end where they begin.
Stereo ShowroomBossa();   // a sunny morning, no hurry: nylon guitar, whistle, vibraphone
Stereo ShowroomStroll();  // hands in the pockets: ukulele, clarinet and whistle, swung
Stereo SalesFever();      // everybody wants a car at once: disco with brass
Stereo RacingGarage();    // oil on the floor, coffee on the bonnet: a lazy funk
Stereo Race();            // flat out

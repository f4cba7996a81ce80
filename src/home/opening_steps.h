#pragma once

#include "framework/action_queue.h"
#include "framework/names.h"

// What comes one after another when the home screen opens, until the player can play. Each step goes on with the
// queue when its window is closed, or at once when it has nothing to show.
namespace Tamber::OpeningSteps {

using Complete = ActionQueue::Complete;

void InitShare(Complete complete);

void TellWhatWasLost(Complete complete);  // when the saved game was found damaged

void TellOpeningStory(Complete complete);
void LearnToSell(Complete complete);

void OfferOfflineEarning(Complete complete);
void WelcomeBack(Complete complete);
void OfferRocketLaunchReward(Complete complete);

// Both calendars come up only while something of theirs can still be taken today.
void OfferActivitySignIn(Complete complete);
void OfferSignIn(Complete complete);

// What is offered once a day comes also to whoever never closes the game: a festival's calendar, be there something
// to take or not and even over a fever, then what a rocket has brought home, and the other calendar.
std::vector<ActionQueue::Action> ForNewDay();

void CheckNetwork(Complete complete);
void LetTipsAndGuestsCome(Complete complete);
void LetUserOperate(Complete complete);

// New players and returning ones are counted apart.
void LogMilestone(const char* newUserToken, const char* oldUserToken);

}  // namespace Tamber::OpeningSteps

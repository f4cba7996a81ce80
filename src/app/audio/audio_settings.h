#pragma once

namespace Tamber::inline Manager {

// The player's choices about sound. The user service keeps them; without it all is on and stays so.
class AudioSettings {
 public:
  virtual ~AudioSettings() = default;
  virtual bool GetAudioBgmState() const { return true; }
  virtual bool GetAudioEffectState() const { return true; }
  virtual int GetAudioBgmIndex() const { return 1; }

  // The next choice, and what it is now.
  virtual bool SwitchAudioBgmState() { return true; }
  virtual bool SwitchAudioEffectState() { return true; }
  virtual int SwitchAudioBgmIndex() { return 1; }
};

}  // namespace Tamber::inline Manager

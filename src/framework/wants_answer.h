#pragma once

namespace Quillon {

// A window that only its own buttons close: the back key does nothing on it, whatever it is called.
class WantsAnswer {
 protected:
  virtual ~WantsAnswer() = default;
};

}  // namespace Quillon

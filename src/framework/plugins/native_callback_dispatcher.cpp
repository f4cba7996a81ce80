/*
 * Routes a native message to the callback set for its type. The message is split at SPLIT: the
 * first field names the type, the rest become the arguments. Callbacks are stored under the type's
 * name, so a renamed enumeration member no longer matches what the native side sends.
 */
#include "framework/plugins/native_callback_dispatcher.h"

#include "engine/platform/log.h"
#include "engine/types/string_util.h"

namespace Quillon {

void NativeCallbackDispatcher::SetCallback(NativeCallbackType type, Action callback) {
  const std::string name = NameOf(type);
  // Each type has one callback; the log tells that an earlier one was replaced.
  if (nativeCallbackPool.erase(name) > 0) LogInfo("native callback type {0} remove...", name);
  nativeCallbackPool[name] = std::move(callback);
}

void NativeCallbackDispatcher::OnNativeCallback(const std::string& callbackMessage) {
  LogInfo("native callback message: {0}", callbackMessage);
  if (callbackMessage.empty()) return;
  std::vector<std::string> fields;
  for (std::string_view field : Split(callbackMessage, SPLIT)) fields.emplace_back(field);
  const auto found = nativeCallbackPool.find(fields.front());
  if (found == nativeCallbackPool.end()) {
    LogWarning("unknown native callback type: {0}", fields.front());
    return;
  }
  // The callback gets its arguments without the type, so they start at index 0.
  fields.erase(fields.begin());
  const Action action = found->second;  // which may set another one for its type
  action(fields);
}

}  // namespace Quillon

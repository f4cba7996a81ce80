#include "engine/platform/clipboard.h"

#include <SDL.h>

#include "engine/platform/log.h"

namespace engine {

namespace {

std::string ownText;

bool HasSystemClipboard() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

void CopyToClipboard(const std::string& text) {
  ownText = text;
  if (HasSystemClipboard() && SDL_SetClipboardText(text.c_str()) != 0) {
    LogError("the clipboard takes nothing: {0}", SDL_GetError());
  }
}

std::string ReadClipboard() {
  if (!HasSystemClipboard()) return ownText;
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

}  // namespace engine

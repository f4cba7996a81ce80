#include "kit/tabs.h"

#include "kit/window_tag_button.h"

namespace Tamber {

void Tabs::OnCreate() {
  for (int i = 0; const auto& tab : GetObject().Children()) {
    tab->Get<WindowTagButton>()->btn->onClick.AddListener(this, [this, i] { Open(i); });
    ++i;
  }
  Refresh();
}

void Tabs::Open(int index) {
  if (index == open) return;
  open = index;
  Refresh();
  onValueChanged.Invoke(index);
}

void Tabs::Refresh() {
  for (int i = 0; const auto& tab : GetObject().Children()) {
    tab->Get<WindowTagButton>()->SetSelectView(i++ == open);
  }
  for (int i = 0; const Ref<Object>& page : pages) page->SetActive(i++ == open);
}

}  // namespace Tamber

#include "kit/tabs.h"

#include "engine/ui/button.h"

namespace Tamber {

void Tabs::OnCreate() {
  for (int i = 0; const auto& tab : GetObject().Children()) {
    if (auto* button = tab->Get<Button>()) button->onClick.AddListener(this, [this, i] { Open(i); });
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
    tab->FindPath("on")->SetActive(i == open);
    tab->FindPath("off")->SetActive(i != open);
    ++i;
  }
  for (int i = 0; const Ref<Object>& page : pages) page->SetActive(i++ == open);
}

}  // namespace Tamber

#include "core/lists/DynamicScrollView.h"

std::vector<Node*> ScrollView::items() const {
    std::vector<Node*> all;
    for (auto& c : node().children())
        if (c->name[0] != '~') all.push_back(c.get()); // names with ~ are the list's own marks, such as arrows
    return all;
}

Node* ScrollView::getChild(int index) const {
    auto all = items();
    return index >= 0 && index < int(all.size()) ? all[size_t(index)] : nullptr;
}

void ScrollView::removeItemAtFirst() {
    if (Node* first = getChild(0)) first->destroyNow();
}

void ScrollView::removeItemAtLast() {
    if (Node* last = getChild(Length() - 1)) last->destroyNow();
}

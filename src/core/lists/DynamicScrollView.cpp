#include "core/lists/DynamicScrollView.h"
#include <algorithm>
#include <map>

std::vector<size_t> keepPlaces(const std::vector<size_t>& before, const std::vector<size_t>& now) {
    std::multimap<size_t, size_t> told; // equal keys stay in their order
    for (size_t i = 0; i < now.size(); ++i)
        told.emplace(now[i], i);
    std::vector<size_t> order;
    for (size_t key : before)
        if (auto same = told.lower_bound(key); key && same != told.end() && same->first == key) {
            order.push_back(same->second);
            told.erase(same);
        }
    std::vector<size_t> fresh;
    for (auto& [key, i] : told)
        fresh.push_back(i);
    std::ranges::sort(fresh);
    for (size_t i : fresh)
        order.insert(order.begin() + std::ptrdiff_t(std::min(i, order.size())), i);
    return order;
}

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

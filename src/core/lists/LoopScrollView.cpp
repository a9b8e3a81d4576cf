#include "core/lists/LoopScrollView.h"
#include "engine/Process.h"
#include <algorithm>

std::vector<size_t> LoopScroll::shownKeys() const {
    std::vector<size_t> all;
    for (int i = 0; i < cells.all; ++i)
        all.push_back(keyOf(order_.empty() ? size_t(i) : order_[size_t(i)]));
    return all;
}

void LoopScroll::start(size_t count, std::vector<size_t> order) {
    order_ = std::move(order);
    lying = arrangeDirection < Up_to_Down;
    cells = {};
    cells.all = int(count);
    ++filled;
    std::erase_if(itemsList, [](auto& item) { return !item; });
    provide(std::min(count, size_t(16))); // enough for the layout to measure them
    for (int i = 0; i < int(itemsList.size()); ++i)
        assign(i);
    node().touch();
}

void LoopScroll::provide(size_t rows) {
    while (itemsList.size() < rows)
        itemsList.emplace_back(&create());
}

size_t LoopScroll::recordAt(int place) const {
    const size_t i = size_t(turned(place));
    return order_.empty() ? i : order_[i];
}

int LoopScroll::placeOf(int index) const {
    if (order_.empty()) return turned(index);
    return turned(int(std::ranges::find(order_, size_t(index)) - order_.begin()));
}

void LoopScroll::assign(int place) {
    auto& item = itemsList[size_t(place) % itemsList.size()];
    if (!item) item = &create();
    item->number = place + 1;
    item->setActive(place < cells.all);
    if (place < cells.all) show(*item, recordAt(place));
    item->touch();
}

void LoopScroll::Validate() {
    if (!cells.all || !isActive()) return;
    process().arrange();
    if (cells.step <= 0) return;
    int lines = int((lying ? node().size.x : node().size.y) / cells.step) + 3,
        first = std::max(0, int(offset / cells.step) - 1) * cells.each;
    size_t needed = size_t(std::min(cells.all, lines * cells.each));
    if (itemsList.size() < needed) provide(needed);
    int last = std::min(cells.all, first + int(needed));
    for (int place = last - int(needed); place < last; ++place)
        if (auto& item = itemsList[size_t(place) % itemsList.size()]; !item || item->number != place + 1) assign(place);
}

void LoopScroll::onUpdate() {
    List::onUpdate();
    Validate();
}

void LoopScroll::Reposition() {
    moveTo(arrangeDirection % 2 ? room() : 0);
    Validate();
}

Node* LoopScroll::item(int index) const {
    if (index < 0 || index >= cells.all || itemsList.empty()) return nullptr;
    int place = placeOf(index);
    Node* found = itemsList[size_t(place) % itemsList.size()].get();
    return found && found->number == place + 1 ? found : nullptr;
}

void LoopScroll::reveal(int index) {
    Validate();
    if (cells.step <= 0 || index < 0 || index >= cells.all) return;
    constexpr float around = 16; // the list's edge
    Scroll::reveal(cells.step * float(placeOf(index) / cells.each), (lying ? cells.row.x : cells.row.y) + around);
    Validate();
}

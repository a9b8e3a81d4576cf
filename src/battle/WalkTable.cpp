#include "battle/WalkTable.h"
#include <algorithm>

static constexpr size_t sizes[] = {3, 7, 17, 37, 89, 197, 431, 919, 1931, 4049, 8419, 17519, 36353, 75431, 156437};

// Only if the size is a prime does the search for a free slot come to all of them.
static size_t primeFrom(size_t odd) {
    for (size_t by = 3; by * by <= odd; by += 2)
        if (odd % by == 0) return primeFrom(odd + 2);
    return odd;
}

size_t WalkOrder::slotOf(uint32_t key, bool marks) { // the slot with this key, or a free one for it
    size_t all = slots_.size(), at = key % all, step = 1 + (101 * key) % uint32_t(all - 1);
    while (slots_[at].key != free && slots_[at].key != int64_t(key)) {
        if (marks && !std::exchange(slots_[at].marked, true)) ++marked_;
        at = (at + step) % all;
    }
    return at;
}

void WalkOrder::rebuild(size_t size) {
    auto old = std::exchange(slots_, std::vector<Slot>(size));
    marked_ = 0;
    for (auto& slot : old) {
        if (slot.key != free) {
            Slot& to = slots_[slotOf(uint32_t(slot.key), true)];
            to.key = slot.key;
            to.place = slot.place;
        }
    }
}

bool WalkOrder::add(int key, size_t place) {
    if (find(key) != none) return false;
    if (count_ >= limit()) {
        auto next = std::ranges::upper_bound(sizes, slots_.size());
        rebuild(next == std::end(sizes) ? primeFrom(slots_.size() * 2 + 1) : *next);
    } else if (count_ > 100 && marked_ > limit()) {
        rebuild(slots_.size());
    }
    Slot& to = slots_[slotOf(uint32_t(key), true)];
    to.key = uint32_t(key);
    to.place = place;
    ++count_;
    return true;
}

size_t WalkOrder::find(int key) const {
    const Slot& at = slots_[const_cast<WalkOrder*>(this)->slotOf(uint32_t(key), false)];
    return at.key == free ? none : at.place;
}

std::vector<size_t> WalkOrder::walk() const {
    std::vector<size_t> out;
    for (auto slot = slots_.rbegin(); slot != slots_.rend(); ++slot)
        if (slot->key != free) out.push_back(slot->place);
    return out;
}

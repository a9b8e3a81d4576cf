// What the player has chosen in a list, by id: it outlives refills and rows that are used again.
//
//   Choice<int> chosen;                                   // one; Choice<int> food{5}: up to five
//   list->fill(heroes), chosen.among(ids), chosen.mark(*list); // when one that was chosen has gone, the first one is
//   chosen.tap(id), chosen.mark(*list);                   // in the row: int id() const; void select(bool on);
//
// The rows of a LoopScrollView ask has(id) as they are shown; refresh() it after a tap.
#pragma once
#include <algorithm>
#include <vector>

template <class Id> class Choice {
public:
    explicit Choice(size_t most = 1) : most_(most) {}
    const std::vector<Id>& all() const { return ids_; } // in the order of the taps
    const Id* one() const { return ids_.empty() ? nullptr : &ids_.front(); }
    bool has(const Id& id) const { return std::ranges::find(ids_, id) != ids_.end(); }
    void clear() { ids_.clear(); }
    void choose(Id id) { ids_ = {std::move(id)}; }

    // Of several, a second tap takes it back. False: there are as many as there can be.
    bool tap(const Id& id) {
        if (most_ == 1) {
            choose(id);
            return true;
        }
        if (std::erase(ids_, id)) return true;
        if (ids_.size() == most_) return false;
        ids_.push_back(id);
        return true;
    }
    // The list has these now. Of several nobody chooses in place of the player.
    template <class Ids> void among(const Ids& there) {
        std::erase_if(ids_, [&](auto& id) { return std::ranges::find(there, id) == std::ranges::end(there); });
        if (most_ == 1 && ids_.empty() && !std::ranges::empty(there)) choose(*std::ranges::begin(there));
    }
    template <class List> void mark(const List& list) const {
        for (auto* row : list.rows())
            row->select(has(row->id()));
    }

private:
    size_t most_;
    std::vector<Id> ids_;
};

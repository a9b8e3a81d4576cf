// What the player has chosen in a list, remembered by id: it survives when the list is filled again and its rows are
// reused.
//
//   Choice<int> chosen;                                   // one at a time; Choice<int> food{5}: up to five
//   list->fill(heroes), chosen.among(ids), chosen.mark(*list); // if the chosen one has gone, the first takes its place
//   chosen.tap(id), chosen.mark(*list);                   // the row has: int id() const; void select(bool on);
//
// A LoopScrollView's rows ask has(id) when they are shown; call its update() after a tap.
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

    // Where several can be chosen, a second tap removes the choice. False: as many as allowed are chosen already.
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
    // The list now has only these ids: others are no longer chosen. Where only one can be chosen, the first takes its
    // place.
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

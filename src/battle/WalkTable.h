// Records by number, iterated in the same order as in the game server's own tables. That order decides who acts first
// in a step and who stands in front. Numbers that were added in ascending order from 0 or 1 are iterated from the
// highest down.
//
//   if (auto* action = actions.find(12)) …
//   for (auto& fighter : fighters) …
#pragma once
#include <cstdint>
#include <vector>

class WalkOrder {
public:
    bool add(int key, size_t place); // false: the key exists already
    size_t find(int key) const;      // place of the key's record, or none
    std::vector<size_t> walk() const;
    static constexpr size_t none = size_t(-1);

private:
    struct Slot {
        int64_t key = free;
        size_t place = 0;
        bool marked = false; // another key wanted this slot and went to a later one
    };
    static constexpr int64_t free = -1;
    size_t slotOf(uint32_t key, bool marks);
    void rebuild(size_t size);
    size_t limit() const { return slots_.size() * 18 / 25; }
    std::vector<Slot> slots_ = std::vector<Slot>(3);
    size_t count_ = 0, marked_ = 0;
};

template <class T> class WalkTable {
public:
    bool add(int key, T record) {
        if (!order_.add(key, records_.size())) return false;
        records_.push_back(std::move(record));
        walk_.clear();
        return true;
    }
    const T* find(int key) const {
        size_t at = order_.find(key);
        return at == WalkOrder::none ? nullptr : &records_[at];
    }
    T* find(int key) { return const_cast<T*>(std::as_const(*this).find(key)); }
    size_t size() const { return records_.size(); }
    bool empty() const { return records_.empty(); }

    template <class Table, class Record> struct Iterator {
        Table* in;
        size_t step;
        Record& operator*() const { return in->records_[in->walk_[step]]; }
        Iterator& operator++() {
            ++step;
            return *this;
        }
        bool operator==(const Iterator& o) const { return step == o.step; }
    };
    auto begin() { return Iterator<WalkTable, T>{ordered(), 0}; }
    auto end() { return Iterator<WalkTable, T>{this, size()}; }
    auto begin() const { return Iterator<const WalkTable, const T>{ordered(), 0}; }
    auto end() const { return Iterator<const WalkTable, const T>{this, size()}; }

private:
    WalkTable* ordered() { return const_cast<WalkTable*>(std::as_const(*this).ordered()); }
    const WalkTable* ordered() const {
        if (walk_.empty()) walk_ = order_.walk();
        return this;
    }
    WalkOrder order_;
    std::vector<T> records_; // in the order in which they were added
    mutable std::vector<size_t> walk_;
};

// How a list recognises a record when it is filled again: by its member "id", else by its identity(), else by the
// values of all its members. Taps need this: a tap counts only for the record that was pressed.
#pragma once
#include <algorithm>
#include <boost/describe.hpp>
#include <boost/mp11/algorithm.hpp>
#include <functional>
#include <ranges>
#include <vector>

inline size_t mixKeys(size_t a, size_t b) { // never 0
    size_t all = ((a ^ a >> 29) * 0x9e3779b97f4a7c15u ^ b) * 0xbf58476d1ce4e5b9u;
    return all ? all : 1;
}

// 0: records of this type cannot be told apart.
template <class T> size_t recordKey(const T& record) {
    size_t all = 1;
    auto add = [&](const auto& part) {
        size_t key = recordKey(part);
        all = all && key ? mixKeys(all, key) : 0;
    };
    if constexpr (requires { record.id; }) {
        return recordKey(record.id);
    } else if constexpr (requires { record.identity(); }) {
        return recordKey(record.identity());
    } else if constexpr (requires { record.tell(); }) { // a Property of a model
        return recordKey(record.get());
    } else if constexpr (requires { *record, !record; }) { // a pointer to the record
        return record ? recordKey(*record) : 1;
    } else if constexpr (boost::describe::has_describe_members<T>::value) {
        using namespace boost::describe;
        boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited>>(
            [&](auto member) { add(record.*member.pointer); });
    } else if constexpr (requires { std::hash<T>()(record); }) {
        all = mixKeys(all, std::hash<T>()(record));
    } else if constexpr (std::ranges::range<const T>) {
        for (const auto& part : record)
            add(part);
    } else {
        all = 0;
    }
    return all;
}

// The order in which to show records so that all that were shown before keep their places. Both lists hold keys: as
// shown before, and as told now. The result holds places in the second one.
std::vector<size_t> keepPlaces(const std::vector<size_t>& before, const std::vector<size_t>& now);

// The same for seats, of which none moves when somebody leaves: a free one (T()) is taken by the next who is new.
template <class T, class Key, class KeyOf = std::identity>
std::vector<T> keepSeats(const std::vector<Key>& before, std::vector<T> now, KeyOf keyOf = {}) {
    std::vector<T> seats;
    for (const Key& key : before) {
        auto same = std::ranges::find(now, key, keyOf);
        seats.push_back(same == now.end() ? T() : *same);
        if (same != now.end()) now.erase(same);
    }
    for (T& fresh : now) {
        auto free = std::ranges::find(seats, T());
        if (free == seats.end())
            seats.push_back(fresh);
        else
            *free = fresh;
    }
    return seats;
}

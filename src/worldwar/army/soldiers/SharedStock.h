// Several takers share the same stocks: an amount taken by one is missing for the others.
//
//   SharedStock stock{.held = {wood, food, iron}};
//   stock.takers.push_back({.id = 11, .room = 500, .price = {3, 4, 0}});
//   stock.takers[0].num = 100;
//   stock.most(1)   // the most that the second taker can have at present
//   stock.list()    // "11:100", the server's format
#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct SharedStock {
    struct Taker {
        int id = 0, room = 0;       // room: the most that this taker can hold
        std::vector<int64_t> price; // price of one piece, for each stock
        int num = 0;
    };
    std::vector<int64_t> held;
    std::vector<Taker> takers;

    int64_t used(size_t stock) const;
    int most(size_t taker) const; // includes the amount that it has taken already
    int left() const;             // the total that can still be taken, served in the order of takers
    int taken() const;            // the total of all takers
    std::string list() const;     // "id:count;…" for all with a count
};

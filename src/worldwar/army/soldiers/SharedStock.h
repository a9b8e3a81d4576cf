// Several who draw on the same stocks: what one of them takes the others can't have.
//
//   SharedStock stock{.held = {wood, food, iron}};
//   stock.takers.push_back({.id = 11, .room = 500, .price = {3, 4, 0}});
//   stock.takers[0].num = 100;
//   stock.most(1)   // all that the second one can have by now
//   stock.list()    // "11:100", as the server wants it
#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct SharedStock {
    struct Taker {
        int id = 0, room = 0;       // so many find room with it
        std::vector<int64_t> price; // of one, for each stock
        int num = 0;
    };
    std::vector<int64_t> held;
    std::vector<Taker> takers;

    int64_t used(size_t stock) const;
    int most(size_t taker) const; // with what it has taken
    int left() const;             // so many more can be taken, the first taker first
    int taken() const;            // by all
    std::string list() const;     // "id:count;…" of those who take any
};

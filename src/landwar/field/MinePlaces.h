// The positions of a land's mines, shared by the field and the painter of its mountain. More stars mean more mines and
// a higher mountain. Positions are measured from the middle of the canvas.
#pragma once
#include "engine/tree/Base.h"
#include <algorithm>
#include <vector>

struct MinePlaces {
    static constexpr int most = 15;
    int star;

    int count() const { // 0: there is no such land
        constexpr int counts[] = {0, 6, 8, 9, 11, 12, 15};
        return star >= 1 && star <= 6 ? counts[star] : 0;
    }
    // Position of a mine's foot. Mines count from 0 at the top. The largest land has five rows of three; smaller ones
    // use only the lower rows. The first mines form the top of the mountain: a pair, usually with another one above.
    Vec2 at(int mine) const {
        constexpr float heights[] = {216, 100, -18, -136, -254}, wide[] = {172, 172, 192, 208, 222};
        constexpr float pairWide = 100, summitHigher = 108;
        const bool summit = star != 4 && star != 2;
        const int place = most - count() + mine, fromTop = summit ? mine : mine + 1;
        const Vec2 usual{wide[place / 3] * float(place % 3 - 1), heights[place / 3]};
        if (fromTop == 0) return {0, usual.y + summitHigher};
        if (fromTop <= 2) return {fromTop == 1 ? -pairWide : pairWide, usual.y};
        return usual;
    }

    struct Row {
        float y, reach; // reach: distance of the outer mines from the middle
    };
    std::vector<Row> rows() const { // from top to bottom
        std::vector<Row> all;
        for (int mine = 0; mine < count(); ++mine) {
            const Vec2 place = at(mine);
            if (all.empty() || all.back().y != place.y) all.push_back({place.y, 0});
            all.back().reach = std::max(all.back().reach, std::abs(place.x));
        }
        return all;
    }
};

#include "worldwar/army/soldiers/SharedStock.h"
#include <algorithm>

int64_t SharedStock::used(size_t stock) const {
    int64_t sum = 0;
    for (auto& one : takers)
        if (stock < one.price.size()) sum += one.price[stock] * one.num;
    return sum;
}

int SharedStock::most(size_t taker) const {
    const Taker& one = takers[taker];
    int64_t more = one.room;
    for (size_t i = 0; i < held.size() && i < one.price.size(); ++i)
        if (one.price[i] > 0) more = std::min(more, (held[i] - used(i)) / one.price[i]);
    return int(std::clamp<int64_t>(one.num + more, 0, std::max(one.room, 0)));
}

int SharedStock::left() const {
    SharedStock filled = *this;
    for (size_t i = 0; i < takers.size(); ++i)
        filled.takers[i].num = filled.most(i);
    return filled.taken() - taken();
}

int SharedStock::taken() const {
    int sum = 0;
    for (auto& one : takers)
        sum += one.num;
    return sum;
}

std::string SharedStock::list() const {
    std::string text;
    for (auto& one : takers)
        if (one.num) text += (text.empty() ? "" : ";") + std::to_string(one.id) + ":" + std::to_string(one.num);
    return text;
}

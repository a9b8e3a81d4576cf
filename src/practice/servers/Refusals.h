// What is refused on purpose, to try the bad roads: "Role.register", or "Role.register:2" for the first two times.
#pragma once
#include "data/Record.h"

namespace practice {

class Refusals {
public:
    explicit Refusals(const std::vector<std::string>& all) {
        for (auto& one : all) {
            auto [name, times] = pairOf(one);
            left_[name] = toNumber(times, -1);
        }
    }
    bool hit(const std::string& name) {
        auto at = left_.find(name);
        if (at == left_.end() || at->second == 0) return false;
        if (at->second > 0) --at->second; // below 0: always
        return true;
    }

private:
    std::map<std::string, int> left_;
};

} // namespace practice

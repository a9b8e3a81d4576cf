#include "practice/wars/Research.h"
#include "data/Record.h"

namespace practice {

Research::Research(Deed& d) : rules{d.design.of<WorldEconomyTables>(), known} {
    for (auto& [id, science] : d.list("WorldWar.tech")) {
        const int number = toNumber(id);
        known[number] = {number, int(science.number("level")), int(science.number("expire"))};
    }
}

int64_t Research::sum(int type, std::string_view of) const {
    int64_t all = 0;
    for (auto& [id, science] : known) {
        auto* row = rules.HandleFormation(id).now;
        if (!row) continue;
        for (auto& effect : effectsOf(*row)) {
            if (effect.type != type) continue;
            const auto [key, value] = pairOf(effect.value); // "10", or "wood:10"
            if (value.empty() ? of.empty() : key == of) all += toNumber(value.empty() ? key : value);
        }
    }
    return all;
}

} // namespace practice

#include "practice/wars/Research.h"
#include "core/tools/ToolKit.h"

namespace practice {

Research::Research(Deed& d) : rules{d.design.of<WorldEconomyTables>(), known} {
    for (auto& [id, science] : d.list("WorldWar.tech")) {
        const int number = ToolKit::str2Int(id);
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
            const size_t colon = effect.value.find(':');
            const std::string_view value = effect.value;
            if (colon == value.npos && of.empty()) all += ToolKit::str2Int(value);
            if (colon != value.npos && value.substr(0, colon) == of) all += ToolKit::str2Int(value.substr(colon + 1));
        }
    }
    return all;
}

} // namespace practice

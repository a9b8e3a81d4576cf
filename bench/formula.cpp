// The cost of a skill's description: the first one parses its formulas, the 200th only evaluates them.
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "measure.h"

int main() {
    Process process;
    constexpr int skills = 200;
    std::array<double, 21> first{}, later{};
    for (size_t i = 0; i < first.size(); ++i) {
        std::vector<Skill_info> all(skills);
        for (int n = 0; auto& s : all) {
            std::string own = std::to_string(i * skills + size_t(++n)); // no two skills have the same formula
            s.desc = "造成{1}点伤害，攻击降低{2}%，持续{3}回合";
            s.effect_value = "1:$atk*(1.5+$level*0.05)+power($level,2)*" + own + ";2:average(10,$level)*" + own;
            s.effect_value_ex = "3:sum(1,$level/30)+" + own;
        }
        auto describe = [&](int level) {
            for (auto& s : all)
                s.skillDesc(level, 3000);
        };
        first[i] = timeOf([&] { describe(1); });
        for (int level = 2; level < 200; ++level)
            describe(level);
        later[i] = timeOf([&] { describe(200); });
    }
    std::ranges::sort(first);
    std::ranges::sort(later);
    std::printf("a description with three formulas: %.2f us the first time, %.2f us the 200th\n",
        first[10] * 1e3 / skills, later[10] * 1e3 / skills);
}

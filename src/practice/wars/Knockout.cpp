#include "practice/wars/Knockout.h"

namespace practice {
using boost::json::array;

void Knockout::begin(std::vector<std::string> names, int64_t number) {
    names.resize(KingWarData::racers);
    state() = {{"racers", array(names.begin(), names.end())}, {"rounds", array()}, {"war", number}};
}

std::vector<std::string> Knockout::left(size_t rounds) const {
    if (!rounds) return in(state(), "racers").as<std::vector<std::string>>();
    std::vector<std::string> left;
    for (Json match : in(state(), "rounds")[rounds - 1])
        left.push_back(match["uid"].text());
    return left;
}

void Knockout::fight(int upTo, const ArmyOf& armyOf) {
    auto at = left();
    for (auto fought = int(rounds().size()); fought < upTo && at.size() > 1; ++fought) {
        std::vector<Match> round;
        for (size_t i = 0; i + 1 < at.size(); i += 2) {
            bool first = !at[i].empty();
            std::string combatid;
            if (first && !at[i + 1].empty()) {
                const bool turned = at[i + 1] == me_; // the player is seen on the left
                auto fought = d_.fightUnseen(armyOf(at[turned ? i + 1 : i]), armyOf(at[turned ? i : i + 1]));
                first = fought.won != turned;
                combatid = fought.combatid;
            }
            round.push_back({at[first ? i : i + 1], first ? 0 : 1, combatid});
        }
        practice::rows(state(), "rounds").push_back(toJson(round));
        at = left();
    }
}

int Knockout::won(const std::string& name) const {
    int all = 0;
    for (auto& round : rounds())
        all += int(std::ranges::count(round, name, &Match::uid));
    return all;
}

std::string Knockout::winner() const {
    const auto last = left();
    return last.size() == 1 ? last[0] : "";
}

} // namespace practice

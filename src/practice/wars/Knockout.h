// Sixteen in pairs: whoever wins meets the winner of the next pair, until one is left after four rounds. The king war
// and the tournament of the orders keep theirs in their records:
//
//   Knockout race(d, d.record("tournament"), "race", me);         // me: what the player is called in it
//   race.begin(names, number);                                    // number: which race it is
//   race.fight(2, [&](auto& name) { return armyOf(d, name); });   // until two rounds are over
//   for (auto& match : race.rounds()[0]) …
#pragma once
#include "kingwar/KingWarData.h"
#include "practice/Deed.h"

namespace practice {

class Knockout {
public:
    using Match = KingWarData::RaceRaceInfo;
    using ArmyOf = std::function<Army(const std::string& name)>;

    Knockout(Deed& d, Thing& record, const char* member, std::string me)
        : d_(d), record_(record), member_(member), me_(std::move(me)) {}
    void begin(std::vector<std::string> names, int64_t number); // "" where nobody has the place
    bool begun(int64_t number) const { return in(state(), "war").big() == number; }
    void fight(int rounds, const ArmyOf& armyOf); // until this number of rounds is over

    std::vector<std::string> racers() const { return left(0); }
    std::vector<std::string> left(size_t rounds) const; // not beaten in this number of rounds; empty: they aren't over
    std::vector<std::string> left() const { return left(rounds().size()); }
    std::vector<std::vector<Match>> rounds() const {
        return in(state(), "rounds").as<std::vector<std::vector<Match>>>();
    }
    bool has(const std::string& name) const { return std::ranges::count(racers(), name) > 0; }
    int won(const std::string& name) const; // rounds that they have won
    std::string winner() const;             // empty: it isn't over

protected:
    JsonObject& state() const { return record_.part(member_); }

private:
    Deed& d_;
    Thing& record_;
    const char* member_;
    const std::string me_;
};

} // namespace practice

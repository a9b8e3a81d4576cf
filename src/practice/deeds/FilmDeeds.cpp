// The fight in the middle of the opening story: a giant as tall as the trees against the newcomer and Ailin. Everybody
// lives through the same three blows.
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/draw/Figure.h"
#include "practice/Deed.h"
#include "practice/fights/Contest.h"

using namespace practice;

static Army withAilin(Deed& d) {
    constexpr int ailin = 1021, above = 2, below = 3; // places
    JsonValue told{JsonObject{{"sysid", ailin}, {"pos", below}, {"level", 30}}};
    Army own = d.own(), guest = band(d.design, told, "", 0);
    own.fighters.resize(1);
    own.fighters[0].pos = above;
    own.power += guest.power;
    own.fighters.push_back(guest.fighters.at(0));
    return own;
}

static void meetTheGiant(Deed& d) {
    enum { Own = 1, Ailin, Giant };
    enum { Quake = 407, Daybreak = 110, Plain = 1, Hex = 502 };
    const Army left = withAilin(d);
    Army right = monsters(d.design, 1, left.power * 3, "juren_stone", 1);
    right.name = right.fighters.at(0).name = "巨人";
    right.power = left.power * 9 / 10; // as large as he is: from the first fight on, more power wins
    const int weapon = left.fighters[0].weapon, first = weapon == Weapon::Lantern ? Hex : weapon * 100 + Plain;

    std::vector<int> hp{0};
    for (const Army* army : std::array<const Army*, 2>{&left, &right})
        for (auto& fighter : army->fighters)
            hp.push_back(int(fighter.hp));
    auto lose = [&](int who, int part) { // "part" in hundredths
        const int lost = hp[size_t(who)] * part / 100;
        return Target{.id = who, .damage = -lost, .hp = hp[size_t(who)] -= lost};
    };
    std::vector<Step> steps{{}}; // nothing comes before the first blow
    steps.push_back({{.type = Act::Skill, .from = Own, .round = 1, .skill = first, .to = {lose(Giant, 12)}}});
    steps.push_back(
        {{.type = Act::Skill, .from = Giant, .round = 1, .skill = Quake, .to = {lose(Own, 45), lose(Ailin, 20)}}});
    Target last = lose(Giant, 100);
    last.crit = 1;
    steps.push_back({{.type = Act::Skill, .from = Ailin, .round = 1, .skill = Daybreak, .to = {last}}});
    d.tell("Combat.complete", reportOf(Fight::First, left, right, steps, true));
}

Deeds FilmDeeds() { return {{"Role.firstCombat", meetTheGiant}}; }

// Fights that are watched again.
#include "practice/Deed.h"

using namespace practice;

// A fight from before the program began. Its winner is the stronger side, whatever has become of them.
static Match past(Army one, Army other, bool won, const std::string& id) {
    const auto seed = unsigned(std::hash<std::string>()(id));
    if (won != wins(one, other, seed)) other.power = won ? one.power * 8 / 10 : one.power * 12 / 10;
    return {std::move(one), std::move(other), seed};
}

static std::optional<Match> named(Deed& d, const std::string& id) { // reads "101544>me"
    const auto sign = id.find('>');
    if (sign == id.npos) return {};
    auto army = [&](const std::string& who) { return who == "me" ? d.own() : d.player(who); };
    const std::string winner = id.substr(0, sign), loser = id.substr(sign + 1);
    if (loser == "me") return past(d.own(), army(winner), false, id); // the player's side is always the left one
    return past(army(winner), army(loser), true, id);
}

static std::optional<Match> listed(Deed& d, const std::string& id) { // finds it on the card that was looked at last
    const std::string uid = d.record("fights").text("card");
    for (Json log : d.card(uid)["fought"]) {
        if (log["combatid"].text() != id) continue;
        Match match{d.player(uid), d.player(log["uid"].text()), unsigned(std::hash<std::string>()(id))};
        match.left.planned = true; // the stronger has won
        return match;
    }
    return {};
}

std::shared_ptr<const Match> Deed::match(const std::string& combatid) {
    const int64_t number = combatid.starts_with('c') ? toNumber<int64_t>(combatid.substr(1)) : 0;
    for (auto* kept : {&std::as_const(fights_), &owned_.fights})
        if (auto found = kept->find(number); found != kept->end()) return found->second;
    auto made = named(*this, combatid);
    if (!made) made = listed(*this, combatid);
    return made ? std::make_shared<const Match>(std::move(*made)) : nullptr;
}

void Deed::replay(const std::string& combatid) {
    auto found = match(combatid);
    if (!found) refuse("这场战斗已经没有记录了");
    show(combatid, *found, Fight::Guest);
}

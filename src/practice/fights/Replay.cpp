// Fights that are watched again.
#include "practice/Deed.h"

using namespace practice;

// A fight from before the program began, named by who has beaten whom: they are the stronger side, whatever has become
// of them since.
static std::shared_ptr<const Match> past(Deed& d, const std::string& id) {
    const auto sign = id.find_first_of("<>");
    if (sign == id.npos) return {};
    std::string left = id.substr(0, sign), right = id.substr(sign + 1);
    bool won = id[sign] == '>';
    if (right == "me") { // the player's side is always the left one
        std::swap(left, right);
        won = !won;
    }
    auto army = [&](const std::string& who) { return who == "me" ? d.own() : d.player(who); };
    Match match{army(left), army(right), unsigned(std::hash<std::string>()(id))};
    match.left.planned = true;
    const int64_t power = match.left.power;
    if (won != (power >= match.right.power)) match.right.power = won ? power * 8 / 10 : power * 12 / 10;
    return std::make_shared<const Match>(std::move(match));
}

std::shared_ptr<const Match> Deed::match(const std::string& combatid) {
    const int64_t number = combatid.starts_with('c') ? toNumber<int64_t>(combatid.substr(1)) : 0;
    for (auto* kept : {&std::as_const(fights_), &owned_.fights})
        if (auto found = kept->find(number); found != kept->end()) return found->second;
    return past(*this, combatid);
}

void Deed::replay(const std::string& combatid) {
    auto found = match(combatid);
    if (!found) refuse("这场战斗已经没有记录了");
    show(combatid, *found, Fight::Guest);
}

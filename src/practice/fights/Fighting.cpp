// The fights of a deed: with whom, how they end, and how they are shown, also again.
#include "core/tools/StringUtil.h"
#include "practice/Deed.h"
#include <algorithm>

using namespace practice;

// --- armies ---

Army Deed::own() {
    JsonObject all;
    for (auto& [pid, hero] : list("RoleHero.getHeros"))
        if (!hero.gone) all[pid] = hero.all;
    JsonValue heros = std::move(all);
    Army army = practice::band(design, heros, role.text("role_name"), role.number("cpi"));
    army.sign = role.text("sign");
    return army;
}

Army Deed::player(const std::string& uid) {
    if (uid == role.text("uid")) return own();
    const Thing& who = card(uid);
    const JsonValue heroes = formationOf(design, who);
    Army army = practice::band(design, heroes, who.text("role_name"), who.number("cpi"));
    army.sign = who.text("sign");
    if (army.fighters.empty()) refuse("已经不在了");
    return army;
}

// --- fights ---

// Finds the name of a look in a talk: "role##让开！|灰狼#wolf_grey#嗷——！#上前" calls wolf_grey 灰狼.
static std::string nameIn(std::string_view talk, std::string_view model) {
    for (auto& line : StringUtil::Split(talk, '|'))
        if (auto parts = StringUtil::Split(line, '#'); parts.size() > 1 && parts[1] == model) return parts[0];
    return "";
}

Deed::Fought Deed::fight(Fight::Type type, int64_t power, std::string_view model, std::string_view talk,
    int64_t morale) {
    const int num = std::clamp(int(own().fighters.size()), 2, 9);
    const bool giant = model.starts_with("juren"); // a giant needs no help
    Army enemy = monsters(design, giant ? 1 : num, power, model, unsigned(chance(1 << 30)));
    if (const std::string name = nameIn(talk, model); !name.empty() && !enemy.fighters.empty())
        enemy.name = enemy.fighters[0].name = name;
    enemy.planned = type == Fight::Adventure;
    Fought fought = fight(type, enemy, morale);
    if (fought.won) quest(monstersQuest);
    return fought;
}

Deed::Fought Deed::fight(Fight::Type type, const Army& enemy, int64_t morale) {
    Army mine = own();
    mine.power = mine.power * morale / 100;
    Fought fought = fightUnseen(mine, enemy);
    show(fought.combatid, *match(fought.combatid), type);
    return fought;
}

Deed::Fought Deed::fightUnseen(const Army& one, const Army& other) {
    auto& before = fights_.empty() ? owned_.fights : fights_;
    const int64_t number = before.empty() ? 1 : before.rbegin()->first + 1;
    const auto seed = unsigned(chance(1 << 30));
    fights_[number] = std::make_shared<const Match>(Match{one, other, seed});
    return {wins(one, other, seed), "c" + std::to_string(number)};
}

void Deed::show(const std::string& combatid, const Match& match, Fight::Type type) {
    JsonObject report = fightReport(design, type, match.left, match.right, unsigned(match.seed));
    report["combatid"] = combatid;
    tell("Combat.complete", std::move(report));
}

// --- those that are watched again ---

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

#include "practice/fights/Fights.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "engine/draw/Figure.h"
#include "practice/Goods.h"
#include "practice/fights/Contest.h"
#include <algorithm>
#include <cmath>
#include <set>

using namespace practice;

// --- armies ---

static void scale(Army& army, double by) {
    for (auto& f : army.fighters) {
        for (double* value : {&f.hp, &f.atk, &f.def, &f.crit, &f.tenacity, &f.hit, &f.dodge})
            *value *= by;
        f.hp = std::max(1., f.hp);
    }
}

void practice::setPower(Army& army, int64_t power) {
    scale(army, double(power) / double(std::max<int64_t>(1, army.power)));
    army.power = power;
}

static Fighter fighter(const hero_info& who, const Thing& hero) {
    Fighter f{.sysid = who.uid, .name = hero.text("name"), .model = hero.text("mod"), .pos = int(hero.number("pos"))};
    f.weapon = who.weapon_type;
    f.hp = double(hero.number("hp"));
    f.atk = double(hero.number("atk"));
    f.def = double(hero.number("def"));
    f.crit = double(hero.number("crit"));
    f.tenacity = double(hero.number("tenacity"));
    f.hit = double(hero.number("hit"));
    f.dodge = double(hero.number("dodge"));
    f.speed = double(hero.number("speed"));
    return f;
}

static std::vector<int> openSkills(const hero_info& who, int open) {
    std::vector<int> all;
    for (int id : {who.hero_skill_1, who.hero_skill_2, who.hero_skill_3, who.hero_skill_4, who.hero_skill_5,
             who.hero_skill_6, who.hero_skill_7, who.hero_skill_8})
        if (id && open-- > 0) all.push_back(id);
    return all;
}

Army practice::band(CacheData& design, Json heros, std::string name, int64_t power) {
    Army army{.name = std::move(name), .power = power};
    int64_t sum = 0;
    auto add = [&](Json told) {
        auto* who = design.heroList[told["sysid"].number()];
        int pos = told["pos"].number();
        if (!who || pos < 1 || pos > 15) return;
        Thing hero = newHero(design, {{"sysid", who->uid}, {"level", std::max(1, told["level"].number(1))}});
        hero.set(told.members());
        Fighter one = fighter(*who, hero);
        one.skills = openSkills(*who, std::max(told["open_skill"].number(), 1 + told["level"].number() / 8));
        army.fighters.push_back(std::move(one));
        sum += hero.number("cpi");
    };
    for (auto& [id, hero] : heros.members())
        add(hero);
    for (Json hero : heros)
        add(hero);
    if (!army.power) army.power = sum;
    if (sum) scale(army, double(army.power) / double(sum)); // the player's equipment counts as well
    return army;
}

// Heroes who fight hand to hand stand in front.
static void place(Army& army) {
    static constexpr size_t inLine = 5;
    size_t in[3] = {};
    for (auto& f : army.fighters) {
        size_t line = f.weapon == Weapon::Sword || f.weapon == Weapon::Lance ? 0 : 1;
        while (in[line] == inLine)
            line = (line + 1) % 3;
        f.pos = int(line * inLine + ++in[line]);
    }
    if (in[0]) return;
    for (auto& f : army.fighters) // nobody does: the next line is the front
        f.pos = f.pos > 5 ? f.pos - 5 : f.pos + 10;
}

static std::string_view family(std::string_view model) { return model.substr(0, model.find('_')); }

static Fighter monster(const monster_info& row, double power) { // the rows are meant for a power of 1,000
    Fighter f{.sysid = row.id, .monster = true, .name = row.name, .model = row.model, .weapon = row.weapon_type};
    f.hp = row.hp * power / 1000;
    f.atk = row.atk * power / 1000;
    f.def = row.def * power / 1000;
    f.speed = row.speed;
    for (int id : {row.skill_1, row.skill_2})
        if (id) f.skills.push_back(id);
    return f;
}

Army practice::monsters(CacheData& design, int num, int64_t power, std::string_view model, unsigned seed) {
    std::mt19937 chance(seed);
    power = std::max<int64_t>(power, 1);
    num = std::clamp(num, 1, 15);
    const double share = double(power) / (num + .6), leads = 1.6 * share;
    std::vector<const monster_info*> all, kin;
    Army army{.power = power};
    for (auto& row : design.of<BattleTables>().MonsterInfoList) {
        if (row.model == model) army.fighters = {monster(row, leads)};
        if (family(row.model) == family(model)) kin.push_back(&row);
        if (power > 4000 * (row.appraise - 2)) all.push_back(&row);
    }
    if (all.empty()) return army;
    auto one = [&](auto& of) { return of[chance() % of.size()]; };
    for (auto& row : design.heroList) {
        if (army.fighters.empty() && row.model == model) {
            JsonValue told{JsonObject{{"sysid", row.uid}, {"pos", 1}}};
            army.fighters = band(design, told, "", int64_t(leads)).fighters;
        }
    }
    if (army.fighters.empty()) {
        army.fighters = {monster(*(kin.empty() ? one(all) : one(kin)), leads)};
        if (!model.empty()) army.fighters[0].model = model;
    }
    // The leader's followers have another look, and no higher quality.
    int rank = Quality::Blue;
    for (auto* row : kin)
        if (row->model == model) rank = std::max(rank, row->appraise);
    auto unfit = [&](auto* row) { return row->model == army.fighters[0].model || row->appraise > rank; };
    std::erase_if(kin, unfit);
    if (std::ranges::any_of(all, std::not_fn(unfit))) std::erase_if(all, unfit);
    while (int(army.fighters.size()) < num)
        army.fighters.push_back(monster(*(kin.empty() || chance() % 3 == 0 ? one(all) : one(kin)), share));
    constexpr double tougher = 1.4; // the leader looks stronger than the others
    for (size_t i = 1; i < army.fighters.size(); ++i)
        army.fighters[i].hp = std::min(army.fighters[i].hp, army.fighters[0].hp / tougher);
    army.name = army.fighters[0].name;
    place(army);
    return army;
}

// Companions for somebody of this level: heroes of a fitting quality. The first one looks like "model".
static std::vector<const hero_info*> companions(CacheData& design, int num, int level, std::string_view model,
    std::mt19937& chance) {
    const int best = 3 + level / 15, least = best - 2;
    std::vector<const hero_info*> all;
    const hero_info* leader = nullptr;
    for (auto& row : design.heroList) {
        if (row.model == model) leader = &row;
        if (row.uid > 1000 && row.appraise <= best && row.appraise >= least) all.push_back(&row);
    }
    std::ranges::shuffle(all, chance);
    if (leader) {
        std::erase(all, leader);
        all.insert(all.begin(), leader);
    }
    all.resize(std::min<size_t>(all.size(), size_t(std::clamp(num, 1, 15))));
    return all;
}

Army practice::strangers(CacheData& design, int num, int level, std::string name, std::string_view model,
    unsigned seed) {
    std::mt19937 chance(seed);
    boost::json::array heros;
    for (auto* who : companions(design, num, level, model, chance))
        heros.push_back({{"sysid", who->uid}, {"pos", heros.size() + 1}, {"level", level}});
    JsonValue told = std::move(heros);
    Army army = band(design, told, std::move(name), 0);
    place(army);
    return army;
}

boost::json::array practice::formationOf(CacheData& design, const Thing& card) {
    if (!card["role_name"]) return {}; // there is no such player
    const int level = std::max(1, card["level"].number());
    std::mt19937 chance(unsigned(std::hash<std::string>()(card["uid"].text())));
    auto all = companions(design, openPlaces(design, level), level, card["mod"].text(), chance);
    auto standsBehind = [](auto* who) {
        return who->weapon_type != Weapon::Sword && who->weapon_type != Weapon::Lance;
    };
    std::ranges::stable_sort(all, {}, standsBehind);
    std::vector<Thing> heroes;
    double usual = 0;
    for (auto* who : all) {
        Thing hero =
            newHero(design, {{"sysid", who->uid}, {"level", std::max(1, level - int(chance() % 6))},
                                {"pos", heroes.size() + 1}, {"wake_level", level / 6}, {"skill_level", 1 + level / 20},
                                {"upgrade_level", std::max(0, level / 15 - 1)}});
        usual += double(hero.number("cpi"));
        heroes.push_back(std::move(hero));
    }
    boost::json::array out;
    for (Thing& hero : heroes) {
        for (auto* value : {"hp", "atk", "def", "crit", "tenacity", "hit", "dodge", "cpi"})
            hero.set(value, std::llround(double(hero.number(value)) * card["cpi"].real() / usual));
        out.push_back(std::move(hero.all));
    }
    return out;
}

// --- the report ---

static JsonObject teamOf(const Army& army, int index) {
    double hp = 0;
    for (auto& f : army.fighters)
        hp += f.hp;
    return {{"index", index}, {"name", army.name}, {"hp", int64_t(hp)}, {"cpi", army.power}, {"def", 0}, {"dodge", 0},
        {"sign", army.sign}, {"tenacity", 0}};
}

static JsonObject heroOf(const Fighter& f, int index, int team) {
    JsonObject hero{{"index", index}, {"name", f.name}, {"sysid", f.sysid}, {"npc", int(f.monster)}, {"teamid", team},
        {"pos", f.pos}, {"mod", f.model}, {"weapon_type", f.weapon}, {"skills", toJson(f.skills)}};
    for (auto& [name, value] : {std::pair{"hp", f.hp}, {"hp_max", f.hp}, {"atk", f.atk}, {"def", f.def},
             {"crit", f.crit}, {"tenacity", f.tenacity}, {"hit", f.hit}, {"dodge", f.dodge}, {"speed", f.speed}})
        hero[name] = int64_t(value);
    return hero;
}

static JsonObject actionOf(const Act& act, int id, int step) {
    JsonObject data{{"hp", 0}, {"skillid", act.skill}, {"buffid", act.buff}, {"suck", act.suck}};
    if (!act.effects.empty()) {
        JsonObject effects;
        for (auto& [fighter, values] : act.effects) {
            JsonObject all{{"hp", 0}, {"def", 0}, {"dodge", 0}, {"tenacity", 0}, {"atk", 0}, {"hit", 0}, {"crit", 0}};
            for (auto& [name, value] : values)
                all[name] = value;
            effects[std::to_string(fighter)] = std::move(all);
        }
        data["effects"] = boost::json::serialize(effects);
    }
    return {{"id", id}, {"count", step}, {"type", int(act.type)}, {"from", act.from}, {"round", act.round},
        {"data", std::move(data)}, {"to", toJson(act.to)}};
}

JsonObject practice::reportOf(Fight::Type type, const Army& left, const Army& right, const std::vector<Step>& steps,
    bool won) {
    boost::json::array heros, actions;
    for (auto* army : {&left, &right})
        for (auto& f : army->fighters)
            heros.push_back(heroOf(f, int(heros.size()) + 1, army == &left ? 1 : 2));
    // The client takes the actions of a step from the highest number down.
    std::set<int> skills;
    int last = 0, step = 0;
    for (auto& acts : steps) {
        last += int(acts.size());
        for (size_t i = 0; i < acts.size(); ++i) {
            if (acts[i].skill) skills.insert(acts[i].skill);
            actions.push_back(actionOf(acts[i], last - int(i), step));
        }
        ++step;
    }
    return {{"team", {teamOf(left, 1), teamOf(right, 2)}}, {"hero", std::move(heros)}, {"action", std::move(actions)},
        {"skills", toJson(std::vector(skills.begin(), skills.end()))}, {"winner", won ? 0 : 1}, {"type", int(type)}};
}

static double ratio(int64_t one, int64_t other) {
    return double(std::max<int64_t>(1, one)) / double(std::max<int64_t>(1, other));
}

bool practice::wins(const Army& left, const Army& right, unsigned seed) {
    constexpr double near = 1.15;
    constexpr int64_t firstHour = 50000; // the power of the monsters that a newcomer has to get past
    auto planned = [](const Army& army) {
        return army.planned || (army.power < firstHour && std::ranges::any_of(army.fighters, &Fighter::monster));
    };
    const double ahead = std::log(ratio(left.power, right.power)) / std::log(near);
    if (std::abs(ahead) >= 1 || planned(left) || planned(right)) return left.power >= right.power;
    return std::mt19937(seed)() % 1000 < 500 * (1 + ahead);
}

JsonObject practice::fightReport(CacheData& design, Fight::Type type, const Army& left, const Army& right,
    unsigned seed) {
    const bool won = wins(left, right, seed);
    const double apart = std::max(ratio(left.power, right.power), ratio(right.power, left.power));
    const bool equals = design.getDescByCpi(left.power, right.power) == design.getDescByCpi(1, 1);
    constexpr double narrow = .12, crushing = 8;
    const double stands = apart > crushing ? 1 : equals ? narrow : 1 - .6 / apart;
    return retell(design, type, left, right, seed, {won, won ? stands : 0, won ? 0 : stands}).report;
}

Retold practice::retell(CacheData& design, Fight::Type type, Army left, Army right, unsigned seed, const Ending& end) {
    for (auto* army : {&left, &right})
        for (auto& f : army->fighters)
            f.hp = std::max(1., std::floor(f.hp));
    // A lucky blow can end it too early, or it drags on. Then another course is tried.
    constexpr double near = .1;
    constexpr unsigned courses = 8;
    std::unique_ptr<Contest> best;
    for (unsigned i = 0; i < courses && (!best || best->amiss() > near); ++i)
        if (auto one = std::make_unique<Contest>(design, left, right, seed + i, end);
            !best || one->amiss() < best->amiss())
            best = std::move(one);
    return {reportOf(type, left, right, best->steps(), end.won), best->standing()};
}

// The tournament of the orders: sixteen of them, with fifteen fighters each. It begins a minute after the first look,
// and every half minute a round is fought, worked out when somebody asks.
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/draw/Figure.h"
#include "kingwar/KingWarTables.h"
#include "kingwar/KnightDuelData.h"
#include "knights/KnightData.h"
#include "practice/Letters.h"
#include "practice/wars/Hours.h"
#include "practice/wars/Knockout.h"
#include "practice/wars/Orders.h"
#include <algorithm>
#include <cmath>

namespace {
using boost::json::array;
using Data = KnightDuelData;

constexpr int untilStart = 60, roundTime = 30, rounds = 4, rest = 300; // seconds

Thing& own(Deed& d) { return d.record("tournament"); }

// --- who fights ---

const hero_info* leadOf(Deed& d, const std::string& mod) {
    for (auto& row : d.design.heroList)
        if (row.model == mod) return &row;
    return nullptr;
}

struct Fighter {
    std::string uid, name, mod;
    int quality = 0, level = 0, weapon = 0;
    int64_t cpi = 0;
    const hero_info* lead = nullptr;
};

std::vector<Fighter> fighters(Deed& d) { // all members of the player's order, the strongest first
    practice::Orders orders(d);
    JsonObject& order = orders.own();
    std::vector<Fighter> all;
    const JsonValue members = orders.members(order);
    for (Json one : Json(members)) {
        Fighter f{one["uid"].text(), one["role_name"].text(), one["mod"].text(), one["quality"].number(),
            one["level"].number(), 0, one["cpi"].big()};
        f.lead = leadOf(d, f.mod);
        f.weapon = f.lead ? f.lead->weapon_type : int(Weapon::Sword);
        all.push_back(std::move(f));
    }
    std::ranges::stable_sort(all, std::greater(), &Fighter::cpi);
    return all;
}

int most(int type) { return type >= 1 && type <= Data::types ? Data::fighters / Data::types : 0; }

// The places go by weapon type: 1 to 3 are swords.
void place(Deed& d, const std::vector<std::string>& uids) {
    const auto all = fighters(d);
    array team;
    int taken[Data::types + 1] = {};
    for (auto& uid : uids) {
        auto found = std::ranges::find(all, uid, &Fighter::uid);
        if (found == all.end() || taken[found->weapon] == most(found->weapon)) continue;
        const int pos = (found->weapon - 1) * most(found->weapon) + ++taken[found->weapon];
        team.push_back(JsonObject{{"uid", uid}, {"pos", pos}});
    }
    own(d).set("team", std::move(team));
}

bool isOfficer(Deed& d) { return d.role.number("union_pos") <= KnightData::Knight; }

void choose(Deed& d) { // the strongest of each weapon type
    std::vector<std::string> uids;
    for (auto& f : fighters(d))
        uids.push_back(f.uid);
    place(d, uids);
}

array team(Deed& d) {
    array list;
    const auto all = fighters(d);
    for (Json one : own(d)["team"]) {
        auto f = std::ranges::find(all, one["uid"].text(), &Fighter::uid);
        if (f == all.end()) continue; // they have left the order
        list.push_back(JsonObject{{"uid", f->uid}, {"name", f->name}, {"quality", f->quality},
            {"pos", one["pos"].number()}, {"weapon_type", f->weapon}});
    }
    return list;
}

// Each fighter is led by their own hero, and counts with all of the power that the lists tell. What that is beyond a
// level's worth, the fighters of other orders have as well.
practice::Army armyOf(Deed& d, const std::string& order) {
    array heros;
    int64_t power = 0;
    const auto all = fighters(d);
    for (Json one : own(d)["team"]) {
        auto f = std::ranges::find(all, one["uid"].text(), &Fighter::uid);
        if (f == all.end() || !f->lead) continue;
        heros.push_back(
            JsonObject{{"sysid", f->lead->uid}, {"name", f->name}, {"pos", one["pos"].number()}, {"level", f->level}});
        power += f->cpi;
    }
    const JsonValue told = std::move(heros);
    const std::string name = own(d).text("name");
    practice::Army army = practice::band(d.design, told, name, 0);
    const double more = army.power ? double(power) / double(army.power) : 1;
    for (Json other : own(d)["orders"])
        if (other[0].text() == order && order != name)
            army = practice::strangers(d.design, Data::fighters, other[1].number(), order, "",
                unsigned(std::hash<std::string>()(order)));
    practice::setPower(army, std::llround(double(army.power) * more));
    return army;
}

// --- matches ---

practice::Knockout knockout(Deed& d) { return {d, own(d), "race", own(d).text("name")}; }

void begin(Deed& d) { // the player's order comes first
    practice::Orders orders(d);
    std::vector<std::string> names{practice::in(orders.own(), "name").text()};
    for (Json other : own(d)["orders"])
        if (const std::string name = other[0].text(); name != names[0]) names.push_back(name);
    own(d).set("name", JsonValue(names[0]));
    if (!isOfficer(d)) choose(d); // others do it, as some may have left or the player has changed orders
    knockout(d).begin(std::move(names), own(d).number("start"));
}

void fight(Deed& d, int upTo) {
    knockout(d).fight(upTo, [&d](auto& order) { return armyOf(d, order); });
}

// A round as the client knows it, also the one that comes next. Before that nobody knows who will meet.
array matches(Deed& d, size_t round) {
    const auto race = knockout(d);
    const auto at = race.left(round);
    const auto fought = race.rounds();
    const bool done = round < fought.size();
    const size_t turned = at.size() == 2; // the upper half of the final is told as the right one
    const std::string me = own(d).text("name");
    array list;
    for (size_t i = 0; i + 1 < at.size(); i += 2) {
        const std::string &left = at[i + turned], &right = at[i + 1 - turned];
        const auto match = done ? fought[round][i / 2] : practice::Knockout::Match();
        const int self = left == me ? 1 : right == me ? 2 : 0;
        list.push_back(JsonObject{{"left", left}, {"right", right}, {"done", int(done)},
            {"win", int(done && match.uid == right)}, {"self", self}, {"combatid", match.combatid}});
    }
    return list;
}

// One reward is for taking part, one for each round that the player's order has won, and the last for cheering.
bool earned(Deed& d, size_t reward) { // in this tournament; one from the last can still wait
    if (reward + 1 == own(d).rows("rewards").size()) return own(d).number("agree") != 1;
    return reward <= size_t(knockout(d).won(own(d).text("name")));
}

void earn(Deed& d) {
    array& all = own(d).rows("rewards");
    for (size_t i = 0; i + 1 < all.size(); ++i)
        if (all[i] == JsonValue(0) && earned(d, i)) all[i] = 1;
}

std::string rewardOf(Deed& d, int id) { // empty: there is none; whoever fights gets more
    auto* row = d.design.of<KingWarTables>().UnionTournamentRewardList[id];
    const bool fights = std::ranges::any_of(own(d).list("team"),
        [&](auto& one) { return Json(one)["uid"].text() == d.role.text("uid"); });
    std::string all;
    for (int i = 0; row && i < (fights ? d.design.number("union_tournament_multi") : 1); ++i)
        all += ";" + row->res;
    return all;
}

// What still waits when the next tournament begins comes by letter. While such a letter is unopened, it stays where it
// is: somebody may leave the window open for days.
void sendLeft(Deed& d) {
    constexpr const char* title = "锦标赛的奖励";
    auto waits = [](Json letter) { return letter["title"].text() == title && practice::hasGift(letter.members()); };
    if (std::ranges::any_of(d.record("mail").list("list"), waits)) return;
    std::string left;
    int id = 0;
    for (auto& state : own(d).rows("rewards")) {
        ++id;
        if (state == JsonValue(1)) left += rewardOf(d, id);
        state = 0;
    }
    if (!left.empty()) practice::post(d, {title, "上一届的奖励你还没有领，都在信里。", ResInfo::together(left)});
}

// --- the hour ---

int fought(Deed& d) { // number of rounds that can be watched
    const int64_t since = int64_t(d.now()) - own(d).number("start");
    return since < 0 ? rounds : int(std::min<int64_t>(rounds, since / roundTime));
}

void keepHours(Deed& d) {
    Thing& race = own(d);
    const int64_t start = race.number("start"), now = int64_t(d.now());
    if (!start) { // the first look shows a finished tournament
        choose(d);
        begin(d);
        fight(d, rounds);
        earn(d);
        race.set("start", now + untilStart);
        return;
    }
    if (now < start) return;
    if (!knockout(d).begun(start)) {
        race.add("number", 1);
        race.set("agree", 1);
        std::ranges::replace(race.rows("rewards"), JsonValue(2), JsonValue(0)); // what was claimed can be won again
        sendLeft(d);
        begin(d);
    }
    fight(d, fought(d));
    earn(d);
    if (now >= start + rounds * roundTime + rest) race.set("start", now + untilStart);
}

void tell(Deed& d) {
    keepHours(d);
    Thing& race = own(d);
    const int64_t start = race.number("start"), now = int64_t(d.now());
    const int done = fought(d);
    const bool over = done == rounds;
    const std::string champion = knockout(d).winner();
    d.data = {{"last", champion.empty() ? "" : "第" + race.text("number") + "届冠军 " + champion}, {"next_time", start},
        {"time", now},
        {"state", now < start ? 0
                  : over      ? 2
                              : 1},
        {"round", done}, {"agree", over ? race.number("agree") : 0},
        {"reward", std::ranges::count(race.list("rewards"), JsonValue(1)) > 0 ? 1 : 0}, {"list", team(d)}};
    const char* names[] = {"race1", "race2", "race3", "race4"};
    for (size_t i = 0; i < std::size(names); ++i)
        d.data[names[i]] = matches(d, i);
    array winner;
    if (!champion.empty()) winner.push_back(JsonObject{{"left", champion}});
    d.data["race5"] = std::move(winner);
    const int64_t end = start + rounds * roundTime;
    practice::goOnAt(d, "UnionRace.getinfo", now < start ? start : over ? end + rest : start + (done + 1) * roundTime);
}

// --- who fights for the order ---

void onlyOfficers(Deed& d) {
    if (!isOfficer(d)) d.refuse("高级骑士以上才能选人");
}

void save(Deed& d) {
    onlyOfficers(d);
    keepHours(d);
    place(d, StringUtil::Split(d.request["uids"].text(), ','));
    tell(d);
}

void choosing(Deed& d) {
    onlyOfficers(d);
    keepHours(d);
    choose(d);
    tell(d);
}

void list(Deed& d) {
    keepHours(d);
    array all;
    for (auto& f : fighters(d)) {
        int pos = 0;
        for (Json one : own(d)["team"])
            if (one["uid"].text() == f.uid) pos = one["pos"].number();
        all.push_back(
            JsonObject{{"uid", f.uid}, {"name", f.name}, {"mod", f.mod}, {"quality", f.quality}, {"level", f.level},
                {"job", (f.weapon - 1) * 3 + 1}, {"cpi", f.cpi}, {"pos", pos}, {"weapon_type", f.weapon}});
    }
    d.data["list"] = std::move(all);
}

// --- rewards ---

void like(Deed& d) {
    if (own(d).number("agree") != 1) d.refuse("已经送过花了");
    own(d).set("agree", 0);
    array& all = own(d).rows("rewards");
    if (!all.empty() && all.back() == JsonValue(0)) all.back() = 1;
    d.after(0, "UnionRace.getinfo"); // a reward waits now
}

void rewards(Deed& d) {
    array all;
    for (Json state : own(d)["rewards"]) {
        const int id = int(all.size()) + 1;
        JsonObject row{{"id", id}, {"state", state.number()}, {"ename", ""}, {"eshort", ""}};
        if (id == 1) {
            row["ename"] = own(d).text("name");
            row["eshort"] = own(d).text("name").substr(0, 3);
        }
        all.push_back(std::move(row));
    }
    d.data["list"] = std::move(all);
}

void claim(Deed& d) {
    const int id = d.request["id"].number();
    array& all = own(d).rows("rewards");
    const std::string reward = rewardOf(d, id);
    if (reward.empty() || id > int(all.size()) || Json(all[size_t(id) - 1]).number() != 1) d.refuse("already_got");
    all[size_t(id) - 1] = earned(d, size_t(id) - 1) ? 2 : 0;
    const int64_t before = d.role.number("union_point");
    d.give(reward);
    practice::Orders orders(d);
    orders.gain(orders.own(), d.role.text("uid"), int(d.role.number("union_point") - before), 0);
    d.data["id"] = id;
}

void light(Deed& d) {
    const bool fresh = d.role.text("start") == "king" && !own(d).number("start"); // nobody has looked at it yet
    d.light("union_race", fresh || std::ranges::count(own(d).list("rewards"), JsonValue(1)));
}

} // namespace

Deeds KnightDuelDeeds() {
    return {
        {"doors", light},
        {"UnionRace.getinfo", tell},
        {"UnionRace.save", save},
        {"UnionRace.auto", choosing},
        {"UnionRace.getlist", list},
        {"UnionRace.agree", like},
        {"UnionRace.getrewardlist", rewards},
        {"UnionRace.reward", claim},
    };
}

// The road below the town: events are cleared, sites open, and coins and experience are picked up on the way.
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/Rival.h"
#include "data/records/Heroes.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include "practice/Deed.h"
#include "practice/Goods.h"
#include "practice/Gossip.h"
#include "practice/Letters.h"
#include "practice/Strength.h"
#include <algorithm>
#include <numeric>

namespace {

enum EventType { Fight = 1, Talk, Gift, Chest };
constexpr int eventsOfSite = 3;

const ::main& siteOf(Deed& d, int64_t id) {
    auto* row = d.design.mainList[int(id)];
    if (!row) d.refuse("前面没有路了");
    return *row;
}

struct Event {
    const main_event* row;
    int64_t seconds; // after the event before it
};

Event eventOf(Deed& d, const ::main& site, int number) { // "number" begins with 1
    auto [id, seconds] = pairOf<int, int>(number == 1 ? site.event_1 : number == 2 ? site.event_2 : site.event_3);
    auto* row = d.design.MainEventList[id];
    if (!row) d.refuse("这里什么也没有");
    return {row, seconds};
}

int64_t pointOf(Deed& d, const ::main& site, int number) { // seconds from the beginning
    int64_t all = 0;
    for (int i = 1; i <= number; ++i)
        all += eventOf(d, site, i).seconds;
    return all;
}

// The newest site is as far as the player has come; those before it are cleared.
class Road {
public:
    explicit Road(Deed& d) : d(d), own(d.record("road")) {}

    int64_t id() const { return own.number("id"); }
    int64_t openid() const { return own.number("openid"); }
    JsonObject current() const { return own["current"].value().as_object(); }
    int cleared() const { return int(own["current"]["events"].members().size()); }

    void stand(int64_t site, int cleared, int64_t gone, bool first) {
        JsonObject events;
        for (int i = 1; i <= cleared; ++i)
            events[std::to_string(i)] = 1;
        own.set("id", site);
        own.set("current", JsonObject{{"id", site}, {"point", gone}, {"startTime", int64_t(d.now())},
                               {"events", std::move(events)}, {"first", int(first)}});
        if (site == openid()) own.set("newest", own["current"].value());
    }
    void go(int64_t site) {
        if (site < 1 || site > openid()) d.refuse("还没有走到那里");
        auto& row = siteOf(d, site);
        if (d.role.number("level") < row.level_limit) d.refuse("等级不足");
        if (site < openid()) return stand(site, eventsOfSite, pointOf(d, row, eventsOfSite) + 1, false);
        Json newest = own["newest"];
        if (newest["id"].big() != site) return stand(site, 0, 0, true);
        own.set("id", site);
        own.set("current", newest.value());
        own.part("current")["first"] = 0;
    }
    void open(int64_t site) { own.set("openid", site); }

    // The power of those who have won the last fight here. They wait for the player and grow no more, and who wins once
    // more gets tired, so that nobody is held up for long. 0: nobody waits.
    int64_t waits() const { return own["current"]["waits"].big(); }
    void fought(int64_t power, bool won) {
        own.part("current")["waits"] = won ? 0 : waits() ? power * 9 / 10 : power;
        own.set("newest", own["current"].value());
    }

    // True: it is this event's turn, and its point is passed.
    bool ready(int number) const {
        Json now = own["current"];
        int64_t gone = now["point"].big() + int64_t(d.now()) - now["startTime"].big();
        return number == cleared() + 1 && number <= eventsOfSite && gone > pointOf(d, siteOf(d, id()), number);
    }
    void clear(int number) {
        practice::part(own.part("current"), "events")[std::to_string(number)] = 1;
        own.set("newest", own["current"].value());
        if (number == eventsOfSite && d.design.mainList[int(id()) + 1]) open(id() + 1);
    }

    void count() const {
        constexpr int quest = 601;
        d.questAt(quest, practice::eventsCleared(d));
    }

    // Picks up what has gathered since the last time. However long it lay there, experience is worth one level at most:
    // a night must not end the first hour.
    int64_t pick(const std::string& kind) {
        const int64_t all = own["lies"][kind].big() + gather(kind);
        own.part("lies")[kind] = 0;
        return kind == "exp" ? std::min(all, expOfLevel()) : all;
    }
    void leave() { // keeps what this site has brought
        for (const std::string kind : {"coin", "exp", "heroexp"}) {
            const int64_t more = own["since"][kind].big() > 0 ? gather(kind) : 0;
            if (more) practice::add(own.part("lies"), kind, more);
        }
    }
    void beginToGather() { // called when a newcomer has cleared the first event
        if (own["since"]["exp"].big() > 0) return;
        pick("exp");
        pick("heroexp");
    }
    JsonObject stars() const { // the events that were cleared, by site
        JsonObject all;
        for (int64_t site = 1; site <= openid(); ++site)
            all[std::to_string(site)] = "1,2,3";
        std::string lit;
        if (own["newest"]["id"].big() == openid())
            for (auto& [number, done] : own["newest"]["events"].members())
                lit += (lit.empty() ? "" : ",") + std::string(number);
        all[std::to_string(openid())] = lit;
        return all;
    }
    bool takeBox() { return own.part("boxes").emplace(std::to_string(id()), 1).second; }

private:
    int64_t expOfLevel() const { // 0: on the last level
        auto* next = d.design.RoleLevelupExpList[int(d.role.number("level")) + 1];
        return next ? next->exp() : 0;
    }
    int64_t gather(const std::string& kind) { // what this site has brought since the last time
        auto& site = siteOf(d, id());
        const int64_t now = int64_t(d.now()), before = own["since"][kind].big(),
                      since = std::max(before, now - GameDay::length); // at most a day's worth
        own.part("since")[kind] = now;
        if (before <= 0) return 0;
        const int64_t rate = kind == "coin" ? site.coin_sec : site.team_exp_sec;
        // While a potion lasts, half as much again gathers.
        Thing& buffs = d.record("buffs");
        const std::string potion = kind == "coin" ? "buff_coin" : "buff_exp";
        const int64_t helped = std::min(now, buffs.number(potion)) - std::max(since, buffs.number(potion + " since"));
        return std::max<int64_t>(0, now - since) * rate + std::max<int64_t>(0, helped) * rate / 2;
    }
    Deed& d;
    Thing& own;
};

// --- events ---

void meet(Deed& d) {
    Road road(d);
    const int number = d.request["index"].number();
    if (!road.ready(number)) d.refuse("还没有走到那里");
    const int64_t before = road.openid();
    const main_event& event = *eventOf(d, siteOf(d, road.id()), number).row;
    bool won = true;
    if (event.type == Gift) d.pay(event.item);
    if (event.type == Fight) {
        const int64_t power = road.waits() ? road.waits() : powerAgainst(d.role.number("cpi"), event);
        won = d.fight(Fight::Adventure, power, event.model, event.event_des).won;
        road.fought(power, won);
    }
    if (won) {
        road.clear(number);
        road.count();
        road.beginToGather();
        d.give(event.award);
        constexpr int postman = 8; // the letter that he brings lies with the others
        if (event.id == postman)
            practice::post(d, {"给举旗的人", "还不知道举旗的是谁，先这样写着。\n我在雾中的渡口等你，别让旗子淋雨。"});
    }
    d.data = {{"events", road.current()["events"]}, {"openid", road.openid() > before ? road.openid() : 0},
        {"waits", road.waits()}};
}

void enter(Deed& d) {
    Road road(d);
    road.leave();
    road.go(d.request["id"].big());
    d.data = road.current();
}

void openBox(Deed& d) {
    Road road(d);
    if (!road.takeBox()) d.refuse("这里的宝箱已经打开过了");
    d.give(siteOf(d, road.id()).box_item);
    d.data = {{"boxPoint", 1}, {"boxTime", int64_t(d.now())}};
}

// --- what is picked up ---

int64_t roomForExp(Deed& d, const Thing& hero) { // a new level takes a meal
    auto* next = d.design.HeroExpList[int(hero.number("level")) + 1];
    if (hero.gone || hero.number("pos") < 1 || !next) return 0;
    return std::max<int64_t>(0, next->getExp() - 1 - hero.number("exp"));
}

int64_t usefulExp(Deed& d, int64_t exp) { // the part of it for which at least one hero has room
    int64_t most = 0;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        most = std::max(most, roomForExp(d, hero));
    return std::min(exp, most);
}

void teachHeroes(Deed& d, int64_t exp) {
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (const int64_t room = roomForExp(d, hero)) hero.add("exp", std::min(exp, room));
}

void claimEarnings(Deed& d) {
    const JsonValue told = d.role["balance"].value(); // a copy: the role grows below
    Json earned = told;
    if (earned["time"].big() <= 0) d.refuse("已经领取过了");
    for (auto kind : {"coin", "exp"})
        d.add(kind, earned[kind].big());
    teachHeroes(d, earned["hero_exp"].big());
    for (auto& item : ResInfo::str2list(earned["res"].text())) // without a pop-up, as the window has shown them
        d.add(item.key, item.num);
    d.data = {{"coin", earned["coin"].big()}, {"exp", earned["exp"].big()}, {"heroExp", earned["hero_exp"].big()},
        {"login", 1}};
    d.role.set("balance", JsonObject());
}

void pickUp(Deed& d) {
    if (d.request["login"].number()) return claimEarnings(d);
    Road road(d);
    const auto asked = StringUtil::Split(d.request["type"].text(), ',');
    auto lay = [&](const char* kind) { return std::ranges::find(asked, kind) != asked.end(); };
    constexpr int inBox = 100;
    const int64_t coin = (lay("coin") ? road.pick("coin") : 0) + (lay("box") ? inBox : 0);
    const int64_t exp = lay("exp") ? road.pick("exp") : 0;
    const int64_t heroExp = lay("heroexp") ? usefulExp(d, road.pick("heroexp")) : 0;
    d.add("coin", coin);
    d.add("exp", exp);
    teachHeroes(d, heroExp);
    d.data = {{"coin", coin}, {"exp", exp}, {"heroExp", heroExp}};
}

// A player who comes back after a while hears what the heroes have earned.
void tellEarnings(Deed& d) {
    constexpr int64_t while_ = 600; // after a shorter time only the connection was lost
    Road road(d);
    Json told = d.role["balance"];
    if (told["time"].big() > 0) return void(d.data["balance"] = told.value());
    const int64_t since = d.record("road")["since"]["coin"].big(), time = int64_t(d.now()) - since,
                  away = d.request["away"].big(time);
    if (d.role.number("level") < 2 || !since || std::min(time, away) < while_) return;
    const int64_t coin = road.pick("coin"), exp = road.pick("exp"), heroExp = usefulExp(d, road.pick("heroexp"));
    JsonObject earned{{"time", std::min(time, GameDay::length)}, {"away", away}, {"coin", coin}, {"exp", exp},
        {"hero_exp", heroExp}, {"cpi", 0}, {"res", ""}};
    d.role.set("balance", earned);
    d.data["balance"] = std::move(earned);
}

// The place in the arena, and the power that is needed to go on: against who waits here, or else at the next site.
void advise(Deed& d) {
    Road road(d);
    auto* next = d.design.mainList[int(road.id()) + 1];
    d.data["cpi"] = road.waits() ? road.waits() : (next ? *next : siteOf(d, road.id())).cpi_limit;
    Thing& arena = d.record("arena");
    auto& all = arena.rows("ranking");
    const auto own = std::ranges::find(all, JsonValue(d.role.text("uid")));
    d.data["arena_id"] = arena.number("id");
    d.data["arena_rank"] = own == all.end() ? 0 : own - all.begin() + 1;
}

// --- the beginning ---

// Feeds a hero up to this level. Who outgrows the highest one has evolved.
void feed(Deed& d, Thing& hero, int64_t level) {
    const int64_t first = d.design.number("hero_default_level_max");
    int64_t most = first;
    int evolved = 0;
    while (most < level) {
        auto* next = d.design.getUpgradeByQuality(int(hero.number("quality")), evolved + 1);
        if (!next) break;
        most = first + next->level_cap;
        ++evolved;
    }
    hero.set("upgrade_level", evolved);
    hero.set("level", std::min(level, most));
}

// Feeds the heroes until a party has this power, whoever is in it.
void eatWell(Deed& d, int level, int64_t needed) {
    constexpr int least = 2, most = 12; // levels above the player's
    const auto places = size_t(practice::openPlaces(d.design, level));
    auto& heroes = d.list("RoleHero.getHeros");
    for (int more = least; more <= most; ++more) {
        for (auto& [pid, hero] : heroes)
            feed(d, hero, level + more);
        practice::strengthOf(d);
        std::vector<int64_t> powers;
        for (auto& [pid, hero] : heroes)
            powers.push_back(hero.number("cpi"));
        std::ranges::sort(powers);
        powers.resize(std::min(powers.size(), places)); // the weakest ones
        if (std::accumulate(powers.begin(), powers.end(), int64_t()) > needed) return;
    }
}

// A player who begins at a later level has come as far on the road: the next event is ready and brings the next level.
// The gifts of earlier events are there, too, and everybody has eaten well.
void begin(Deed& d) {
    Road road(d);
    auto& own = d.record("road");
    own.set("since", JsonObject{{"coin", int64_t(d.now())}});
    const int level = int(d.role.number("level"));
    if (d.role.text("start") != "new") return road.beginToGather();
    if (level < 2) return road.stand(1, 0, 0, false);

    int64_t site = 1;
    while (d.design.mainList[int(site) + 1] && d.design.mainList[int(site) + 1]->level_limit <= level)
        ++site;
    const auto& row = siteOf(d, site);
    const int number = std::clamp(level - row.level_limit + 1, 1, eventsOfSite);
    for (int64_t past = 1; past <= site; ++past) {
        for (int i = 1; i <= eventsOfSite && (past < site || i < number); ++i) {
            const std::string& award = eventOf(d, siteOf(d, past), i).row->award;
            const size_t rest = award.find(';'); // skips the experience, which the level already includes
            if (rest != award.npos) d.give(award.substr(rest + 1));
        }
    }
    int64_t needed = 0; // the power to get past the monsters of this site
    for (int i = 1; i <= eventsOfSite; ++i)
        needed = std::max<int64_t>(needed, eventOf(d, row, i).row->cpi);
    eatWell(d, level, needed);
    constexpr int evolutions = 501; // the quest
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (const auto times = int(hero.number("upgrade_level"))) d.quest(evolutions, times);
    road.open(site);
    road.stand(site, number - 1, pointOf(d, row, number) + 1, false);
    road.count();
    road.beginToGather();
    auto* next = d.design.RoleLevelupExpList[level + 1];
    const std::string award = eventOf(d, row, number).row->award; // "2:exp:400;…"
    const auto brings = ResInfo::str2info(award.substr(0, award.find(';')));
    if (next) d.role.set("exp", std::max<int64_t>(0, next->exp() - (brings ? brings->num : 0)));
}

} // namespace

Deeds RoadDeeds() {
    return {
        {"begin", begin},
        {"RoleExplore.event", meet},
        {"RoleExplore.start", enter},
        {"RoleExplore.getlist", [](Deed& d) { d.data = {{"list", Road(d).stars()}}; }},
        {"RoleExplore.box", openBox},
        {"RoleExplore.update", pickUp},
        {"enter", tellEarnings}, // the login tells them
        {"RoleExplore.balance", tellEarnings},
        {"Guide.getinfo", advise},
    };
}

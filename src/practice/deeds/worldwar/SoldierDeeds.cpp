// Heroes of the world war take in soldiers: for resources and time, or at once from the reserve.
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "practice/wars/Research.h"
#include "practice/wars/Troops.h"

namespace {
using boost::json::array;
using practice::in, practice::Troops, practice::WorldMap;

constexpr const char* done = "WorldWar.conscriptdone";
int64_t now(Deed& d) { return int64_t(d.now()); }

struct Army {
    Deed& d;
    WorldMap world{d};
    Troops troops{d, world};

    double each() { // seconds for a soldier
        return double(d.design.real("wow_troop_conscription_per")) * double(100 - troops.hurry()) / 100;
    }
    std::map<int, int> wanted() { // soldiers by hero
        std::map<int, int> all;
        for (auto& one : StringUtil::Split(d.request["list"].text(), ';')) {
            const auto [pid, num] = pairOf<int, int>(one);
            if (num <= 0) d.refuse("请先选择士兵数量");
            all[pid] += num;
        }
        return all;
    }
    void check(int pid, int troop) {
        if (!troops.known(troop) || !troops.leads(pid) || in(troops.hero(pid), "troop").number() != troop)
            d.refuse("这位英雄不在部队里");
    }
    void draw(int num) { // takes them from the reserve
        const int left = troops.reserve() - num;
        if (left < 0) d.refuse("预备兵不足");
        troops.reserve(left);
    }
    JsonObject tell(int pid) {
        const JsonObject& hero = troops.hero(pid);
        return {{"heroid", pid}, {"num", in(hero, "num").number()}, {"conscript", in(hero, "conscript").number()},
            {"expire", in(hero, "expire").big()}};
    }
    void answer(int troop, int reserve, array list) {
        d.data = {{"troopid", troop}, {"reserve", reserve}, {"rnum", troops.reserve()}, {"rmax", troops.reserveMost()},
            {"rexpire", 0}, {"list", std::move(list)}};
    }
    void finish(int pid) { // the new soldiers have arrived
        JsonObject& hero = troops.hero(pid);
        hero["num"] = in(hero, "num").number() + in(hero, "conscript").number();
        hero.erase("conscript");
        hero.erase("expire");
    }
};

void conscript(Deed& d) {
    Army army{d};
    const int troop = d.request["troopid"].number();
    const bool reserve = d.request["reserve"].number();
    if (const int state = in(army.troops.tellTroop(troop), "state").number(); state > 1) d.refuse("部队不在城里");
    array list;
    const double each = army.each();
    for (auto& [pid, num] : army.wanted()) {
        army.check(pid, troop);
        JsonObject& hero = army.troops.hero(pid);
        if (in(hero, "conscript").number()) d.refuse("这位英雄正在征兵");
        if (in(hero, "num").number() + num > army.troops.room(pid)) d.refuse("带不了这么多士兵");
        if (const std::string cost = army.troops.cost(pid, num); !cost.empty()) d.pay(cost);
        hero["conscript"] = num;
        if (reserve) {
            army.draw(num);
            army.finish(pid);
        } else {
            const double wait = std::max(1., each * num);
            army.troops.drafted(num);
            hero["expire"] = now(d) + int64_t(wait);
            d.after(wait, done, {{"hero", pid}});
        }
        list.push_back(army.tell(pid));
    }
    army.answer(troop, reserve, std::move(list));
}

void conscripted(Deed& d) {
    Army army{d};
    const int pid = d.request["hero"].number();
    const int64_t end = in(army.troops.hero(pid), "expire").big();
    if (!end || end > now(d) + 1) return; // cancelled or finished early; perhaps others are being recruited
    army.finish(pid);
    d.data = {{"list", JsonObject{{std::to_string(pid), in(army.troops.hero(pid), "num").number()}}}};
}

void cancel(Deed& d) {
    Army army{d};
    const int pid = d.request["heroid"].number();
    JsonObject& hero = army.troops.hero(pid);
    const int num = in(hero, "conscript").number();
    if (!num) d.refuse("士兵已经到了");
    d.bring(army.troops.refund(pid, num));
    hero.erase("conscript");
    hero.erase("expire");
    d.data = {{"heroid", pid}};
}

void speed(Deed& d) {
    Army army{d};
    const int troop = d.request["troopid"].number();
    const double each = army.each();
    array list;
    for (auto& [pid, num] : army.wanted()) {
        army.check(pid, troop);
        JsonObject& hero = army.troops.hero(pid);
        const int waits = in(hero, "conscript").number();
        if (!waits) d.refuse("士兵已经到了");
        army.draw(num);
        const int64_t end = in(hero, "expire").big() - int64_t(std::lround(each * num));
        if (end <= now(d) || num >= waits) {
            army.finish(pid);
        } else {
            hero["num"] = in(hero, "num").number() + num;
            hero["conscript"] = waits - num;
            hero["expire"] = end;
            d.after(double(end) - d.now(), done, {{"hero", pid}});
        }
        list.push_back(army.tell(pid));
    }
    army.answer(troop, 0, std::move(list));
}

} // namespace

Deeds SoldierDeeds() {
    return {
        {"WorldWar.conscript", conscript},
        {done, conscripted},
        {"WorldWar.cancel", cancel},
        {"WorldWar.speed", speed},
    };
}

// Research in the player's city of the world war, and the exchange that it opens.
#include "data/ResInfo.h"
#include "practice/wars/Research.h"
#include "worldwar/economy/ExchangeRate.h"

namespace {
using practice::in, practice::Research;

constexpr const char *all = "WorldWar.tech", *done = "WorldWar.techdone";
int64_t now(Deed& d) { return int64_t(d.now()); }

void catchUp(Deed& d) { // earlier programs let some sciences begin at a lower level
    for (auto& [id, science] : d.list(all))
        if (auto* row = d.design.of<WorldEconomyTables>().WowCityScienceList[toNumber(id)])
            if (science.number("level") < row->start_level) science.set("level", row->start_level);
}

void look(Deed& d) { // the file tells how long the first researches take; from the first look on they have a fixed end
    constexpr int64_t longest = 1'000'000;
    for (auto& [id, science] : d.list(all)) {
        const int64_t left = science.number("expire");
        if (!left || left > longest) continue;
        science.set("expire", now(d) + left);
        d.after(double(left), done, {{"id", toNumber(id)}});
    }
}

void begin(Deed& d) {
    const int id = d.request["id"].number();
    const Research research(d);
    const auto science = research.rules.HandleFormation(id);
    if (!science.row || research.rules.checkOpen(id)) d.refuse("这项科技还没有开放");
    if (!science.next) d.refuse("已经研究到最高等级");
    if (science.runs()) d.refuse("正在研究");
    if (research.rules.checkFull()) d.refuse("两架望远镜都在使用");
    const int64_t given = d.role.number("ticket"); // given diamonds buy no research
    d.role.set("ticket", 0);
    d.pay(science.next->cost);
    d.role.set("ticket", given);
    const int64_t end = now(d) + science.next->cd;
    const int level = science.own ? science.own->level : science.row->start_level;
    d.list(all)[std::to_string(id)].set({{"id", id}, {"level", level}, {"expire", end}});
    d.after(science.next->cd, done, {{"id", id}});
    d.data = {{"id", id}, {"level", level}, {"expire", end}};
}

void hurry(Deed& d) {
    const int id = d.request["id"].number();
    auto& sciences = d.list(all);
    auto science = sciences.find(std::to_string(id));
    if (science == sciences.end() || !science->second.number("expire")) d.refuse("研究已经完成");
    d.pay(d.design.setting("wow_science_clearcd_cost"));
    science->second.set("expire", now(d));
    d.after(.1, done, {{"id", id}});
}

void finish(Deed& d) {
    const int id = d.request["id"].number();
    auto& sciences = d.list(all);
    const int64_t end = sciences[std::to_string(id)].number("expire");
    if (!end || end > now(d) + 1) return; // finished early, and perhaps the next level has begun
    Research research(d);
    const int level = research.level(id) + 1;
    for (int changed : research.rules.finish(id, level)) {
        auto& science = research.known[changed];
        sciences[std::to_string(changed)].set({{"id", changed}, {"level", science.level}, {"expire", 0}});
    }
    d.data = {{"id", id}, {"level", level}};
}

// The price is rounded up.
void exchange(Deed& d) {
    const std::string source = d.request["source"].text(), target = d.request["target"].text();
    const int64_t num = d.request["num"].big();
    auto orb = [](std::string_view key) { return key.ends_with("tama"); };
    auto known = [&](const std::string& key) {
        return orb(key) || key == "wood" || key == "rock" || key == "food" || key == "iron";
    };
    constexpr int road = 29;
    if (!Research(d).level(road)) d.refuse("商路还没有开通");
    if (!known(source) || !known(target) || source == target || orb(source) != orb(target) || num <= 0)
        d.refuse("不能这样交换");
    const auto rate =
        ExchangeRate::read(d.design.setting(orb(source) ? "wow_rune_resource_exchange" : "wow_resource_exchange"));
    if (!rate.valid()) d.refuse("商路还没有开通");
    d.take(source, rate.priceOf(num));
    d.add(target, num);
}

} // namespace

Deeds ScienceDeeds() {
    return {
        {"resume", catchUp},
        {all, look},
        {"WorldWar.upgradeTech", begin},
        {"WorldWar.speedTech", hurry},
        {done, finish},
        {"WorldWar.exchange", exchange},
    };
}

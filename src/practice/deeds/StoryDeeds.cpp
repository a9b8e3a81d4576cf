// Stories of heroes: each is read once.
#include "data/records/Heroes.h"
#include "practice/Stories.h"
#include <set>

static std::set<int> untold(Deed& d) {
    auto& record = d.record("stories");
    std::set<int> all;
    for (Json id : record["list"])
        all.insert(id.number());
    if (d.role.text("start") == "new")
        for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
            if (!hero.gone && hero.number("master") != 1) all.insert(int(hero.number("sysid")));
    for (Json id : record["read"])
        all.erase(id.number());
    return all;
}

void practice::tellOfStory(Deed& d, int hero) {
    Thing& record = d.record("stories");
    if (!contains(record["list"], hero)) record.rows("list").push_back(hero);
    if (!untold(d).contains(hero)) return;
    record.set("waits", 1);
    d.tell("RoleScout.notify", {{"first", boost::json::array{hero}}});
}

static void read(Deed& d) {
    int id = d.request["id"].number();
    auto* hero = d.design.heroList[id];
    if (!hero || !untold(d).contains(id)) d.refuse("这个故事已经听过了");
    d.give(hero->reward);
    d.record("stories").rows("read").push_back(id);
    d.data = {{"uid", id}};
}

Deeds StoryDeeds() {
    return {
        {"RoleScout.getHeroNews",
            [](Deed& d) {
                boost::json::array list;
                for (int id : untold(d))
                    list.push_back(id);
                d.data["list"] = std::move(list);
                d.record("stories").set("waits", 0);
            }},
        {"RoleScout.getHeroReward", read},
    };
}

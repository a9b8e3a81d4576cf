// Requests of the town's windows.
#include "data/records/Factions.h"
#include "data/records/Heroes.h"
#include "practice/wars/Faction.h"

static constexpr std::string_view furtherHeads[] = {"townBard", "townWitch"};

static std::vector<int> heads(Deed& d) { // the lead hero's comes first, then those of all heroes whom the player has
    std::set<int> others;
    std::vector<int> all;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (const int who = int(hero.number("sysid")); hero.number("master"))
            all.push_back(who);
        else
            others.insert(who);
    all.insert(all.end(), others.begin(), others.end());
    return all;
}

static void tellHeads(Deed& d) {
    const auto all = heads(d);
    d.data = {{"custom", 0}, {"list", toJson(all)},
        {"list_ex", boost::json::array(std::begin(furtherHeads), std::end(furtherHeads))}};
    for (size_t i = 1; i < all.size(); ++i)
        if (auto* hero = d.design.heroList[all[i]]; hero && hero->model == d.role.text("icon"))
            d.data["custom"] = all[i];
}

static void changeHead(Deed& d) {
    const auto all = heads(d);
    std::string head = d.request["heroid"].text();
    if (d.request["type"].number() == 1) {
        if (std::ranges::find(furtherHeads, head) == std::end(furtherHeads)) d.refuse("没有这个头像");
    } else {
        const int wanted = d.request["heroid"].number(), id = wanted ? wanted : all.front();
        auto* hero = d.design.heroList[id];
        if (!hero || std::ranges::find(all, id) == all.end()) d.refuse("还没有这位英雄");
        head = hero->model;
    }
    d.role.set({{"icon", head}, {"mod", head}});
}

// The first time is free, as it is for a new name.
static void changeFaction(Deed& d) {
    const int id = d.request["id"].number();
    if (!d.design.LeagueInfoList[id]) d.refuse("没有这个阵营");
    if (d.role.number("league_change")) d.pay(d.design.setting("change_league_req"));
    practice::enterFaction(d, id);
    d.role.add("league_change", 1);
    d.data["id"] = id;
}

static void beginSession(Deed& d) { // besides what replies/Role.getInfo.json tells
    d.data["hero"] = JsonObject{{"storyTip", d.record("stories").number("waits")}};
    d.after(0, "Chat.logs");
    d.after(0, "Tavern.getinfo");
    d.after(0, "Act7Day.getinfo");
    d.after(3, "MsgBox.message", d.look("Record.greeting", {}).as_object());
}

Deeds HubDeeds() {
    return {
        {"day", [](Deed& d) { d.role.add("server_day", d.request["days"].big()); }},
        {"Role.getInfo", beginSession},
        {"Role.rename",
            [](Deed& d) {
                if (d.role.number("rename_num")) d.pay(d.design.setting("change_name_req"));
                for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
                    if (hero.number("master")) hero.set("name", d.request["name"].value());
            }},
        {"League.change", changeFaction},
        {"Role.sign", [](Deed& d) { d.role.set("sign", d.request["text"].value()); }},
        {"Role.getmod", tellHeads},
        {"Role.setmod", changeHead},
    };
}

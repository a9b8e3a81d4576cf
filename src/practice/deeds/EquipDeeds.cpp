// Equipment on the teams: there are five, one for each weapon type.
#include "data/ItemInfo.h"
#include "data/records/Items.h"
#include "practice/Deed.h"
#include "practice/Goods.h"

static constexpr int places = 5;

// The sum of all that a team wears, and its bonus.
static JsonObject summed(Deed& d, int type, const JsonObject& worn) {
    JsonObject effect;
    int64_t cpi = 0, grade = 99, level = 999;
    for (auto& [slot, id] : worn) {
        Thing& item = d.item(Json(id).number());
        item.set("flag", 1); // is worn
        cpi += item.number("cpi");
        grade = std::min<int64_t>(grade, d.design.ItemList[item.text("sysid")]->effect_base);
        level = std::min(level, item.number("level"));
        for (auto* part : {"major", "minor"})
            for (auto& [name, value] : item[part].members())
                effect[name] = Json(effect[name]).big() + Json(value).big();
    }
    const new_equip_bonus* bonus = nullptr;
    for (auto& row : d.design.NewEquipBonusList) // the highest one first
        if (!bonus && worn.size() == places && row.effect_base <= grade && row.enhance <= level) bonus = &row;
    return {{"type", type}, {"equip", worn}, {"effect", std::move(effect)}, {"cpi", cpi},
        {"bonus", bonus ? bonus->id : 0}, {"bonus_cpi", bonus ? cpi * bonus->bonus_rate / 100 : 0}};
}

// Puts a piece on, or with 0 takes off what is there.
static void dress(Deed& d, int id) {
    const int type = d.request["type"].number();
    const std::string slot = d.request["pos"].text();
    auto rows = d.design.getEquipIndexList(type);
    if (std::ranges::find(rows, slot, [](auto* row) { return row->equip_type; }) == rows.end())
        d.refuse("这支队伍用不上它");

    Thing& own = d.record("teams");
    if (!own.row("list", type, "type")) own.rows("list").push_back(JsonObject{{"type", type}});
    JsonObject &team = *own.row("list", type, "type"), worn;
    for (auto& [at, piece] : practice::in(team, "equip").members()) {
        Thing& item = d.item(Json(piece).number());
        if (d.design.ItemList[item.text("sysid")]->equip_type == slot)
            item.set("flag", 0);
        else
            worn[at] = piece;
    }
    if (id) {
        Thing& item = d.item(id);
        auto* row = d.design.ItemList[item.text("sysid")];
        if (!row || row->equip_type != slot || item.number("flag")) d.refuse("这件装备现在穿不上");
        if (d.role.number("level") < row->use_level) d.refuse("达到" + std::to_string(row->use_level) + "级才能装备");
        int free = 1;
        while (worn.contains("s" + std::to_string(free)))
            ++free;
        worn["s" + std::to_string(free)] = std::to_string(id);
    }
    team = summed(d, type, worn);
    if (id) d.questAt(401, d.wearing());
    d.data["list"] = own["list"].value();
}

// The files tell only what chance has made of a piece and who wears it, and earlier programs have counted less. What a
// team wears is kept, so the files may no longer have a piece of it. Whoever has left with an earlier program wears
// their runes still.
static void complete(Deed& d) {
    Things &items = d.list("RoleItem.list"), &heroes = d.list("RoleHero.getHeros");
    for (auto& [id, item] : items)
        item.all = practice::newItem(d.design, item.all).all;
    auto isThere = [&](const std::string& id) {
        auto item = items.find(id);
        return item != items.end() && d.design.ItemList[item->second.text("sysid")];
    };
    for (auto& team : d.record("teams").rows("list")) {
        JsonObject worn;
        for (auto& [slot, id] : Json(team)["equip"].members())
            if (isThere(Json(id).text())) worn[slot] = id;
        team = summed(d, Json(team)["type"].number(), worn);
    }
    for (auto& [id, rune] : d.list("WorldWar.getRuneList"))
        if (!heroes.contains(rune.text("heroid"))) rune.set("heroid", 0);
}

Deeds EquipDeeds() {
    return {
        {"resume", complete},
        {"RoleTeam.takeon2", [](Deed& d) { dress(d, d.request["itemid"].number()); }},
        {"RoleTeam.takeoff2", [](Deed& d) { dress(d, 0); }},
    };
}

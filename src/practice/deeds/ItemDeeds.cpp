// The bag: selling, opening and using items.
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "practice/Combos.h"
#include "practice/GoldenTicket.h"
#include "practice/Goods.h"
#include "practice/Stories.h"
#include <set>

// The contents as reward texts. A chest holds one of several.
static std::vector<std::string_view> contents(std::string_view sysid) {
    static constexpr std::pair<std::string_view, std::string_view> all[] = {
        {"gift_start", "2:coin:5000;3:food_1:10;3:mainhand_1:1"},
        {"gift_10", "2:coin:10000;3:food_2:5"},
        {"gift_20", "2:coin:20000;3:food_2:10"},
        {"gift_30", "2:coin:40000;3:food_3:10"},
        {"gift_40", "2:coin:80000;3:food_3:20;3:call_ticket:5"},
        {"gift_70", "2:coin:200000;3:food_5:10;3:call_ticket_gold:2"},
        {"gift_festival", "2:ticket:100;3:food_3:3"},
        {"chest_wood", "2:coin:500-1500"},
        {"chest_wood", "3:food_1:1-5"},
        {"chest_iron", "2:coin:2000-5000"},
        {"chest_iron", "3:iron_ore:5-10"},
        {"chest_silver", "3:food_3:1-3"},
        {"chest_silver", "3:mithril_ore:2-4"},
        {"chest_gold", "3:call_ticket:1-3"},
        {"chest_gold", "3:food_4:1-2"},
        {"chest_dragon", "3:dragon_fang:3-5"},
        {"chest_dragon", "3:call_ticket_gold:5-8"},
        {"alloy_scrap", "2:merge_point:10"},
        {"wake_stone_1", "3:stone_hp_2:1"},
        {"wake_stone_2", "3:stone_hp_3:1"},
        {"wake_stone_3", "3:stone_hp_4:1"},
    };
    std::vector<std::string_view> out;
    for (auto& [id, reward] : all)
        if (id == sysid) out.push_back(reward);
    return out;
}

static const item_info& rowOf(Deed& d, const Thing& item) {
    auto* row = d.design.ItemList[item.text("sysid")];
    if (!row) d.refuse("没有这件道具");
    return *row;
}

static void sell(Deed& d) {
    Thing& item = d.item(d.request["id"].number());
    int64_t num = d.request["num"].big();
    auto& row = rowOf(d, item);
    if (!row.can_sell || item.number("is_lock") || item.number("flag")) d.refuse("这件道具不能出售");
    d.take(item, num);
    d.add("coin", num * row.sell_price);
}

static Thing& hungriest(Deed& d) { // somebody in the formation
    Thing* found = nullptr;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (!hero.gone && hero.number("pos") && hero.number("level") < hero.number("level_max") &&
            (!found || hero.number("level") < found->number("level")))
            found = &hero;
    if (!found) d.refuse("出战的英雄都吃饱了");
    return *found;
}

// Pieces become their hero or item, stones the next kind.
static void merge(Deed& d, const std::string& sysid, int64_t times) {
    auto* row = d.design.ItemList[sysid];
    if (!row || times < 1) d.refuse("没有这件道具");
    if (auto [needed, whole] = pairOf<int>(row->compose); !whole.empty()) {
        d.take(sysid, times * needed);
        return d.add(whole, times);
    }
    for (auto& recipe : d.design.HeroAwakeMergeList) {
        auto from = ResInfo::str2info(recipe.material_req);
        if (!from || from->key != sysid) continue;
        for (; times > 0; --times) {
            d.take(sysid, 3 * from->num);
            d.pay(recipe.gold_req);
            d.add(recipe.id, 1);
        }
        return;
    }
    d.refuse("这件道具不能合成");
}

static void mergeMany(Deed& d) { // "piece_1046:1;piece_1052:2"
    for (auto& entry : StringUtil::Split(d.request["data"].text(), ';')) {
        auto [piece, times] = pairOf<std::string, int>(entry);
        merge(d, piece, times);
    }
}

// In older records cards of the same hero are one item.
static void separateCards(Deed& d) {
    std::map<std::string, int64_t> more;
    for (auto& [id, item] : d.list("RoleItem.list")) {
        const std::string sysid = item.text("sysid");
        if (item.gone || item.number("num") < 2 || !practice::isSingle(d.design, sysid)) continue;
        more[sysid] += item.number("num") - 1;
        item.set("num", 1);
    }
    for (auto& [sysid, num] : more)
        d.add(sysid, num);
}

static void lock(Deed& d) {
    Thing& item = d.item(d.request["itemid"].number());
    item.set("is_lock", item.number("is_lock") ? 0 : 1);
}

// A new hero fights at once if there is room, and nobody stronger rests on the bench.
static void takeFreePlace(Deed& d, Thing& guest) {
    std::set<int64_t> taken;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros")) {
        if (hero.gone) continue;
        taken.insert(hero.number("pos"));
        if (!hero.number("pos") && hero.number("cpi") > guest.number("cpi")) return;
    }
    for (int64_t pos = 1; pos <= d.role.number("fight_max"); ++pos) {
        if (taken.contains(pos)) continue;
        guest.set("pos", pos);
        return d.questAt(201, d.fighting());
    }
}

static void invite(Deed& d, int hero) {
    takeFreePlace(d, d.join(hero));
    practice::tellOfStory(d, hero);
}

// Potions work one after the other, each for an hour.
static void drink(Deed& d, const std::string& potion, int64_t num) {
    Thing& buffs = d.record("buffs");
    const int64_t now = int64_t(d.now()), until = buffs.number(potion);
    if (until <= now) buffs.set(potion + " since", now);
    buffs.set(potion, std::max(until, now) + 3600 * num);
}

// Each lamp lights the way to one treasure more in every maze.
static void lightLamps(Deed& d, int64_t num) {
    Thing& mazes = d.record("maze");
    for (std::string maze : {"1", "2", "3"}) {
        practice::add(mazes.part("searches"), maze, -num);
        d.role.add("maze" + maze, num);
    }
}

static void use(Deed& d) {
    Thing& item = d.item(d.request["id"].number());
    int64_t num = d.request["num"].big();
    auto& row = rowOf(d, item);
    if (!row.can_use || item.number("is_lock")) d.refuse("这件道具不能使用");
    if (d.role.number("level") < row.use_level) d.refuse("等级不足");
    if (row.kind == ItemInfo::KindFood) // as if it had been given to that hero
        return d.after(0, "RoleHero.addexp", {{"pid", hungriest(d).number("pid")}, {"sysid", row.id}, {"num", num}});
    d.take(item, num);
    if (row.type == ItemInfo::TypeBuff) return drink(d, row.id, num);
    if (row.id == "maze_lamp") return lightLamps(d, num);
    if (row.id == "call_ticket_gold") return practice::openGoldenTickets(d, int(num));
    auto inside = contents(row.id);
    const auto combos = practice::combosOf(d);
    for (; num > 0; --num)
        if (row.type == ItemInfo::TypeHero)
            invite(d, pairOf<std::string, int>(row.loot_id).second);
        else if (!inside.empty())
            d.give(inside[size_t(d.chance(int(inside.size())))]);
        else
            d.refuse("这件道具现在用不上");
    practice::tellCombos(d, combos);
}

Deeds ItemDeeds() {
    return {
        {"resume", separateCards},
        {"RoleItem.sell", sell},
        {"RoleItem.use", use},
        {"RoleItem.merge", [](Deed& d) { merge(d, d.request["itemid"].text(), 1); }},
        {"RoleItem.mergex", mergeMany},
        {"RoleItem.lock", lock},
    };
}

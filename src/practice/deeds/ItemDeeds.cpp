// What the bag does: sells, opens, uses.
#include "data/records/Items.h"
#include "items/ItemInfo.h"
#include "practice/Deed.h"

// What is inside, as reward texts. A chest holds one of several.
static std::vector<std::string_view> contents(std::string_view sysid) {
    static constexpr std::pair<std::string_view, std::string_view> all[] = {
        {"gift_start", "2:coin:5000;3:food_1:10;3:mainhand_1:1"},
        {"gift_10", "2:coin:10000;3:food_2:5"},
        {"gift_20", "2:coin:20000;3:food_2:10"},
        {"gift_30", "2:coin:40000;3:food_3:10"},
        {"gift_40", "2:coin:80000;3:food_3:20;3:call_ticket:5"},
        {"gift_festival", "2:ticket:100;3:rose:3"},
        {"chest_wood", "2:coin:500-1500"},
        {"chest_wood", "3:food_1:1-5"},
        {"chest_iron", "2:coin:2000-5000"},
        {"chest_iron", "3:iron_ore:5-10"},
        {"chest_silver", "3:food_3:1-3"},
        {"chest_silver", "3:mithril_ore:2-4"},
        {"chest_gold", "3:call_ticket:1-3"},
        {"chest_gold", "3:food_4:1-2"},
        {"chest_dragon", "3:dragon_fang:1-2"},
        {"chest_dragon", "3:call_ticket_gold:1"},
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

static void use(Deed& d) {
    Thing& item = d.item(d.request["id"].number());
    int64_t num = d.request["num"].big();
    auto& row = rowOf(d, item);
    if (!row.can_use || item.number("is_lock")) d.refuse("这件道具不能使用");
    if (d.role.number("level") < row.use_level) d.refuse("等级不足");
    d.take(item, num);
    auto inside = contents(row.id);
    for (; num > 0; --num)
        if (row.type == ItemInfo::TypeHero)
            d.join(std::atoi(row.loot_id.substr(row.loot_id.find(':') + 1).c_str()));
        else if (!inside.empty())
            d.give(inside[size_t(d.chance(int(inside.size())))]);
        else
            d.refuse("这件道具现在用不上");
}

Deeds ItemDeeds() {
    return {
        {"RoleItem.sell", sell},
        {"RoleItem.use", use},
    };
}

// The workshop: forging, merging, breaking down and exchanging. The rules are as simple as they can be.
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "items/ItemTables.h"
#include "practice/Deed.h"
#include "practice/Goods.h"

static constexpr int bestGrade = 5;

static const item_info& rowOf(Deed& d, const Thing& item) { return *d.design.ItemList[item.text("sysid")]; }

// Gives one piece and returns it: it is the newest of all.
static Thing& give(Deed& d, const std::string& sysid) {
    d.add(sysid, 1);
    Thing* newest = nullptr;
    for (auto& [id, item] : d.list("RoleItem.list"))
        if (!item.gone && item.text("sysid") == sysid && (!newest || item.number("id") > newest->number("id")))
            newest = &item;
    if (!newest) d.refuse("没有这件装备");
    return *newest;
}

static void enrich(Deed& d, Thing& piece) { // no two pieces are quite alike
    static constexpr const char* extra[] = {"hit", "dodge", "crit", "tenacity"};
    const int grade = rowOf(d, piece).effect_base;
    piece.set("minor", JsonObject{{extra[d.chance(4)], 4 * grade + d.chance(3 * grade)}});
    piece.set("cpi", piece.number("cpi") + 40 * d.chance(5 * grade));
}

static std::vector<Thing*> chosen(Deed& d, std::string_view ids) {
    std::vector<Thing*> all;
    for (auto& id : StringUtil::Split(ids, ',')) {
        Thing& item = d.item(toNumber(id));
        if (item.number("is_lock") || item.number("flag") || std::ranges::find(all, &item) != all.end())
            d.refuse("其中有不能使用的道具");
        all.push_back(&item);
    }
    return all;
}

// --- the forge ---

static void compose(Deed& d) {
    static const std::vector<std::string> slots[] = {{"mainhand", "offhand"},
        {"chest", "legs", "helm", "boots", "glove", "belt"}, {"ring", "amulet"}};
    const int type = d.request["type"].number(), step = d.request["level"].number();
    const new_equip_compose* recipe = nullptr;
    for (auto& row : d.design.of<ItemTables>().NewEquipComposeList)
        if (row.step == step && row.type == type) recipe = &row;
    if (!recipe) d.refuse("没有这张图纸");
    if (d.role.number("level") < recipe->start_level) d.refuse("等级不足");
    for (auto* price : {&recipe->req_1, &recipe->req_2, &recipe->req_3})
        d.pay(*price);
    auto stones = ResInfo::str2info(recipe->req_extra);
    const bool helps = step + 1 < bestGrade; // if not, each piece is the best, and the stones stay in the bag
    const bool lucky = helps && stones && d.request["luckly"].number() && d.count(stones->key) >= stones->num;
    if (lucky) d.pay(recipe->req_extra);

    Thing& own = d.record("forge");
    auto& bar = own.part("show")[std::to_string(step) + "_" + std::to_string(type)].as_object();
    const int full = d.design.number("new_equip_luck_max"), best = Json(bar["key"]).number();
    int luck = Json(bar["value"]).number() + 5 + d.chance(6) + (lucky ? 15 : 0);
    const bool first = own.number("made") == 0, better = d.chance(4) == 0 && !first;
    int grade = std::min(step + 1 + better, bestGrade);
    if (luck >= full) {
        luck = 0;
        grade = std::min(best, bestGrade);
    }
    bar["value"] = luck;

    auto& pool = slots[type - 1];
    // The first piece that a role makes is one that its heroes can wear.
    const std::string slot = first ? pool.front() : pool[size_t(d.chance(int(pool.size())))];
    own.add("made", 1);
    constexpr int forging = 909; // no quest asks for it, but an event does
    d.quest(forging);
    Thing& piece = give(d, slot + "_" + std::to_string(grade));
    enrich(d, piece);
    d.data = {{"type", type}, {"level", step}, {"show", best}, {"value", luck}, {"item", piece.all}};
}

static void trade(Deed& d) {
    auto* row = d.design.of<ItemTables>().NewEquipExchangeList[d.request["id"].number()];
    if (!row || d.role.number("level") < row->visible_level) d.refuse("现在不能兑换");
    d.pay(row->req);
    d.bring(row->res);
    d.data["id"] = row->id;
}

static void bought(Deed& d) { d.data["num"] = d.record("offers").number(d.request["id"].text()); }

static void buy(Deed& d) {
    auto* row = d.design.ActGuideList[d.request["data"].number()];
    std::string id = d.request["data"].text();
    Thing& own = d.record("offers");
    if (!row || own.number(id) >= row->limit) d.refuse("今天已经买完了");
    d.pay(row->req);
    d.give(row->res);
    own.add(id, 1);
    d.data["num"] = own.number(id);
}

// --- many become one ---

static void mergeEquipment(Deed& d) {
    auto pieces = chosen(d, d.request["data"].text());
    if (pieces.size() < 2) d.refuse("至少需要两件装备");
    const std::string slot = rowOf(d, *pieces[0]).equip_type;
    int grades = 0;
    for (auto* piece : pieces) {
        if (rowOf(d, *piece).equip_type != slot) d.refuse("只能合成同一部位的装备");
        grades += rowOf(d, *piece).effect_base;
    }
    const int count = int(pieces.size()), grade = std::min((grades + count - 1) / count + (count == 6), bestGrade);
    for (auto* piece : pieces)
        d.take(*piece, 1);
    enrich(d, give(d, slot + "_" + std::to_string(grade)));
    d.add("merge_point", 5 * count);
    d.data["list"] = "3:" + slot + "_" + std::to_string(grade) + ":1;2:merge_point:" + std::to_string(5 * count);
}

static void mergeHeroes(Deed& d) {
    auto cards = chosen(d, d.request["data"].text());
    if (cards.size() != 5) d.refuse("需要五张英雄卡");
    const int group = rowOf(d, *cards[0]).hero_compose_index;
    for (auto* card : cards) {
        if (rowOf(d, *card).hero_compose_index != group) d.refuse("只能合成同一组的英雄卡");
        d.take(*card, 1);
    }
    std::vector<std::string> next;
    for (int above = group + 1; next.empty() && above >= group; --above)
        for (auto& row : d.design.ItemList)
            if (row.type == ItemInfo::TypeHero && row.hero_compose_index == above) next.push_back(row.id);
    const std::string made = next[size_t(d.chance(int(next.size())))];
    const int soul = d.chance(2) * 10 * group;
    d.add(made, 1);
    d.add("hero_soul", soul);
    d.data = {{"heroid", made}, {"soul", std::to_string(soul)}};
}

static void mergeStones(Deed& d) {
    auto* gem = d.design.of<ItemTables>().MergeGemList[d.request["itemid"].text()];
    if (!gem) d.refuse("这种石头不能合成");
    const int ensured = d.request["type"].number();
    for (int64_t times = d.request["num"].big(); times > 0; --times) {
        d.take(gem->source, 3);
        if (ensured) d.pay(ensured == 1 ? gem->ensure_item : gem->ensure_gold);
        if (ensured || d.chance(100) < gem->rate) d.add(gem->target, 1);
    }
}

// --- one becomes many ---

static void decompose(Deed& d) {
    const bool byColour = d.request["type"].number() == 0;
    const std::string value = d.request["value"].text();
    std::vector<Thing*> pieces;
    if (!byColour && !value.empty()) pieces = chosen(d, value);
    auto grades = StringUtil::Split(value, ',');
    for (auto& [id, item] : d.list("RoleItem.list")) {
        auto* row = d.design.ItemList[item.text("sysid")];
        bool spare = byColour && !item.gone && !item.number("flag") && row && row->type == ItemInfo::TypeEquip;
        if (spare && std::ranges::find(grades, std::to_string(row->effect_base)) != grades.end())
            pieces.push_back(&item);
    }
    std::map<std::string, int> counts;
    int ore = 0, hammers = 0, mithril = 0;
    for (auto* piece : pieces) {
        const int grade = rowOf(d, *piece).effect_base;
        ++counts[std::to_string(grade + 1)];
        (grade > 2 ? mithril : ore) += 3 * grade;
        hammers += grade > 1;
    }
    std::string res;
    for (auto& [sysid, num] : {std::pair("iron_ore", ore), {"mithril_ore", mithril}, {"forge_hammer", hammers}}) {
        if (!num) continue;
        res += std::string(res.empty() ? "" : ";") + "3:" + sysid + ":" + std::to_string(num);
        if (d.request["op"].number()) d.add(sysid, num);
    }
    if (d.request["op"].number())
        for (auto* piece : pieces)
            d.take(*piece, 1);
    JsonObject told;
    for (auto& [colour, count] : counts)
        told[colour] = count;
    d.data = {{"type", byColour ? 0 : 1}, {"op", d.request["op"].number()}, {"counts", told}, {"res", res}};
}

// --- the exchange shop ---

static void offer(Deed& d) { // four new pieces
    static constexpr const char* slots[] = {"mainhand", "offhand", "chest", "legs", "belt", "boots", "ring", "amulet",
        "helm", "glove"};
    JsonObject all;
    const int best = practice::gradeAt(d.design, d.role.number("level"));
    for (int i = 1; i <= 4; ++i) {
        const int grade = std::max(1, best - d.chance(2)), price = 30 * grade * grade;
        const std::string sysid = std::string(slots[d.chance(10)]) + "_" + std::to_string(grade);
        Thing piece = practice::newItem(d.design, {{"sysid", sysid}, {"num", 1}});
        enrich(d, piece);
        all[std::to_string(i)] = {{"item_info", piece.all}, {"status", 0}, {"price", price}};
    }
    d.record("shop").set("item", all);
}

static void complete(Deed& d) { // the files tell only what chance has made of the pieces
    for (auto& [place, offer] : d.record("shop").part("item")) {
        JsonObject& piece = practice::part(offer.as_object(), "item_info");
        piece = practice::newItem(d.design, piece).all;
    }
}

static void shop(Deed& d) {
    Thing& own = d.record("shop");
    if (own["item"].empty()) offer(d);
    d.data = own.all;
}

static void refresh(Deed& d) {
    Thing& own = d.record("shop");
    const int paid = int(own.number("flush_num")) - d.design.number("equip_exchange_free_num") + 1;
    if (paid > 0)
        d.take("gold", priceOf(d.design.of<ItemTables>().EquipRefreshPayList, paid, &equip_exchange_refresh::gold));
    own.add("flush_num", 1);
    offer(d);
    d.data = own.all;
}

static void exchange(Deed& d) {
    Thing& own = d.record("shop");
    auto* place = own.part("item").if_contains(d.request["id"].text());
    if (!place || Json(*place)["status"].number()) d.refuse("已经换走了");
    d.take("merge_point", Json(*place)["price"].big());
    const Json piece = Json(*place)["item_info"];
    give(d, piece["sysid"].text()).set(piece.members());
    place->as_object()["status"] = 1;
    d.data = own.all;
}

Deeds MergeDeeds() {
    return {
        {"day",
            [](Deed& d) {
                d.record("offers").all.clear();
                d.record("shop").set("flush_num", 0);
            }},
        {"resume", complete},
        {"RoleMerge.compose", compose},
        {"RoleMerge.composeexchange", trade},
        {"RoleMerge.composebuynum", bought},
        {"RoleMerge.composebuy", buy},
        {"RoleMerge.equip", mergeEquipment},
        {"RoleMerge.hero", mergeHeroes},
        {"RoleMerge.gem", mergeStones},
        {"RoleMerge.decompose", decompose},
        {"RoleMerge.info", shop},
        {"RoleMerge.flush", refresh},
        {"RoleMerge.exchange", exchange},
    };
}

// Runes: the workshop makes them, heroes wear them, and they evolve, are enchanted, recast and broken down.
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "practice/Deed.h"
#include "worldwar/economy/WorldEconomyTables.h"
#include "worldwar/runes/RuneTables.h"
#include "worldwar/runes/workshop/Workshop.h"

namespace {
constexpr int places = 4;
constexpr const char* runes = "WorldWar.getRuneList";

int64_t now(Deed& d) { return int64_t(d.now()); }
const wow_rune_info& rowOf(Deed& d, const Thing& rune) {
    auto* row = d.design.WowRuneInfoList[int(rune.number("sysid"))];
    if (!row) d.refuse("没有这枚符文");
    return *row;
}
RuneTables& tables(Deed& d) { return d.design.of<RuneTables>(); }

// --- the workshop ---

JsonObject& making(Deed& d) { return d.record("workshop").all["list"].as_object(); }

int researched(Deed& d, int science) { // the level of a science
    const JsonValue all = d.look("WorldWar.tech", {});
    for (Json one : Json(all)["list"])
        if (one["id"].number() == science) return one["level"].number();
    return 0;
}

const wow_city_science_level* levelOf(Deed& d, int science) {
    return d.design.of<WorldEconomyTables>().WowCityScienceLevelList[10000 + 100 * science + researched(d, science)];
}

int64_t openPlaces(Deed& d) { // research opens more
    const int64_t open = std::max<int64_t>(d.record("workshop").number("max"), researched(d, Workshop::placesScience));
    return std::min<int64_t>(open, places);
}

int64_t makingTime(Deed& d, int type) {
    auto* level = levelOf(d, Workshop::fireScience);
    const int faster = level ? toNumber(level->type_value_1) : 0; // percent
    return d.design.number("wow_rune_time_" + std::to_string(type)) * (100 - faster) / 100;
}

int64_t hurryTime(Deed& d) { // a workshop at the highest level saves more time
    auto* level = levelOf(d, Workshop::placesScience);
    const int more = level && level->level == places ? toNumber(level->type_value_2) : 0; // percent
    return d.design.number("wow_rune_accelerate_time") * (100 + more) / 100;
}

JsonObject tell(Deed& d, Json one) {
    const int64_t end = one["end"].big();
    return {{"slot", one["slot"].value()}, {"type", one["type"].value()}, {"expire", end},
        {"done", int(end <= now(d))}};
}

void workshop(Deed& d) {
    boost::json::array list;
    for (auto& [slot, one] : making(d))
        list.push_back(tell(d, one));
    d.data = {{"max", openPlaces(d)}, {"list", std::move(list)}};
}

void makeRune(Deed& d) {
    const int slot = d.request["slot"].number(), type = d.request["type"].number();
    if (slot < 1 || slot > openPlaces(d)) d.refuse("这块石头还不能用");
    if (type != 1 && type != 2) d.refuse("没有这样的模具");
    const std::string number = std::to_string(slot);
    if (making(d).contains(number)) d.refuse("这里正在打造另一枚符文");
    d.pay(d.design.setting("wow_rune_cost_" + std::to_string(type)));
    const JsonObject made{{"slot", slot}, {"type", type}, {"end", now(d) + makingTime(d, type)}};
    making(d)[number] = made;
    d.data = tell(d, JsonValue(made));
}

JsonObject& inPlace(Deed& d) {
    auto* one = making(d).if_contains(d.request["slot"].text());
    if (!one) d.refuse("这里没有符文");
    return one->as_object();
}

void speedRune(Deed& d) {
    JsonObject& one = inPlace(d);
    int64_t end = Json(one["end"]).big();
    if (end <= now(d)) d.refuse("符文已经完成了");
    if (d.request["gold"].number()) {
        d.pay(d.design.setting("wow_rune_clearcd_cost"));
        end = now(d);
    } else {
        d.take("wow_rune_accelerate", 1);
        end = std::max(now(d), end - hurryTime(d));
    }
    one["end"] = end;
    d.data = tell(d, JsonValue(one));
}

// type 1: the plain recipe; 2: the fine one, which makes better runes. shape: that of the sign on the stone
int anyRune(Deed& d, int type, int shape) {
    std::vector<int> all;
    for (auto& row : d.design.WowRuneInfoList) {
        constexpr int violet = 4;
        const bool wanted = type == 1 ? row.quality <= violet : row.quality >= violet;
        if (wanted && row.shape == shape) all.push_back(row.id);
    }
    if (all.empty()) d.refuse("没有这样的符文");
    return all[size_t(d.chance(int(all.size())))];
}

void pickRune(Deed& d) {
    const JsonObject one = inPlace(d);
    if (practice::in(one, "end").big() > now(d)) d.refuse("符文还没有完成");
    const int known = practice::in(one, "rune").number(), type = practice::in(one, "type").number();
    const int sysid = known ? known : anyRune(d, type, d.request["slot"].number());
    making(d).erase(d.request["slot"].text());
    d.give("7:" + std::to_string(sysid) + ":1");
    d.data = {{"slot", d.request["slot"].value()}};
}

// --- who wears them ---

void getHeroRune(Deed& d) {
    JsonObject all;
    for (auto& [id, rune] : d.list(runes)) {
        if (rune.gone || !rune.number("heroid")) continue;
        auto& hero = all[rune.text("heroid")];
        if (hero.is_null()) hero = JsonObject{{"slot", JsonObject()}};
        hero.as_object()["slot"].as_object()[std::to_string(rowOf(d, rune).shape)] = rune.number("id");
    }
    d.data = {{"list", std::move(all)}};
}

void setRune(Deed& d) {
    constexpr int takeOff = 2;
    const int type = d.request["type"].number(), pos = d.request["pos"].number();
    const int64_t pid = d.request["heroid"].big();
    Thing& rune = d.rune(d.request["id"].number());
    d.hero(int(pid));
    if (rowOf(d, rune).shape != pos) d.refuse("形状不合");
    const int64_t before = rune.number("heroid");
    d.data = {{"type", type}, {"heroid", pid}, {"pos", pos}, {"id", rune.number("id")}, {"oldheroid", 0}, {"oldpos", 0},
        {"oldid", 0}};
    if (type == takeOff) {
        if (before != pid) d.refuse("这枚符文不在这位英雄身上");
        return rune.set("heroid", 0);
    }
    if (before == pid) d.refuse("已经戴着这枚符文了");
    for (auto& [id, other] : d.list(runes)) { // the rune in this place goes where the new one was
        if (other.gone || other.number("heroid") != pid || rowOf(d, other).shape != pos) continue;
        other.set("heroid", before);
        d.data["oldid"] = other.number("id");
    }
    rune.set("heroid", pid);
    if (before) {
        d.data["oldheroid"] = before;
        d.data["oldpos"] = pos;
    }
}

// --- how they become better ---

void upgradeRune(Deed& d) {
    Thing& rune = d.rune(d.request["id"].number());
    auto* next = tables(d).WowRuneEvolutionList[int(rune.number("upgrade")) + 1];
    if (!next) d.refuse("已经进化到最高一级");
    int eaten = 0;
    for (auto& id : StringUtil::Split(d.request["data"].text(), ',')) {
        Thing& copy = d.rune(toNumber(id));
        if (&copy == &rune || copy.number("heroid") || copy.number("sysid") != rune.number("sysid"))
            d.refuse("这枚符文不能用来进化");
        copy.gone = true;
        ++eaten;
    }
    if (eaten != next->material_num) d.refuse("同名的闲置符文不够");
    rune.add("upgrade", 1);
    d.data = rune.all;
}

JsonObject anyEnchant(Deed& d, int quality) {
    static constexpr const char* props[] = {"atk", "def", "hp", "speed", "hit", "dodge", "crit", "tenacity"};
    constexpr int green = 2, colours = 5;
    const int best = green + std::min(d.chance(colours), d.chance(colours) + 1); // the best ones are rare
    return {{"prop", props[d.chance(int(std::size(props)))]}, {"value", quality * best * (4 + d.chance(5))},
        {"quality", best}};
}

void putEnchant(Deed& d, Thing& rune, int place) {
    rune.part("pro_ex")[std::to_string(place)] = anyEnchant(d, rowOf(d, rune).quality);
}

void enchantRune(Deed& d) {
    Thing& rune = d.rune(d.request["id"].number());
    auto* row = tables(d).WowRuneEnchantList[rowOf(d, rune).quality];
    const int place = int(rune.number("enchant")) + 1;
    if (!row || place > row->enchant_num) d.refuse("这枚符文不能再附魔了");
    const std::string* prices[] = {&row->material_1, &row->material_2, &row->material_3, &row->material_4,
        &row->material_5, &row->material_6};
    d.pay(*prices[place - 1]);
    putEnchant(d, rune, place);
    rune.set("enchant", place);
    d.data = rune.all;
}

void recastRune(Deed& d) {
    Thing& rune = d.rune(d.request["id"].number());
    const int place = d.request["pos"].number();
    if (!rune["pro_ex"].has(std::to_string(place))) d.refuse("这里还没有附魔");
    d.pay(d.design.setting("wow_recast_material"));
    putEnchant(d, rune, place);
    d.data = rune.all;
    d.data["pos"] = place;
}

// --- and stones again ---

int64_t stones(Deed& d, std::vector<Thing*>& all) {
    int64_t sum = 0;
    for (auto& id : StringUtil::Split(d.request["id"].text(), ',')) {
        if (id.empty()) continue;
        Thing& rune = d.rune(toNumber(id));
        if (rune.number("heroid")) d.refuse("还有英雄戴着它");
        all.push_back(&rune);
        sum += rowOf(d, rune).quality * (1 + rune.number("upgrade")) + 2 * rune.number("enchant");
    }
    return sum;
}

void resolveRes(Deed& d) {
    std::vector<Thing*> all;
    d.data = {{"res", "3:enchant_stone:" + std::to_string(stones(d, all))}};
}

void resolveRune(Deed& d) {
    std::vector<Thing*> all;
    const int64_t won = stones(d, all);
    if (all.empty()) d.refuse("先选几枚符文");
    for (Thing* rune : all)
        rune->gone = true;
    d.bring("3:enchant_stone:" + std::to_string(won));
}

} // namespace

Deeds RuneDeeds() {
    return {
        {"WorldWar.workshop", workshop},
        {"WorldWar.makeRune", makeRune},
        {"WorldWar.speedRune", speedRune},
        {"WorldWar.pickRune", pickRune},
        {"WorldWar.getHeroRune", getHeroRune},
        {"WorldWar.setRune", setRune},
        {"WorldWar.upgradeRune", upgradeRune},
        {"WorldWar.enchantRune", enchantRune},
        {"WorldWar.recastRune", recastRune},
        {"WorldWar.resolveRes", resolveRes},
        {"WorldWar.resolveRune", resolveRune},
    };
}

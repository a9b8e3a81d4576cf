// Heroes grow stronger by food, evolution, awakening and their own weapons; the player by weapon types, jobs and
// treasures.
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/HeroTables.h"
#include "heroes/growth/GrowthTables.h"
#include "practice/Deed.h"
#include "practice/Goods.h"
#include "practice/Strength.h"

static const hero_info& rowOf(Deed& d, const Thing& hero) {
    auto* row = d.design.heroList[int(hero.number("sysid"))];
    if (!row) d.refuse("没有这位英雄");
    return *row;
}

// --- evolution ---

static void evolve(Deed& d) {
    Thing& hero = d.hero(d.request["pid"].number());
    const int level = int(hero.number("upgrade_level"));
    auto* next = d.design.getUpgradeByQuality(int(hero.number("quality")), level + 1);
    if (!next) d.refuse("已经进化到最高一级");
    d.take(rowOf(d, hero).hero_card, hero.number("master") ? next->card_num_special : next->card_num);
    d.pay(next->extra_req);
    hero.set("upgrade_level", level + 1);
    d.quest(501);
}

// --- food ---

static void feed(Deed& d) {
    Thing& hero = d.hero(d.request["pid"].number());
    std::string food = d.request["sysid"].text();
    auto* row = d.design.ItemList[food];
    int64_t num = d.request["num"].big();
    if (!row || row->kind != ItemInfo::KindFood) d.refuse("这不是食物");
    auto sated = [&hero] { return hero.number("level") >= hero.number("level_max"); };
    if (sated()) d.refuse("已经达到等级上限");
    int64_t eaten = 0;
    for (; eaten < num && !sated(); ++eaten)
        practice::learn(d.design, hero, row->effect_base);
    d.take(food, eaten); // from the bag many are given at once: the rest is kept
}

// --- awakening ---

// Three lower stones make one, and those are made of still lower ones.
static bool canProvide(Deed& d, const std::string& stone, int64_t num) {
    int64_t missing = num - d.count(stone);
    auto* recipe = missing > 0 ? d.design.HeroAwakeMergeList[stone] : nullptr;
    auto from = recipe ? ResInfo::str2info(recipe->material_req) : std::nullopt;
    return missing <= 0 || (from && canProvide(d, from->key, 3 * missing * from->num));
}

// Takes them from the bag; missing ones are made on the way.
static void takeStones(Deed& d, const std::string& stone, int64_t num) {
    const int64_t missing = std::max<int64_t>(0, num - d.count(stone));
    if (missing)
        if (auto from = ResInfo::str2info(d.design.HeroAwakeMergeList[stone]->material_req))
            takeStones(d, from->key, 3 * missing * from->num);
    d.take(stone, num - missing);
}

// One hero's stones: some light the next star, others raise the skills.
class Awakening {
public:
    enum Kind { Stars, Skills };
    Awakening(Deed& d, Kind kind) : d(d), hero(d.hero(d.request["pid"].number())), kind_(kind) {
        auto& who = rowOf(d, hero);
        const int quality = int(hero.number("quality")), stars = int(hero.number("wake_level"));
        row_ = kind == Stars ? d.design.getWakeInfo(quality, stars + 1, who.weapon_type)
                             : d.design.getWakeInfo(quality, who.weapon_type);
        auto* limit = d.design.getWakeLevelInfo(quality, who.weapon_type);
        const bool full = kind == Skills && (!limit || hero.number("skill_level") >= limit->level_up_num);
        if (!row_ || full) d.refuse("觉醒已经圆满");
    }
    void fitOne() { fit(d.request["pos"].number()); }
    void fitAll() { // those in the bag: merging costs coins, so it is left to the player
        bool fits = false;
        for (int socket = 1; socket <= 5; ++socket) {
            const ResInfo need = needOf(socket);
            if (isFitted(socket) || d.count(need.key) < need.num) continue;
            fit(socket);
            fits = true;
        }
        if (!fits) d.refuse("先合成觉醒石，再来镶嵌");
    }
    void rise() {
        for (int socket = 1; socket <= 5; ++socket)
            if (!isFitted(socket)) d.refuse("还差几颗觉醒石");
        sockets().clear();
        hero.add(kind_ == Stars ? "wake_level" : "skill_level", 1);
    }
    void tell() { // the record is what the client is told, so the hero's own numbers stand there, too
        JsonObject& all = stones();
        all["pid"] = hero.number("pid");
        all["level"] = hero.number("wake_level");
        all["skill_level"] = hero.number("skill_level");
        d.data = all;
    }

private:
    void fit(int socket) {
        const ResInfo need = needOf(socket);
        if (isFitted(socket)) d.refuse("这里已经有觉醒石了");
        d.take(need.key, need.num);
        sockets()["s" + std::to_string(socket)] = need.key;
    }
    bool isFitted(int socket) { return !practice::in(sockets(), "s" + std::to_string(socket)).text().empty(); }
    JsonObject& stones() { return d.record("stones").part(hero.text("pid")); }
    JsonObject& sockets() { return practice::part(stones(), kind_ == Stars ? "stones" : "skill_slot"); }
    ResInfo needOf(int socket) const {
        auto need = socket >= 1 && socket <= 5 ? ResInfo::str2info(*row_->stones()[size_t(socket - 1)]) : std::nullopt;
        if (!need) d.refuse("没有这个位置");
        auto* level = d.design.of<HeroTables>().HeroAwakeSkillLevelList[int(hero.number("skill_level"))];
        if (kind_ == Skills && level) need->num *= level->multi;
        return *need;
    }
    Deed& d;
    Thing& hero;
    Kind kind_;
    const hero_awake* row_ = nullptr;
};

template <Awakening::Kind kind, void (Awakening::*work)()> static void awaken(Deed& d) {
    Awakening awakening(d, kind);
    (awakening.*work)();
    awakening.tell();
}

static void mergeStone(Deed& d) {
    const std::string stone = d.request["id"].text();
    auto* recipe = d.design.HeroAwakeMergeList[stone];
    auto from = recipe ? ResInfo::str2info(recipe->material_req) : std::nullopt;
    if (!from || !canProvide(d, from->key, 3 * from->num)) d.refuse("材料不足");
    d.pay(recipe->gold_req); // the price that is shown, also when lower stones are made on the way
    takeStones(d, from->key, 3 * from->num);
    d.add(stone, 1);
}

// --- the heroes' own weapons ---

static void wakeWeapon(Deed& d) {
    Thing& hero = d.hero(d.request["heroid"].number());
    int64_t step = hero.number("gem_wake") + 1;
    auto* weapon = d.design.of<HeroTables>().HeroSpWeaponTypeList[rowOf(d, hero).sp_weapon_type];
    if (!weapon || step > d.design.number("sp_weapon_awake_max")) d.refuse("这件武器已经完全苏醒");
    d.pay(weapon->req(int(step)));
    hero.set("gem_wake", step);
}

static void raiseWeapon(Deed& d) {
    Thing& hero = d.hero(d.request["heroid"].number());
    auto& who = rowOf(d, hero);
    auto* next = d.design.HeroSpWeaponLevelList[int(hero.number("gem_level")) + 1];
    if (!next || hero.number("gem_wake") < next->awake_level) d.refuse("先继续唤灵");
    const int nums[] = {next->num_5, next->num_6, next->num_7, next->num_8};
    const int coins[] = {next->coin_num_5, next->coin_num_6, next->coin_num_7, next->coin_num_8};
    size_t quality = size_t(who.appraise - 5);
    auto spirits = StringUtil::Split(d.design.setting("sp_weapon_material_item"), ',');
    if (quality >= std::size(nums) || size_t(who.weapon_type) > spirits.size()) d.refuse("没有专属武器");
    d.take(spirits[size_t(who.weapon_type - 1)], nums[quality]);
    d.take("coin", coins[quality]);
    hero.set("gem_level", next->level);
}

// --- weapon types and jobs ---

static void trainType(Deed& d) {
    Thing& all = d.record("mastery");
    const int type = d.request["type"].number();
    if (!all.row("list", type, "type")) all.rows("list").push_back(JsonObject{{"type", type}});
    JsonObject& one = *all.row("list", type, "type");
    auto* kind = d.design.WeaponTypeBonusList[type];
    auto* next = d.design.WeaponTypeLevelListList[std::max(1, practice::in(one, "level").number()) + 1];
    if (!kind || !next) d.refuse("已经精通这种武器");
    d.take(kind->req_id, next->req_num);
    one["level"] = next->level;
    practice::strengthOf(d); // sets what it is worth now
    d.data = one;
}

static void chooseType(Deed& d) {
    d.record("mastery").set("master", d.request["type"].number());
    d.data["master"] = d.request["type"].number();
}

static const weapon_type_change& jobOf(Deed& d) {
    auto* job = d.design.WeaponTypeChangeList[d.request["id"].number()];
    if (!job) d.refuse("没有这个进阶职业");
    return *job;
}

static void unlockJob(Deed& d) {
    auto& job = jobOf(d);
    if (d.role.number("level") < job.condition) d.refuse("等级不足");
    Thing& jobs = d.record("jobs");
    auto open = Json(jobs.all.at("list")).as<std::vector<int>>();
    if (std::ranges::find(open, job.id) == open.end()) open.push_back(job.id);
    jobs.set("list", toJson(open));
    d.data["id"] = job.id;
}

static void changeJob(Deed& d) {
    auto& job = jobOf(d);
    auto open = Json(d.record("jobs").all.at("list")).as<std::vector<int>>();
    if (std::ranges::find(open, job.id) == open.end()) d.refuse("先解锁这个进阶职业");
    const JsonValue model(std::string_view(job.model));
    for (auto& [pid, hero] : d.list("RoleHero.getHeros")) {
        if (!hero.number("master")) continue;
        auto& before = rowOf(d, hero);
        d.data["old"] = before.job;
        for (auto* look : {"mod", "icon"}) // a portrait or costume that the player has chosen stays
            if (d.role.text(look) == before.model) d.role.set(look, model);
        hero.set("sysid", toNumber(job.hero_id));
        hero.set("mod", model);
    }
}

// --- treasures ---

static const treasure_formation* stageOf(Deed& d) { // the player gathers for this one; null: all are complete
    return d.design.of<GrowthTables>().TreasureFormationList[int(d.record("treasures").number("id")) + 1];
}

static void openStage(Deed& d) {
    Thing& treasures = d.record("treasures");
    auto* stage = stageOf(d);
    if (!stage || d.request["id"].number() != stage->id) d.refuse("还没有轮到这一阶段");
    for (auto& one : StringUtil::Split(stage->source_list, ','))
        if (!treasures["list"].has(one)) d.refuse("秘宝还没有集齐");
    treasures.set("id", stage->id);
    d.role.set("quality", stage->hero_appraise);
    for (auto& [pid, hero] : d.list("RoleHero.getHeros")) {
        if (!hero.number("master")) continue;
        if (hero.number("wake_level") < stage->req_wake_level) d.refuse("领队觉醒的星还不够");
        hero.set("quality", stage->hero_appraise);
    }
    d.data = {{"id", stage->id}, {"oldcpi", d.role.number("cpi")}, {"newcpi", practice::strengthOf(d).all()}};
}

// --- what happens by itself ---

// Returns the next one that was missing, also if the player hasn't opened the stages before; empty: none is.
static std::string findTreasure(Deed& d) {
    Thing& treasures = d.record("treasures");
    auto& stages = d.design.of<GrowthTables>().TreasureFormationList;
    for (int id = 1; id <= stages.Count(); ++id)
        for (auto& one : StringUtil::Split(stages[id]->source_list, ','))
            if (treasures.part("list").emplace(one, 1).second) return one;
    return "";
}

// Gives what the player needs for the feature that this level opens. Returns the treasure that was found on the way.
static std::string grant(Deed& d, int64_t level) {
    std::string type = d.role.text("major");
    if (level == 22) d.give("3:stone_atk_1:1;3:stone_hp_1:1;3:stone_def_1:1;3:stone_crit_1:1;3:stone_speed_1:1");
    if (level == 26) d.give("3:mastery_" + type + ":3");
    if (level == 35) d.give("3:spirit_" + type + ":4;3:dragon_fang:1");
    return level >= 18 && level % 2 == 0 ? findTreasure(d) : "";
}

static void reachLevel(Deed& d) {
    if (auto found = grant(d, d.role.number("level")); !found.empty()) d.after(1, "Magic.getinfo", {{"id", found}});
}

static void tellTreasures(Deed& d) {
    d.data = d.record("treasures").all;
    const Json found = d.request["id"]; // the server tells it by itself
    if (!found) return;
    d.change["magic"] = 1;
    d.change["magic_add"] = JsonObject{{found.text(), 1}};
}

static void begin(Deed& d) { // at a later level
    for (int64_t level = 2; d.role.text("start") == "new" && level <= d.role.number("level"); ++level)
        grant(d, level);
}

// Earlier programs have reckoned in another way. Whoever would be weaker by that has reached a higher level instead, as
// far as there is one, and so have all who fight if the player would be. Some have more attack for less health now, or
// the reverse. What is worn counts, too: EquipDeeds.cpp comes first, and has completed it.
static void keepStrength(Deed& d) {
    auto& heroes = d.list("RoleHero.getHeros");
    const Things before = heroes;
    for (bool done = false; !done;) {
        const bool isWeaker = practice::strengthOf(d).all() < d.role.number("cpi");
        done = true;
        for (auto& [pid, hero] : heroes) {
            const Thing &now = hero, &then = before.at(pid);
            auto isLess = [&](const char* value) { return now.number(value) < then.number(value); };
            const bool helps = isWeaker && now.number("pos") > 0,
                       grows = helps || isLess("cpi") || (isLess("hp") && isLess("atk"));
            if (!grows || now.number("level") >= now.number("level_max")) continue;
            hero.add("level", 1);
            done = false;
        }
    }
}

Deeds HeroGrowthDeeds() {
    return {
        {"begin", begin},
        {"resume", keepStrength},
        {"level", reachLevel},
        {"RoleHero.addexp", feed},
        {"RoleUpgrade.start", evolve},
        {"RoleWake.set", awaken<Awakening::Stars, &Awakening::fitOne>},
        {"RoleWake.setSkill", awaken<Awakening::Skills, &Awakening::fitOne>},
        {"RoleWake.auto", awaken<Awakening::Stars, &Awakening::fitAll>},
        {"RoleWake.autoSkill", awaken<Awakening::Skills, &Awakening::fitAll>},
        {"RoleWake.start", awaken<Awakening::Stars, &Awakening::rise>},
        {"RoleWake.upSkill", awaken<Awakening::Skills, &Awakening::rise>},
        {"RoleWake.merge", mergeStone},
        {"Gem.wake", wakeWeapon},
        {"Gem.up", raiseWeapon},
        {"RoleTeam.upWeaponType", trainType},
        {"RoleTeam.setWeaponType", chooseType},
        {"RoleHero.unlock", unlockJob},
        {"RoleHero.change", changeJob},
        {"Magic.getinfo", tellTreasures},
        {"Magic.open", openStage},
    };
}

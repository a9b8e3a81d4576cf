#include "practice/Deed.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include "practice/Goods.h"
#include <algorithm>
#include <ctime>

using namespace practice;

static constexpr const char *items = "RoleItem.list", *heroes = "RoleHero.getHeros", *quests = "Quest.getinfo";

Deed::Deed(World& world, Look look, JsonObject role, Json request)
    : request(request), design(world.design()), world_(world), look_(std::move(look)), roleBefore_(role) {
    this->role.all = std::move(role);
}

int64_t Deed::lastHour(std::string_view hours) const {
    constexpr int day = 86400;
    const time_t now = time_t(world_.now());
    const std::tm local = *std::localtime(&now);
    const int64_t midnight = now - local.tm_hour * 3600 - local.tm_min * 60 - local.tm_sec;
    int64_t last = midnight - day;
    for (auto& hour : StringUtil::Split(hours, ','))
        for (int64_t start : {midnight - day, midnight})
            if (int64_t one = start + std::atoi(hour.c_str()) * 3600; one <= now) last = std::max(last, one);
    return last;
}

// --- what can be counted ---

bool Deed::isItem(std::string_view key) const {
    auto* row = design.ItemList[key];
    return row && row->type != ItemInfo::TypeEnergy; // those are members of the role
}

int64_t Deed::count(std::string_view key) {
    if (!isItem(key)) return role.number(key);
    int64_t all = 0;
    for (auto& [id, item] : list(items))
        if (!item.gone && item["sysid"].text() == key && !item.number("flag")) all += item.number("num");
    return all;
}

void Deed::add(std::string_view key, int64_t num) {
    if (num <= 0) return;
    if (key == "exp") return rise(num);
    if (!isItem(key)) return role.add(key, num);
    bool single = design.ItemList[key]->type == ItemInfo::TypeEquip;
    for (auto& [id, item] : list(items))
        if (!single && !item.gone && item["sysid"].text() == key) return item.add("num", num);
    for (int64_t i = single ? num : 1; i > 0; --i) {
        std::string id = freeId(items);
        Thing& item = list(items)[id] = newItem(design, std::string(key));
        item.set("id", std::stoi(id));
        item.set("num", single ? 1 : num);
    }
}

void Deed::take(std::string_view key, int64_t num) {
    int64_t given = key == "gold" ? role.number("ticket") : 0;
    if (num < 0 || count(key) + given < num) refuse("Resource.Item.Failed." + std::string(key));
    if (!isItem(key)) {
        if (given) role.add("ticket", -std::min(given, num));
        return role.add(key, std::min(given, num) - num);
    }
    for (auto& [id, item] : list(items)) {
        if (item.gone || item["sysid"].text() != key || item.number("flag")) continue;
        int64_t some = std::min(num, item.number("num"));
        if (some) take(item, some);
        num -= some;
    }
}

void Deed::take(Thing& item, int64_t num) {
    int64_t left = item.number("num") - num;
    if (num <= 0 || left < 0) refuse("Resource.Item.Failed." + item.text("sysid"));
    item.set("num", left);
    item.gone = left == 0;
}

// Of a reward text: "2:coin:500;3:food_1:1-3". The amount of a range is left to chance.
void Deed::each(std::string_view text, void (Deed::*what)(std::string_view key, int64_t num)) {
    for (auto& entry : StringUtil::Split(text, ';')) {
        auto fields = StringUtil::Split(entry, ':');
        if (fields.size() < 3) continue;
        auto range = StringUtil::Split(fields[2], '-');
        int64_t from = Json(JsonValue(range[0])).big(), to = Json(JsonValue(range.back())).big();
        (this->*what)(fields[1], from + chance(int(to - from) + 1));
    }
}

void Deed::give(std::string_view reward) {
    each(reward, &Deed::add);
    given_ += (given_.empty() ? "" : ";") + std::string(reward);
}

void Deed::bring(std::string_view reward, int64_t times) {
    for (auto& res : ResInfo::str2list(reward))
        add(res.key, res.num * times);
}

void Deed::pay(std::string_view price) { each(price, &Deed::take); }

void Deed::rise(int64_t exp) {
    int64_t level = role.number("level"), all = role.number("exp") + exp;
    auto* next = design.RoleLevelupExpList[int(level) + 1];
    bool up = !risen_ && next && all >= next->exp();
    role.set("exp", up ? all - next->exp() : all);
    if (!up) return;
    risen_ = true;
    role.set("level", level + 1);
    if (int places = openPlaces(design, int(level) + 1)) role.set("fight_max", places);
}

// --- single things ---

Things& Deed::list(const std::string& command) {
    auto [part, fresh] = lists_.try_emplace(command);
    auto& [before, now] = part->second;
    if (!fresh) return now;
    JsonValue data = look_(command, {});
    for (auto& [id, thing] : Json(data)["list"].members())
        if (thing.is_object()) now[id].all = thing.as_object();
    before = now;
    return now;
}

Thing& Deed::one(const std::string& command, int id) {
    auto& all = list(command);
    auto found = all.find(std::to_string(id));
    if (found == all.end() || found->second.gone) refuse("已经不在了");
    return found->second;
}

std::string Deed::freeId(const std::string& command) {
    int last = 0;
    for (auto& [id, thing] : list(command))
        last = std::max(last, std::atoi(id.c_str()));
    return std::to_string(last + 1);
}

Thing& Deed::join(int sysid) {
    std::string pid = freeId(heroes);
    Thing hero = newHero(design, sysid);
    if (hero.gone) refuse("已经不在了");
    hero.set("pid", std::stoi(pid));
    return list(heroes)[pid] = std::move(hero);
}

int64_t Deed::fighting() {
    return std::ranges::count_if(list(heroes),
        [](auto& one) { return !one.second.gone && one.second.number("pos") > 0; });
}

Thing& Deed::record(const std::string& feature) {
    auto [record, fresh] = records_.try_emplace(feature);
    JsonValue data = fresh ? look_("Record." + feature, {}) : JsonValue();
    if (data.is_object()) record->second.all = data.as_object();
    return record->second;
}

int Deed::chainOf(int quest) const {
    for (auto* row = design.QuestInfoList[quest]; row && row->prev_quest_id; row = design.QuestInfoList[quest])
        quest = row->prev_quest_id;
    return quest;
}

Thing* Deed::openQuest(int id) {
    for (auto& [name, quest] : list(quests))
        if (!quest.gone && chainOf(std::atoi(name.c_str())) == chainOf(id)) return &quest;
    return nullptr;
}

void Deed::quest(int id, int times) { // what is done before one opens or beyond its aim counts for the next
    Thing* open = openQuest(id);
    int64_t until = std::max(record("quests").number(std::to_string(chainOf(id))), open ? open->number("num") : 0);
    questAt(id, until + times);
}

void Deed::questAt(int id, int64_t reached) {
    record("quests").set(std::to_string(chainOf(id)), reached);
    Thing* open = openQuest(id);
    if (!open || open->number("state")) return;
    int64_t aim = open->number("max");
    open->set("num", std::min(reached, aim));
    open->set("state", reached >= aim ? 1 : 0);
}

// --- fights ---

Army Deed::own() {
    JsonObject all;
    for (auto& [pid, hero] : list(heroes))
        if (!hero.gone) all[pid] = hero.all;
    JsonValue heros = std::move(all);
    Army army = practice::band(design, heros, role.text("role_name"), role.number("cpi"));
    army.sign = role.text("sign");
    return army;
}

Army Deed::player(const std::string& uid) {
    JsonValue data = look_("Role.info", {{"uid", uid}});
    Json card = data;
    Army army = practice::band(design, card["heros"], card["role_name"].text(), card["cpi"].big());
    army.sign = card["sign"].text();
    if (army.fighters.empty()) refuse("已经不在了");
    return army;
}

Deed::Fought Deed::fight(Fight::Type type, int64_t power, std::string_view model) {
    int num = int(own().fighters.size());
    return fight(type, monsters(design, std::clamp(num, 2, 9), power, model, unsigned(chance(1 << 30))));
}

Deed::Fought Deed::fight(Fight::Type type, const Army& enemy, int64_t morale) {
    static constexpr int kept = 20; // reports
    Thing& fights = record("fights");
    int64_t number = fights.number("last") + 1;
    Fought fought{.combatid = "c" + std::to_string(number)};
    Army mine = own();
    mine.power = mine.power * morale / 100;
    JsonObject report = fightReport(design, type, mine, enemy, unsigned(chance(1 << 30)));
    fought.won = Json(report["winner"]).number() == 0;
    report["combatid"] = fought.combatid;
    fights.set("last", number);
    fights.set(fought.combatid, boost::json::string(boost::json::serialize(report)));
    fights.all.erase("c" + std::to_string(number - kept));
    tell("Combat.complete", std::move(report));
    return fought;
}

// --- messages ---

void Deed::tell(const std::string& command, JsonObject data) {
    reply_.first.push_back({0, command, {{"data", std::move(data)}}});
}

void Deed::after(double seconds, const std::string& command, JsonObject request) {
    reply_.later.push_back({seconds, command, std::move(request)});
}

// --- the end ---

int64_t Deed::power(Things Part::*when) const { // of what fights or is worn
    int64_t all = 0;
    for (auto& [command, part] : lists_)
        for (auto& [id, thing] : part.*when)
            if (!thing.gone && thing.number(command == heroes ? "pos" : "flag")) all += thing.number("cpi");
    return all;
}

void Deed::changed(JsonObject& change, const std::string& list, const std::string& id, const Thing* before,
    const Thing& now) const {
    auto part = [&](const char* name) -> JsonValue& {
        auto& all = change[name];
        if (all.is_null()) all = JsonObject();
        return all;
    };
    auto put = [&](JsonValue& in, const char* name, JsonObject thing) {
        auto& all = in.as_object()[name];
        if (all.is_null()) all = JsonObject();
        all.as_object()[id] = std::move(thing);
    };
    auto end = [&](JsonValue& in) {
        auto& all = in.as_object()["delete"];
        if (all.is_null()) all = boost::json::array();
        all.as_array().push_back(std::atoi(id.c_str()));
    };
    if (list == quests) {
        if (now.gone)
            part("quest").as_object()["0"] = {{"id", std::atoi(id.c_str())}};
        else
            part("quest").as_object()[id] = now.all;
    } else if (list == items) {
        if (now.gone) return end(part("items"));
        JsonObject item = now.all;
        item["addnum"] = std::max<int64_t>(0, now.number("num") - (before ? before->number("num") : 0));
        put(part("items"), "update", std::move(item));
    } else if (list == heroes) {
        now.gone ? end(part("heros")) : put(part("heros"), before ? "update" : "create", now.all);
    }
}

Reply Deed::end(Owned& owned) {
    JsonObject change;
    if (int64_t more = power(&Part::now) - power(&Part::before)) role.add("cpi", more);
    for (auto& [name, value] : role.all) {
        auto* before = roleBefore_.if_contains(name);
        if (before && *before == value) continue;
        owned.role[name] = value;
        change[name] = name == "cpi" ? JsonValue(Json(value).big() - (before ? Json(*before).big() : 0)) : value;
    }
    for (auto& [command, part] : lists_) {
        for (auto& [id, thing] : part.now) {
            auto found = part.before.find(id);
            const Thing* before = found == part.before.end() ? nullptr : &found->second;
            if (before ? !thing.gone && before->all == thing.all : thing.gone) continue;
            owned.lists[command][id] = thing.gone ? JsonValue() : JsonValue(thing.all);
            changed(change, command, id, before, thing);
        }
    }
    for (auto& [feature, record] : records_)
        owned.records[feature] = record.all;
    if (!given_.empty()) change["give"] = given_;
    if (!data.empty()) reply_.message["data"] = std::move(data);
    if (!change.empty()) reply_.message["change"] = std::move(change);
    return std::move(reply_);
}

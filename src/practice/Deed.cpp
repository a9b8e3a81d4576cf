#include "practice/Deed.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "data/records/Items.h"
#include "data/records/Settings.h"
#include "engine/system/Log.h"
#include "practice/Goods.h"
#include "practice/Strength.h"
#include <algorithm>

using namespace practice;

static constexpr const char *items = "RoleItem.list", *heroes = "RoleHero.getHeros", *quests = "Quest.getinfo",
                            *runes = "WorldWar.getRuneList";

Deed::Deed(World& world, const Owned& owned, Look look, JsonObject role, Json request)
    : request(request),
      design(world.design()),
      world_(world),
      owned_(owned),
      look_(std::move(look)),
      roleBefore_(role) {
    this->role.all = std::move(role);
}

void Deed::run(const DeedRow& row) {
    name_ = std::string(row.feature) + " " + std::string(row.command);
    row.work(*this);
}

int64_t Deed::today() const { return GameDay::begin(int64_t(now())); }

int Deed::dayOf(std::string_view event) const {
    return 1 + int((int64_t(now()) - hours(event).start) / GameDay::length);
}

int64_t Deed::struck(std::string_view setting) const {
    const std::string hours = design.setting(setting);
    int64_t times = 0;
    for (auto& hour : StringUtil::Split(hours, hours.find(';') < hours.size() ? ';' : ',')) {
        // It strikes once in each day that begins with it instead of midnight.
        auto day = [start = toNumber(hour) * 3600](double time) { return GameDay::begin(int64_t(time) - start); };
        times += (day(now()) - day(owned_.changed)) / GameDay::length;
    }
    return times;
}

// --- what can be counted ---

bool Deed::isItem(std::string_view key) const {
    auto* row = design.ItemList[key];
    return row && row->type != ItemInfo::TypeEnergy; // energy is a member of the role
}

bool Deed::isRune(std::string_view key) const {
    const bool isNumber = std::ranges::all_of(key, [](char c) { return c >= '0' && c <= '9'; });
    return isNumber && design.WowRuneInfoList[toNumber(key)];
}

static bool isFree(const Thing& rune, std::string_view kind) {
    return !rune.gone && rune.text("sysid") == kind && !rune.number("heroid");
}

int64_t Deed::count(std::string_view key) {
    if (isRune(key)) return std::ranges::count_if(list(runes), [&](auto& one) { return isFree(one.second, key); });
    if (!isItem(key)) return role.number(key);
    int64_t all = 0;
    for (auto& [id, item] : list(items))
        if (!item.gone && item["sysid"].text() == key && !item.number("flag")) all += item.number("num");
    return all;
}

void Deed::add(std::string_view key, int64_t num) {
    if (num <= 0) return;
    if (key == "exp") return rise(num);
    if (isRune(key)) {
        for (int id = freeId(runes); num > 0; --num, ++id)
            list(runes)[std::to_string(id)].all = {{"id", id}, {"sysid", toNumber(key)}, {"upgrade", 0}, {"enchant", 0},
                {"heroid", 0}, {"pro_ex", JsonObject()}};
        return;
    }
    if (!isItem(key)) return role.add(key, num);
    const bool single = isSingle(design, key);
    for (auto& [id, item] : list(items))
        if (!single && !item.gone && item["sysid"].text() == key) return item.add("num", num);
    int id = freeId(items);
    for (int64_t i = single ? num : 1; i > 0; --i, ++id)
        list(items)[std::to_string(id)] = newItem(design, {{"id", id}, {"sysid", key}, {"num", single ? 1 : num}});
}

void Deed::take(std::string_view key, int64_t num) {
    int64_t given = key == "gold" ? role.number("ticket") : 0;
    if (num < 0 || count(key) + given < num) refuse("Resource.Item.Failed." + std::string(key));
    if (isRune(key)) {
        for (auto& [id, rune] : list(runes))
            if (num && isFree(rune, key)) rune.gone = num--;
        return;
    }
    if (!isItem(key)) {
        if (given) role.add("ticket", -std::min(given, num));
        return role.add(key, std::min(given, num) - num);
    }
    for (bool locked : {false, true}) {
        for (auto& [id, item] : list(items)) {
            const bool fits = !item.gone && item["sysid"].text() == key && !item.number("flag");
            if (!fits || (item.number("is_lock") != 0) != locked) continue;
            int64_t some = std::min(num, item.number("num"));
            if (some) take(item, some);
            num -= some;
        }
    }
}

void Deed::take(Thing& item, int64_t num) {
    int64_t left = item.number("num") - num;
    if (num <= 0 || left < 0) refuse("Resource.Item.Failed." + item.text("sysid"));
    item.set("num", left);
    item.gone = left == 0;
}

std::vector<Deed::Amount> Deed::amounts(std::string_view reward) {
    std::vector<Amount> all;
    for (auto& entry : StringUtil::Split(reward, ';')) {
        auto fields = StringUtil::Split(entry, ':');
        if (fields.size() < 3) continue;
        auto range = StringUtil::Split(fields[2], '-');
        int64_t from = toNumber<int64_t>(range[0]), to = toNumber<int64_t>(range.back());
        all.push_back({fields[0] + ":" + fields[1], from + chance(int(to - from) + 1)});
    }
    return all;
}

static std::string_view bare(std::string_view key) { return key.substr(key.find(':') + 1); }

void Deed::give(std::string_view reward) {
    for (auto& one : amounts(reward)) {
        add(bare(one.key), one.num);
        addUp(given_, one, &Amount::key);
    }
}

void Deed::bring(std::string_view reward, int64_t times) {
    for (auto& res : ResInfo::str2list(reward))
        add(res.key, res.num * times);
}

void Deed::pay(std::string_view price) {
    for (auto& one : amounts(price))
        take(bare(one.key), one.num);
}

void Deed::claim(JsonObject& row) {
    enum State { Open = 1, Claimed };
    if (in(row, "state").number() != Open) refuse("现在不能领取");
    row["state"] = Claimed;
    give(in(row, "res").text());
}

void Deed::trade(JsonObject& goods) {
    if (in(goods, "num").big() >= in(goods, "max").big()) refuse("已经换完了");
    pay(in(goods, "req").text());
    give(in(goods, "res").text() + ";" + in(goods, "res_extra").text());
    practice::add(goods, "num", 1);
    practice::add(goods, "total", 1);
}

std::vector<const pay_info*> Deed::paid(int64_t since) {
    std::vector<const pay_info*> all;
    for (Json payment : record("payments")["list"])
        if (auto* row = design.PayInfo[payment["id"].number()]; row && payment["time"].big() >= since)
            all.push_back(row);
    return all;
}

void Deed::receive(const pay_info& payment) {
    record("payments").rows("list").push_back(JsonObject{{"id", payment.id}, {"time", int64_t(now())}});
    brings_.insert("paid");
}

void Deed::rise(int64_t exp) {
    int64_t level = role.number("level"), all = role.number("exp") + exp;
    auto* next = design.RoleLevelupExpList[int(level) + 1];
    bool up = !brings("level") && next && all >= next->exp();
    role.set("exp", up ? all - next->exp() : all);
    if (!up) return;
    brings_.insert("level");
    role.set("level", level + 1);
    if (int places = openPlaces(design, int(level) + 1)) role.set("fight_max", places);
}

// --- single things ---

Things& Deed::list(const std::string& command) {
    auto [part, fresh] = lists_.try_emplace(command);
    auto& [before, now] = part->second;
    if (!fresh) return now;
    JsonValue data = look_(command, {});
    Json told = Json(data)["list"];
    auto wrong = [&](const std::string& why) { world_.log().error(command + ": " + why); };
    if (told && !told.isObject() && !told.isArray()) wrong("its \"list\" is none");
    for (auto& [id, thing] : told.members())
        if (thing.is_object()) now[id].all = thing.as_object();
    for (Json row : told) {
        const std::string id = row["id"].text();
        if (id.empty() || now.contains(id))
            wrong(id.empty() ? "a row of its list has no \"id\"" : "two rows of its list have the id " + id);
        else
            now[id].all = row.value().as_object();
    }
    before = now;
    return now;
}

Thing& Deed::one(const std::string& command, int id) {
    auto& all = list(command);
    auto found = all.find(std::to_string(id));
    if (found == all.end() || found->second.gone) refuse("已经不在了");
    return found->second;
}

int Deed::freeId(const std::string& command) { // one that no other has had, as more may be kept under it
    int last = 0;
    for (auto& [id, thing] : list(command))
        last = std::max(last, toNumber(id));
    if (auto changed = owned_.lists.find(command); changed != owned_.lists.end())
        for (auto& [id, thing] : changed->second)
            last = std::max(last, toNumber(id));
    return last + 1;
}

Thing& Deed::join(int sysid) {
    if (!design.heroList[sysid]) refuse("已经不在了");
    const int pid = freeId(heroes);
    return list(heroes)[std::to_string(pid)] = newHero(design, {{"pid", pid}, {"sysid", sysid}});
}

bool Deed::has(int sysid) {
    auto is = [sysid](auto& one) { return !one.second.gone && one.second.number("sysid") == sysid; };
    return count("hero_" + std::to_string(sysid)) || std::ranges::any_of(list(heroes), is);
}

int64_t Deed::fighting() {
    return std::ranges::count_if(list(heroes),
        [](auto& one) { return !one.second.gone && one.second.number("pos") > 0; });
}

int64_t Deed::wearing() {
    return std::ranges::count_if(list(items),
        [](auto& one) { return !one.second.gone && one.second.number("flag") > 0; });
}

Thing& Deed::record(const std::string& feature) {
    auto [record, fresh] = records_.try_emplace(feature);
    Thing& now = record->second;
    if (!fresh) return now;
    if (auto known = owned_.records.find(feature); known != owned_.records.end()) {
        now.all = known->second;
    } else if (JsonValue data = look_("Record." + feature, {}); data.is_object()) {
        now.all = std::move(data.as_object());
    }
    return now;
}

void Deed::light(std::string_view door, int64_t waits) {
    role.set(door, waits);
    lights_.emplace(door);
    static constexpr std::string_view tasks[] = {"act_active", "act_crazy7", "act_target"};
    if (std::ranges::find(tasks, door) != std::end(tasks)) // told like a task that has moved
        change[door] = JsonObject{{"0", JsonObject{{"num", int(waits > 0)}, {"max", 1}}}};
}

// --- other players ---

const Thing& Deed::card(const std::string& uid) {
    if (uid == role.text("uid")) return role;
    auto [card, fresh] = cards_.try_emplace(uid);
    if (fresh) card->second.all = Json(look_("Role.info", {{"uid", uid}})).members();
    return card->second;
}

JsonObject Deed::person(const std::string& uid, std::initializer_list<const char*> members) {
    return person(Json(JsonValue{{"uid", uid}}), members);
}

JsonObject Deed::person(Json row, std::initializer_list<const char*> members) {
    JsonObject out = row.members();
    const Thing& who = card(row["uid"].text());
    for (auto* name : members)
        if (Json value = who[name]) out[name] = value.value();
    return out;
}

// --- messages ---

void Deed::tell(const std::string& command, JsonObject data) {
    reply_.first.push_back({command, {{"data", std::move(data)}}});
}

void Deed::after(double seconds, const std::string& command, JsonObject request) {
    later_.push_back({world_.now() + seconds, command, std::move(request)});
}

void Deed::goOn(double seconds, const std::string& command) {
    after(seconds, command, {{"again", request["again"].number() + 1}});
}

void Deed::nowAndThen(double first, double rest, const std::string& command, JsonObject request) {
    auto same = [&](const Later& one) { return one.rest > 0 && one.command == command; };
    if (std::ranges::none_of(owned_.later, same))
        later_.push_back({world_.now() + first, command, std::move(request), rest});
}

// --- the end ---

void Deed::tellChange(const std::string& list, const std::string& id, const Thing* before, const Thing& now) {
    auto tell = [&](const char* kind, JsonObject thing, const char* what = "update") {
        JsonObject& all = part(change, kind);
        if (now.gone)
            rows(all, "delete").push_back(toNumber(id));
        else
            part(all, what)[id] = std::move(thing);
    };
    if (list == quests && now.gone) part(change, "quest")["0"] = {{"id", toNumber(id)}};
    if (list == quests && !now.gone) part(change, "quest")[id] = now.all;
    if (list == runes) tell("rune", now.all);
    if (list == heroes) tell("heros", now.all, before ? "update" : "create");
    if (list != items) return;
    JsonObject item = now.all;
    item["addnum"] = std::max<int64_t>(0, now.number("num") - (before ? before->number("num") : 0));
    tell("items", std::move(item));
}

Reply Deed::end(Owned& changes) {
    auto touched = [this](auto* name) {
        return lists_.contains(name) || records_.contains(name) || role[name].big() != in(roleBefore_, name).big();
    };
    if (std::ranges::any_of(strengthening, touched)) role.set("cpi", strengthOf(*this).all());
    for (auto& [name, value] : role.all) {
        auto* before = roleBefore_.if_contains(name);
        const bool same = before && *before == value;
        if (same && !lights_.contains(name)) continue;
        if (!same) changes.role[name] = value;
        if (name == "cpi")
            change[name] = Json(value).big() - (before ? Json(*before).big() : 0);
        else
            change.emplace(name, value); // "act_active" may be told as an object already
    }
    for (auto& [command, part] : lists_) {
        for (auto& [id, thing] : part.now) {
            auto found = part.before.find(id);
            const Thing* before = found == part.before.end() ? nullptr : &found->second;
            if (before ? !thing.gone && before->all == thing.all : thing.gone) continue;
            changes.lists[command][id] = thing.gone ? JsonValue() : JsonValue(thing.all);
            tellChange(command, id, before, thing);
        }
    }
    for (auto& [feature, record] : records_)
        if (auto known = owned_.records.find(feature); known == owned_.records.end() || known->second != record.all)
            changes.records[feature] = std::move(record.all);
    changes.later = std::move(later_);
    changes.fights = std::move(fights_);
    std::string given;
    for (auto& one : given_)
        given += (given.empty() ? "" : ";") + one.key + ":" + std::to_string(one.num);
    if (!given.empty()) change["give"] = given;
    if (!data.empty()) reply_.message["data"] = std::move(data);
    if (!change.empty()) reply_.message["change"] = std::move(change);
    return std::move(reply_);
}

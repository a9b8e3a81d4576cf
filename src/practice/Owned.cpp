#include "practice/Owned.h"
#include "core/tools/GameDay.h"
#include <algorithm>
#include <cmath>
#include <set>

using namespace practice;

static void putInto(boost::json::array& list, const JsonObject& changed) {
    boost::json::array now;
    std::set<std::string> there;
    for (auto& row : list) {
        std::string id = Json(row)["id"].text();
        auto* other = changed.if_contains(id);
        if (!other || !other->is_null()) now.push_back(other ? *other : std::move(row));
        there.insert(std::move(id));
    }
    for (auto& [id, row] : changed)
        if (!row.is_null() && !there.contains(id)) now.push_back(row);
    list = std::move(now);
}

static void putInto(JsonObject& list, const JsonObject& changed) {
    for (auto& [id, thing] : changed)
        if (thing.is_null())
            list.erase(id);
        else
            list[id] = thing;
}

void Owned::putInto(const std::string& command, JsonValue& data) const {
    auto record = command.starts_with("Record.") ? records.find(command.substr(7)) : records.end();
    if (record != records.end()) data = record->second;
    auto changed = lists.find(command);
    if (changed == lists.end()) return;
    if (!data.is_object()) data = JsonObject();
    auto& list = data.as_object()["list"];
    if (list.is_array()) return ::putInto(list.as_array(), changed->second);
    if (!list.is_object()) list = JsonObject();
    ::putInto(list.as_object(), changed->second);
}

void Owned::take(Owned changes) {
    constexpr size_t kept = 500; // fights
    for (auto& [name, value] : changes.role)
        role[name] = std::move(value);
    for (auto& [command, things] : changes.lists)
        for (auto& [id, thing] : things)
            lists[command][id] = std::move(thing);
    for (auto& [feature, record] : changes.records)
        records[feature] = std::move(record);
    for (auto& one : changes.later)
        await(std::move(one));
    fights.merge(changes.fights);
    while (fights.size() > kept)
        fights.erase(fights.begin());
}

void Owned::await(Later one) { // see Deed::goOn()
    auto goesOn = [&one](const Later& other) { return other.command == one.command && Json(other.request)["again"]; };
    if (goesOn(one)) std::erase_if(later, goesOn);
    later.insert(std::ranges::upper_bound(later, one.at, {}, &Later::at), std::move(one));
}

static void goBack(JsonValue& all, int64_t seconds, double changed) {
    constexpr double near = 2 * 366 * 86400.; // a number this close to the last change is a time
    if (auto* rows = all.if_array())
        for (auto& row : *rows)
            goBack(row, seconds, changed);
    if (auto* members = all.if_object())
        for (auto& [name, value] : *members)
            goBack(value, seconds, changed);
    if (all.is_number() && std::abs(Json(all).real() - changed) < near) all = Json(all).big() - seconds;
}

void Owned::goBack(int64_t seconds) {
    for (auto* all : {&lists, &records})
        for (auto& [name, things] : *all)
            for (auto& [id, thing] : things)
                ::goBack(thing, seconds, changed);
    if (auto* opens = role.if_contains("kingwar_open")) ::goBack(*opens, seconds, changed);
    for (auto& one : later)
        one.at -= double(seconds);
    changed -= double(seconds);
    day -= seconds;
    if (double(begun) > changed) {
        begun -= seconds;
    } else if (JsonValue* age = role.if_contains("server_day")) { // a role that began earlier is no older than it was
        *age = std::max<int64_t>(1, Json(*age).big() - seconds / GameDay::length);
    }
}

int64_t Owned::days() const { return (day - GameDay::begin(begun)) / GameDay::length; }

JsonValue Owned::told() const {
    constexpr size_t most = 30; // fights, as they are large; the older ones can't be watched again
    JsonObject last;
    for (auto one = fights.rbegin(); one != fights.rend() && last.size() < most; ++one)
        last[std::to_string(one->first)] = toJson(*one->second);
    return {{"changed", changed}, {"day", day}, {"begun", begun}, {"role", role},
        {"lists", boost::json::value_from(lists)}, {"records", boost::json::value_from(records)},
        {"later", toJson(later)}, {"fights", std::move(last)}};
}

std::optional<Owned> Owned::read(Json all) {
    constexpr double lastDate = 1e11; // in the year 5138
    bool whole = !all || all.isObject();
    const Trouble damaged = [&whole](auto&, auto&) { whole = false; };
    auto membersOf = [&whole](Json one) -> const JsonObject& {
        whole &= !one || one.isObject();
        return one.members();
    };
    Owned owned;
    owned.changed = all["changed"].real();
    owned.day = all["day"].big();
    owned.begun = all["begun"].big(owned.day);
    owned.role = membersOf(all["role"]);
    for (auto& [command, things] : membersOf(all["lists"]))
        owned.lists[command] = membersOf(things);
    for (auto& [feature, record] : membersOf(all["records"]))
        owned.records[feature] = membersOf(record);
    if (Json later = all["later"]) readInto(owned.later, later, "", damaged);
    for (auto& [number, match] : membersOf(all["fights"]))
        owned.fights[toNumber<int64_t>(number)] = std::make_shared<const Match>(Json(match).as<Match>());
    if (!whole || owned.changed < 0 || owned.changed > lastDate) return {};
    return owned;
}

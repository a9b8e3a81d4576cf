#include "practice/wars/Orders.h"
#include "data/records/Factions.h"
#include "knights/KnightTables.h"
#include "practice/Presence.h"
#include "practice/wars/LandWar.h"
#include <algorithm>
#include <tuple>

namespace practice {
using boost::json::array;

Orders::Orders(Deed& d) : d_(d) {
    if (in(state(), "ready").number()) return;
    state()["ready"] = 1;
    const int pos = int(d.role.number("union_pos"));
    for (auto& [id, order] : all()) {
        array members;
        for (Json one : Json(order)["members"])
            members.push_back(JsonObject{{"uid", one[0].text()}, {"pos", one[1].number()}, {"total", one[2].number()},
                {"daily", one[3].number()}, {"seen", one[4].number() ? int64_t(d.now()) - one[4].number() * 60 : 0}});
        auto leads = [](auto& one) { return in(one.as_object(), "pos").number() == 1; };
        const bool led = (id == ownId() && pos == 1) || std::ranges::any_of(members, leads);
        if (!led) members[0].as_object()["pos"] = 1;
        order.as_object()["id"] = id;
        order.as_object()["members"] = std::move(members);
    }
    auto* own = all().if_contains(ownId());
    if (!own) return;
    array& members = own->as_object()["members"].as_array();
    members.insert(members.begin(),
        JsonObject{{"uid", d.role.text("uid")}, {"pos", pos}, {"total", pos == 1 ? 12860 : 6800}, {"daily", 420}});
}

JsonObject& Orders::all() { return state()["orders"].as_object(); }

JsonObject& Orders::of(const std::string& id) {
    auto* order = id.empty() ? nullptr : all().if_contains(id);
    if (!order) d_.refuse(id.empty() ? "请先加入一个骑士团" : "这个骑士团已经解散了");
    return order->as_object();
}

std::string Orders::idOf(const std::string& uid) {
    for (auto& [id, order] : all())
        if (member(order.as_object(), uid)) return id;
    return {};
}

std::string Orders::nameOf(const std::string& uid) {
    const std::string id = idOf(uid);
    return id.empty() ? "" : in(of(id), "name").text();
}

std::vector<std::string> Orders::best() {
    std::vector<std::string> ids;
    for (auto& [id, order] : all())
        ids.emplace_back(id);
    std::ranges::stable_sort(ids, std::greater(), [this](auto& id) { return in(of(id), "star").number(); });
    return ids;
}

// --- members ---

JsonObject* Orders::member(JsonObject& order, const std::string& uid) {
    for (auto& one : order["members"].as_array())
        if (in(one.as_object(), "uid").text() == uid) return &one.as_object();
    return nullptr;
}

void Orders::tellPost(const std::string& uid, int pos) {
    if (uid == d_.role.text("uid")) d_.role.set("union_pos", pos);
}

void Orders::add(JsonObject& order, const std::string& uid, int pos) {
    if (member(order, uid)) d_.refuse("已经是团员了");
    if (isFull(order)) d_.refuse("这个骑士团已经满员了");
    order["members"].as_array().push_back(JsonObject{{"uid", uid}, {"pos", pos}, {"total", 0}, {"daily", 0}});
    if (uid == d_.role.text("uid")) {
        d_.role.set("union_id", boost::json::string(in(order, "id").text()));
        d_.record("chat").set("list4", array()); // the player has not heard anything there yet
        LandWar::changeSides(d_);
    }
    tellPost(uid, pos);
}

void Orders::remove(JsonObject& order, const std::string& uid) {
    auto* who = member(order, uid);
    if (!who) d_.refuse("这位冒险者已经不在团里了");
    const bool led = in(*who, "pos").number() == 1;
    array& members = order["members"].as_array();
    members.erase(std::ranges::find(members, who, [](auto& one) { return &one.as_object(); }));
    if (uid == d_.role.text("uid")) d_.role.set("union_id", "");
    tellPost(uid, 0);
    if (members.empty()) return void(all().erase(in(order, "id").text()));
    auto rank = [](auto& one) {
        return std::tuple(in(one.as_object(), "pos").number(), -in(one.as_object(), "total").number());
    };
    if (led) appoint(order, in(std::ranges::min_element(members, {}, rank)->as_object(), "uid").text(), 1);
}

void Orders::appoint(JsonObject& order, const std::string& uid, int pos) {
    auto* who = member(order, uid);
    if (!who) d_.refuse("这位冒险者已经不在团里了");
    (*who)["pos"] = pos;
    tellPost(uid, pos);
}

bool Orders::may(int union_position::* right) {
    auto* post = d_.design.of<KnightTables>().UnionPositionList[int(d_.role.number("union_pos"))];
    return post && post->*right;
}

void Orders::gain(JsonObject& order, const std::string& uid, int points, int exp) {
    if (auto* who = member(order, uid))
        for (auto* count : {"total", "daily"})
            (*who)[count] = in(*who, count).number() + points;
    auto& levels = d_.design.of<KnightTables>().UnionLevelList;
    int level = in(order, "level").number(), all = in(order, "exp").number() + exp;
    for (auto* row = levels[level]; row && row->next_exp && all >= row->next_exp; row = levels[++level])
        all -= row->next_exp;
    order["level"] = level;
    order["exp"] = all;
}

// --- what the client is told ---

bool Orders::isFull(const JsonObject& order) {
    return in(order, "full").number() || int(in(order, "members").size()) >= most(order);
}

int Orders::most(const JsonObject& order) {
    auto* row = d_.design.of<KnightTables>().UnionLevelList[in(order, "level").number()];
    return (row ? row->member_max : 30) + in(order, "more").number(); // "more": places that marriages bring
}

JsonObject Orders::person(const JsonObject& member) {
    const std::string uid = in(member, "uid").text();
    const bool own = uid == d_.role.text("uid");
    JsonObject out = member;
    for (auto& [name, value] : d_.person(uid, {"role_name", "level", "mod", "quality", "cpi"}))
        out[name] = value;
    const int64_t seen = own ? 0 : awaySince(d_, uid, in(member, "seen").big());
    out["online"] = int(seen == 0);
    out["time"] = seen ? seen : int64_t(d_.now());
    if (seen && seen < d_.today()) out["daily"] = 0; // nothing from them today
    return out;
}

array Orders::members(JsonObject& order) {
    array out;
    for (auto& one : order["members"].as_array())
        out.push_back(person(one.as_object()));
    return out;
}

JsonObject Orders::entry(JsonObject& order) {
    auto* faction = d_.design.LeagueInfoList[in(order, "league_id").number()];
    const int num = int(order["members"].as_array().size()),
              most = in(order, "full").number() ? num : this->most(order);
    return {{"id", in(order, "id").text()}, {"name", in(order, "name").text()},
        {"short_name", in(order, "short_name").text()}, {"level", in(order, "level").number()}, {"num", num},
        {"max", most}, {"star", in(order, "star").number()}, {"league", faction ? faction->short_name : ""},
        {"league_id", in(order, "league_id").number()}};
}

JsonObject Orders::card(JsonObject& order) {
    JsonObject out = entry(order);
    auto* row = d_.design.of<KnightTables>().UnionLevelList[in(order, "level").number()];
    out["next_exp"] = row ? row->next_exp : 0;
    for (auto* name : {"exp", "check", "group", "notice"})
        out[name] = in(order, name).value();
    for (auto& one : order["members"].as_array()) {
        if (in(one.as_object(), "pos").number() != 1) continue;
        out["owner"] = in(one.as_object(), "uid").text();
        out["owner_name"] = in(person(one.as_object()), "role_name").text();
    }
    return out;
}

} // namespace practice

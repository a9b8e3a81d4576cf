// Orders of knights: finding one, joining, founding and leaving it, and its leader's decisions. Answers to applicants
// and invitations, and the home: KnightHomeDeeds.
#include "data/Prices.h"
#include "engine/system/Utf.h"
#include "knights/KnightTables.h"
#include "practice/wars/KingWar.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::contains, practice::Orders;

enum Check { Everybody = 1, Asked, Nobody };
enum Standing { Open, Applied, Full, Shut, Left };

void note(JsonObject& state, const char* list, const std::string& id) {
    if (!contains(state[list], id)) state[list].as_array().emplace_back(id);
}
void forget(JsonObject& state, const char* list, const std::string& id) {
    auto& all = state[list].as_array();
    if (auto at = std::ranges::find(all, boost::json::string(id)); at != all.end()) all.erase(at);
}

bool hasJustLeft(Deed& d, Orders& orders) { // an order: those of the list "left" don't take the player back yet
    return practice::in(orders.state(), "left_until").big() > int64_t(d.now());
}

Standing standing(Deed& d, Orders& orders, JsonObject& order) {
    const std::string id = Json(order["id"]).text();
    JsonObject entry = orders.entry(order);
    if (contains(orders.state()["left"], id) && hasJustLeft(d, orders)) return Left;
    if (contains(orders.state()["applied"], id)) return Applied;
    if (Json(entry["num"]).number() >= Json(entry["max"]).number()) return Full;
    return Json(order["check"]).number() == Nobody ? Shut : Open;
}

// --- the own order ---

void info(Deed& d) {
    Orders orders(d);
    if (!orders.all().contains(orders.ownId())) return void(d.data = {{"id", ""}});
    d.data = orders.card(orders.own());
    d.data["zone"] = int(d.role.text("start") == "king");
    d.data["invite_expire"] = Json(orders.state()["invite_expire"]).big();
    d.data["lands"] = orders.state()["lands"];
}

void stir(Deed& d, Orders& orders) { // now and then somebody comes or goes
    constexpr int64_t rest = 60;
    const int64_t now = int64_t(d.now());
    if (now < practice::in(orders.state(), "stirred").big() + rest) return;
    orders.state()["stirred"] = now;
    auto& members = orders.own()["members"].as_array();
    if (members.size() < 3) return;
    JsonObject& one = members[size_t(d.chance(int(members.size())))].as_object();
    if (Json(one["uid"]).text() != d.role.text("uid")) one["seen"] = Json(one["seen"]).big() ? 0 : now;
}

void members(Deed& d) {
    Orders orders(d);
    stir(d, orders);
    d.data["list"] = orders.members(orders.own());
}

void reward(Deed& d) { // the reward for a land
    Orders orders(d);
    orders.own();
    JsonObject& lands = orders.state()["lands"].as_object();
    const std::string land = d.request["id"].text();
    if (!lands.contains(land) || Json(lands[land]).number() != 1) d.refuse("奖励已经领过了");
    lands[land] = 0;
    d.give(practice::LandWar(d).rewardOf(toNumber(land)));
}

void renewRewards(Deed& d) { // each land brings one a day
    Orders orders(d);
    for (auto& [land, waits] : orders.state()["lands"].as_object())
        waits = 1;
}

void call(Deed& d) { // the horn calls new members
    Orders orders(d);
    orders.own();
    if (!orders.may(&union_position::if_can_invite)) d.refuse("高级骑士以上才能吹响号角");
    const int64_t hour = 3600, now = int64_t(d.now());
    if (Json(orders.state()["invite_expire"]).big() > now) d.refuse("号角声还没有散去");
    orders.state()["invite_expire"] = now + hour;
    d.data["invite_expire"] = now + hour;
    d.after(8 + d.chance(10), "Union.heard");
}

constexpr const char* loose[] = {"107027", "107029", "107030", "107032", "107035", "105783", "105966", "104108"};

void heard(Deed& d) { // somebody wants to join, or simply joins if the player has no say in it
    Orders orders(d);
    if (!orders.all().contains(orders.ownId())) d.refuse("请先加入一个骑士团");
    const std::string uid = loose[d.chance(std::size(loose))];
    if (orders.member(orders.own(), uid)) return;
    const int check = Json(orders.own()["check"]).number();
    if (check == Asked && orders.may(&union_position::if_can_pass)) return d.after(0, "Union.notify", {{"uid", uid}});
    if (check == Nobody || orders.isFull(orders.own())) return;
    orders.add(orders.own(), uid);
    forget(orders.state(), "applicants", uid); // they may have asked before
    d.tell("Union.check", {{"uid", uid}});     // whoever looks at the order sees them come
}

void moveOn(Deed& d) { // each day somebody may find a home elsewhere, and is perhaps back later
    Orders orders(d);
    const std::string uid = loose[d.chance(std::size(loose))];
    JsonObject* member = orders.all().contains(orders.ownId()) ? orders.member(orders.own(), uid) : nullptr;
    if (member && Json((*member)["pos"]).number() == 4) orders.remove(orders.own(), uid);
}

void notify(Deed& d) {
    Orders orders(d);
    note(orders.state(), "applicants", d.request["uid"].text());
    d.light("union_apply", 1);
}

void quit(Deed& d) {
    Orders orders(d);
    const std::string id = orders.ownId();
    practice::LandWar(d).hold({});
    practice::KingWar(d).payRankings();
    orders.remove(orders.own(), d.role.text("uid"));
    constexpr int64_t hour = 3600;
    if (!hasJustLeft(d, orders)) orders.state()["left"] = array();
    orders.state()["left_until"] = int64_t(d.now()) + d.design.number("union_exit_cd") * hour;
    note(orders.state(), "left", id);
    orders.state()["invite_expire"] = 0;
    d.after(0, "Chat.logs"); // the order's channel is silent now
}

void modify(Deed& d) {
    constexpr size_t longest = 60;
    Orders orders(d);
    if (d.role.number("union_pos") != 1) d.refuse("只有团长可以这样做");
    JsonObject& own = orders.own();
    own["notice"] = cutTo(d.request["notice"].text(), longest);
    own["group"] = cutTo(d.request["group"].text(), longest);
    own["check"] = std::clamp(d.request["check"].number(), int(Everybody), int(Nobody));
}

// --- posts ---

constexpr int mostOf[] = {0, 1, 2, 4}; // how many members can hold each post

int holders(JsonObject& order, int pos) {
    return int(
        std::ranges::count(order["members"].as_array(), pos, [](auto& one) { return Json(one)["pos"].number(); }));
}

void posts(Deed& d) {
    Orders orders(d);
    JsonObject& own = orders.own();
    d.data = {{"num2", holders(own, 2)}, {"num3", holders(own, 3)}, {"max2", mostOf[2]}, {"max3", mostOf[3]}};
}

std::string another(Deed& d) { // the member whom the leader has chosen
    if (d.role.number("union_pos") != 1) d.refuse("只有团长可以这样做");
    std::string uid = d.request["uid"].text();
    if (uid == d.role.text("uid")) d.refuse("不能对自己这样做");
    return uid;
}

void appoint(Deed& d) {
    Orders orders(d);
    JsonObject& own = orders.own();
    const std::string uid = another(d);
    const int pos = std::clamp(d.request["pos"].number(), 1, 4);
    if (pos > 1 && pos < 4 && holders(own, pos) >= mostOf[pos]) d.refuse("这个职位已经满了");
    orders.appoint(own, uid, pos);
    if (pos == 1) orders.appoint(own, d.role.text("uid"), 4);
}

void expel(Deed& d) {
    Orders orders(d);
    orders.remove(orders.own(), another(d));
}

// --- finding one ---

void list(Deed& d) {
    Orders orders(d);
    array all;
    for (auto& id : orders.best()) {
        JsonObject one = orders.entry(orders.of(id));
        one["state"] = int(standing(d, orders, orders.of(id)));
        all.push_back(std::move(one));
    }
    d.data = {{"list", std::move(all)}, {"invite_num", int64_t(orders.state()["invites"].as_array().size())}};
}

void view(Deed& d) {
    Orders orders(d);
    JsonObject& order = orders.of(d.request["unionid"].text());
    d.data = orders.card(order);
    d.data["members"] = orders.members(order);
}

void alone(Deed& d) {
    if (!d.role.text("union_id").empty()) d.refuse("你已经有骑士团了");
}

void enter(Deed& d, Orders& orders, const std::string& id) {
    orders.add(orders.of(id), d.role.text("uid"));
    orders.state()["applied"] = array();
    forget(orders.state(), "invites", id);
}

void apply(Deed& d) {
    alone(d);
    Orders orders(d);
    const std::string id = d.request["id"].text();
    JsonObject& order = orders.of(id);
    if (standing(d, orders, order) != Open) d.refuse("现在不能申请这个骑士团");
    const bool atOnce = Json(order["check"]).number() == Everybody;
    if (atOnce) {
        enter(d, orders, id);
    } else {
        note(orders.state(), "applied", id);
        d.after(15 + d.chance(20), "Union.pass", {{"id", id}});
    }
    d.data = {{"succ", int(atOnce)}, {"id", id}};
}

void pass(Deed& d) { // the order accepts the player
    alone(d);
    Orders orders(d);
    const std::string id = d.request["id"].text();
    if (!contains(orders.state()["applied"], id)) d.refuse("这个申请已经过去了");
    enter(d, orders, id);
    d.data["id"] = id;
}

void invited(Deed& d) { // another order invites the player
    alone(d);
    Orders orders(d);
    for (auto& id : orders.best()) {
        if (standing(d, orders, orders.of(id)) != Open || contains(orders.state()["invites"], id)) continue;
        note(orders.state(), "invites", id);
        return d.light("union_invite", 1);
    }
    d.refuse("没有别的骑士团了");
}

void found(Deed& d) {
    alone(d);
    const std::string name = cutTo(trimmed(d.request["name"].text()), 4),
                      badge = cutTo(trimmed(d.request["short_name"].text()), 1);
    if (isBlank(name) || isBlank(badge)) d.refuse("先写好团名和徽记上的字");
    Orders orders(d);
    for (auto& [id, order] : orders.all())
        if (Json(order)["name"].text() == name) d.refuse("这个名字已经有人用了");
    d.pay(d.design.setting("union_create_req"));
    orders.state()["founded"] = Json(orders.state()["founded"]).number() + 1;
    const std::string id = std::to_string(9100 + Json(orders.state()["founded"]).number());
    orders.all()[id] =
        JsonObject{{"id", id}, {"name", name}, {"short_name", badge}, {"league_id", d.role.number("league_id")},
            {"level", 1}, {"exp", 0}, {"star", 0}, {"check", d.request["check"].number() == Asked ? Asked : Everybody},
            {"group", ""}, {"notice", "灯已经点上了，等你进门。"}, {"members", array()}};
    orders.add(orders.of(id), d.role.text("uid"), 1);
    orders.state()["applied"] = array();
    orders.state()["applicants"] = array();
    orders.state()["lands"] = JsonObject();
    d.after(120, "Union.heard");
    if (d.request["invite"].number()) call(d);
    d.data = {{"id", id}};
}

} // namespace

Deeds KnightDeeds() {
    return {
        {"enter",
            [](Deed& d) {
                d.nowAndThen(280, 500, "Union.heard");
                d.nowAndThen(300, 600, "Union.beinvite");
            }},
        {"day",
            [](Deed& d) {
                moveOn(d);
                renewRewards(d);
            }},
        {"Union.getinfo", info},
        {"Union.getMemberList", members},
        {"UnionWar.reward", reward},
        {"Union.invite", call},
        {"Union.heard", heard},
        {"Union.notify", notify},
        {"Union.quit", quit},
        {"Union.modify", modify},
        {"Union.posamount", posts},
        {"Union.position", appoint},
        {"Union.kick", expel},
        {"Union.getlist", list},
        {"Union.view", view},
        {"Union.apply", apply},
        {"Union.pass", pass},
        {"Union.beinvite", invited},
        {"Union.create", found},
    };
}

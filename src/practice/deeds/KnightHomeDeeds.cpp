// What lies behind the doors of an order: gifts and the shop of its home, who would like to join, which orders want the
// player, and the ranking.
#include "data/Prices.h"
#include "knights/KnightTables.h"
#include "knights/home/HomeTables.h"
#include "practice/wars/Orders.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::eraseIf, practice::in, practice::Orders;

Thing& home(Deed& d) { return d.record("knights_home"); }

void drop(JsonObject& from, const char* list, const std::string& id, Deed& d) { // refuses when it is not there
    if (!eraseIf(from[list].as_array(), [&](auto& one) { return Json(one).text() == id; }))
        d.refuse("这件事已经有了答复");
}

// --- the home ---

constexpr int64_t allowance = 500000; // coins a day

void tell(Deed& d) {
    Orders orders(d);
    JsonObject& own = orders.own();
    d.data = orders.card(own);
    auto* next = d.design.of<KnightTables>().UnionLevelList[Json(own["level"]).number() + 1];
    d.data["my_max"] = allowance - home(d).number("given");
    d.data["total_max"] = allowance;
    d.data["next_member_max"] = next ? next->member_max + Json(own["more"]).number() : orders.most(own);
}

void tellShop(Deed& d) {
    d.data["shop"] = home(d).list("shop");
    d.data["shop_free"] = home(d).number("free");
    d.data["shop_buy"] = home(d).number("paid");
}

void donate(Deed& d) {
    auto* gift = d.design.of<HomeTables>().UnionDonateList[d.request["type"].number()];
    if (!gift) d.refuse("没有这样的捐献");
    Orders orders(d);
    JsonObject& own = orders.own();
    d.pay(gift->req);
    if (gift->id <= 2) {
        home(d).add("given", amountOf(gift->req));
        if (home(d).number("given") > allowance) d.refuse("今天的金币已经捐够了");
    }
    d.bring(gift->res);
    orders.gain(own, d.role.text("uid"), int(ResInfo::str2list(gift->res).at(0).num), gift->add_exp);
    tell(d);
}

void refresh(Deed& d) {
    auto& tables = d.design.of<HomeTables>();
    if (home(d).number("free") > 0) {
        home(d).add("free", -1);
    } else {
        auto* row = tables.UnionWarShopRefreshList[int(home(d).number("paid")) + 1];
        if (!row) d.refuse("货架明天再换");
        d.pay(row->req);
        home(d).add("paid", 1);
    }
    constexpr size_t places = 6;
    std::vector<const union_war_shop*> all;
    const int64_t day = d.role.number("server_day");
    for (auto& ware : tables.UnionWarShopList)
        if (ware.start_day <= day && day <= ware.end_day) all.push_back(&ware);
    array shop;
    while (shop.size() < places && !all.empty()) {
        int sum = 0;
        for (auto* ware : all)
            sum += ware->weight;
        int lot = d.chance(sum);
        auto drawn = std::ranges::find_if(all, [&](auto* ware) { return (lot -= ware->weight) < 0; });
        shop.push_back({{"id", (*drawn)->id}, {"state", 0}});
        all.erase(drawn);
    }
    home(d).set("shop", std::move(shop));
    tellShop(d);
}

void exchange(Deed& d) {
    const int id = d.request["id"].number();
    JsonObject* ware = home(d).row("shop", id);
    auto* row = d.design.of<HomeTables>().UnionWarShopList[id];
    if (!row || !ware || in(*ware, "state").number()) d.refuse("已经不在货架上了");
    d.pay(row->req);
    d.give(row->res);
    (*ware)["state"] = 1;
    d.data["id"] = id;
}

// --- who joins whom ---

void applicants(Deed& d) {
    Orders orders(d);
    array list;
    for (Json uid : Json(orders.state()["applicants"]))
        list.push_back(orders.person({{"uid", uid.text()}}));
    d.data["list"] = std::move(list);
}

void check(Deed& d) {
    Orders orders(d);
    const std::string uid = d.request["uid"].text();
    JsonObject& own = orders.own();
    if (!orders.may(&union_position::if_can_pass)) d.refuse("副团长以上才能答复申请");
    drop(orders.state(), "applicants", uid, d);
    if (d.request["type"].number() == 1) orders.add(own, uid);
}

void invitations(Deed& d) {
    Orders orders(d);
    array list;
    for (Json id : Json(orders.state()["invites"]))
        if (orders.all().contains(id.text())) list.push_back(orders.entry(orders.of(id.text())));
    d.data["list"] = std::move(list);
}

void accept(Deed& d) {
    if (!d.role.text("union_id").empty()) d.refuse("你已经有骑士团了");
    Orders orders(d);
    const std::string id = d.request["id"].text();
    drop(orders.state(), "invites", id, d);
    orders.add(orders.of(id), d.role.text("uid"));
    orders.state()["applied"] = array();
    d.data["id"] = id;
}

void reject(Deed& d) {
    Orders orders(d);
    drop(orders.state(), "invites", d.request["id"].text(), d);
}

// --- the ranking ---

void ranking(Deed& d) {
    Orders orders(d);
    array list;
    int own = 0;
    for (auto& id : orders.best()) {
        JsonObject one = orders.entry(orders.of(id));
        one["rank"] = int(list.size()) + 1;
        if (id == orders.ownId()) own = int(list.size()) + 1;
        list.push_back(std::move(one));
    }
    d.data = {{"like", home(d).number("like")}, {"rank", own}, {"list", std::move(list)}};
}

void like(Deed& d) {
    Orders orders(d);
    orders.of(d.request["unionid"].text());
    if (!home(d).number("like")) d.refuse("今天已经赞过了");
    home(d).set("like", 0);
}

void begin(Deed& d) { // each day; the others bring their coins in the morning
    home(d).set({{"given", 0}, {"free", 1}, {"paid", 0}, {"like", 1}, {"watched", 0}});
    Orders orders(d);
    if (!orders.may(&union_position::if_can_pass)) orders.state()["applicants"] = array(); // others have answered them
    const int days = std::max(1, d.request["days"].number());
    for (auto& [id, order] : orders.all()) {
        for (auto& one : order.as_object()["members"].as_array()) {
            JsonObject& member = one.as_object();
            const std::string uid = in(member, "uid").text();
            const int gives = uid == d.role.text("uid") ? 0 : 20 * d.chance(4);
            orders.gain(order.as_object(), uid, gives * days, gives * days);
            member["daily"] = gives;
        }
    }
}

void light(Deed& d) {
    const Thing& own = d.record("knights");
    const bool alone = d.role.text("union_id").empty(), answers = Orders(d).may(&union_position::if_can_pass);
    d.light("union_invite", alone && !own["invites"].empty());
    d.light("union_apply", answers && !own["applicants"].empty());
    d.light("union_home", !alone && !home(d).number("visited")); // until the first visit
}

} // namespace

Deeds KnightHomeDeeds() {
    return {
        {"day", begin},
        {"doors", light},
        {"Union.home",
            [](Deed& d) {
                tell(d);
                tellShop(d);
                home(d).set("visited", 1);
            }},
        {"Union.donate", donate},
        {"Union.refresh", refresh},
        {"Union.exchange", exchange},
        {"Union.getApplyList", applicants},
        {"Union.check", check},
        {"Union.getInviteList", invitations},
        {"Union.accept", accept},
        {"Union.reject", reject},
        {"Union.getRankList", ranking},
        {"Union.like", like},
    };
}

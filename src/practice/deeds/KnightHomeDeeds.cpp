// What lies behind the doors of an order: gifts and the shop of its home, who would like to join, which orders want the
// player, the ranking, and marriages.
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

void invited(Deed& d) { // now and then an order writes
    if (!d.role.text("union_id").empty()) d.refuse("你已经有骑士团了");
    Orders orders(d);
    array& invites = orders.state()["invites"].as_array();
    for (auto& id : orders.best()) {
        if (std::ranges::find(invites, JsonValue(id)) == invites.end()) {
            invites.emplace_back(id);
            return d.after(600 + d.chance(600), "Union.beinvite");
        }
    }
    d.refuse("没有别的骑士团了");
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

// --- marriages ---

constexpr int open = 1, married = 2, placesForCouple = 2;

class Couples {
public:
    explicit Couples(Deed& d) : d_(d), orders(d), own(orders.own()) {
        eraseIf(all(), [this](auto& row) { // who has left the order
            const Json one(row);
            return !orders.member(own, one["uid"].text()) ||
                   (!one["target"].text().empty() && !orders.member(own, one["target"].text()));
        });
    }
    JsonObject* of(const std::string& uid) { // null: free
        for (auto& row : all())
            if (Json(row)["uid"].text() == uid || Json(row)["target"].text() == uid) return &row.as_object();
        return nullptr;
    }
    array& all() { return home(d_).rows("couples"); }
    int add(const std::string& uid) {
        const int id = int(home(d_).number("next"));
        home(d_).add("next", 1);
        all().push_back({{"id", id}, {"uid", uid}, {"target", ""}, {"state", open}});
        return id;
    }
    void remove(const JsonObject* row) {
        const int id = in(*row, "id").number();
        eraseIf(all(), [id](auto& one) { return Json(one)["id"].number() == id; });
    }
    int more() { // members for whom there is room
        int64_t couples = std::ranges::count(all(), married, [](auto& row) { return Json(row)["state"].number(); });
        return std::min(int(couples) * placesForCouple, d_.design.number("wow_mary_add_max"));
    }
    void makeRoom() { own["more"] = more(); }
    void changed() {
        makeRoom();
        d_.tell("Union.marrynotify", {});
    }

private:
    Deed& d_;

public:
    Orders orders;
    JsonObject& own;
};

void showMarriages(Deed& d) {
    Couples couples(d);
    couples.makeRoom();
    const std::string player = d.role.text("uid");
    array list;
    std::string spouse;
    for (auto& one : couples.all()) {
        const Json row(one);
        JsonObject out{{"id", row["id"].number()}, {"state", row["state"].number()}, {"uid", row["uid"].text()},
            {"target", row["target"].text()}};
        for (auto [uid, place] : {std::pair(row["uid"].text(), "1"), {row["target"].text(), "2"}}) {
            if (uid.empty()) continue;
            const JsonObject who = couples.orders.person(*couples.orders.member(couples.own, uid));
            for (auto* name : {"role_name", "level", "mod", "quality", "pos", "online"})
                out[name + std::string(place)] = who.at(name);
            const bool theirs =
                row["state"].number() == married && (row["uid"].text() == player || row["target"].text() == player);
            if (theirs && uid != player) spouse = Json(who.at("role_name")).text();
        }
        const bool own = row["uid"].text() == player || row["target"].text() == player;
        list.insert(own ? list.begin() : list.end(), std::move(out)); // first what is about the player
    }
    d.data = {{"num", couples.more()}, {"max", couples.orders.most(couples.own) - couples.more()},
        {"state", couples.of(player) ? 1 : 0}, {"spouse", spouse}, {"list", std::move(list)}};
    if (home(d).number("watched")) return;
    home(d).set("watched", 1);
    d.after(20, "Union.marrynotify"); // somebody makes up their mind
}

void match(Deed& d) {
    Couples couples(d);
    if (couples.of(d.role.text("uid"))) d.refuse("你已经登记过了");
    d.take("ring_forever", 1);
    couples.add(d.role.text("uid"));
    couples.changed();
    d.after(12 + d.chance(10), "Union.marrynotify");
}

void propose(Deed& d) {
    Couples couples(d);
    JsonObject* row = home(d).row("couples", d.request["id"].number());
    if (!row || !Json((*row)["target"]).text().empty()) d.refuse("已经有人先开口了");
    if (couples.of(d.role.text("uid"))) d.refuse("你已经登记过了");
    (*row)["target"] = d.role.text("uid");
    couples.changed();
    d.after(8 + d.chance(8), "Union.marrynotify");
}

void answer(Deed& d) { // the player says yes or no to who has proposed
    Couples couples(d);
    JsonObject* row = couples.of(d.role.text("uid"));
    if (!row || Json((*row)["uid"]).text() != d.role.text("uid") || Json((*row)["target"]).text().empty() ||
        Json((*row)["state"]).number() == married)
        d.refuse("对方已经收回了求婚");
    if (d.request["type"].number() == 1)
        (*row)["state"] = married;
    else
        (*row)["target"] = "";
    couples.changed();
}

void withdraw(Deed& d) { // a listing, a proposal, or a marriage
    Couples couples(d);
    const std::string player = d.role.text("uid");
    JsonObject* row = couples.of(player);
    if (!row) d.refuse("这件事已经有了答复");
    const bool couple = Json((*row)["state"]).number() == married, mine = Json((*row)["uid"]).text() == player;
    if (!couple && mine) d.add("ring_forever", 1);
    if (!couple && !mine)
        (*row)["target"] = "";
    else
        couples.remove(row);
    couples.changed();
}

// Something happens among the others: who was asked by the player or by somebody else says yes, or somebody proposes
// to the player.
void happen(Deed& d) {
    Couples couples(d);
    const std::string player = d.role.text("uid");
    for (auto& one : couples.all()) {
        JsonObject& row = one.as_object();
        const bool asked = !Json(row["target"]).text().empty(), mine = Json(row["uid"]).text() == player;
        if (Json(row["state"]).number() == married || asked == mine) continue;
        if (asked) {
            row["state"] = married;
            return couples.makeRoom();
        }
        if (!mine) continue;
        for (auto& who : couples.own["members"].as_array()) {
            const std::string uid = Json(who)["uid"].text();
            if (couples.of(uid)) continue;
            row["target"] = uid;
            return couples.makeRoom();
        }
    }
    d.refuse("今天很安静");
}

void begin(Deed& d) { // a day
    home(d).set({{"given", 0}, {"free", 1}, {"paid", 0}, {"like", 1}});
    Orders orders(d);
    for (auto& [id, order] : orders.all())
        for (auto& member : order.as_object()["members"].as_array())
            member.as_object()["daily"] = 0;
}

} // namespace

Deeds KnightHomeDeeds() {
    return {
        {"day", begin},
        {"begin", [](Deed& d) { d.after(300, "Union.beinvite"); }},
        {"Union.home",
            [](Deed& d) {
                tell(d);
                tellShop(d);
                home(d).set("visited", 1);
                d.role.set("union_home", 0);
            }},
        {"Union.donate", donate},
        {"Union.refresh", refresh},
        {"Union.exchange", exchange},
        {"Union.getApplyList", applicants},
        {"Union.check", check},
        {"Union.getInviteList", invitations},
        {"Union.accept", accept},
        {"Union.reject", reject},
        {"Union.beinvite", invited},
        {"Union.getRankList", ranking},
        {"Union.like", like},
        {"Union.marriage", showMarriages},
        {"Union.match", match},
        {"Union.propose", propose},
        {"Union.marry", answer},
        {"Union.cancel", withdraw},
        {"Union.marrynotify", happen},
        {"Union.buyring",
            [](Deed& d) {
                d.take("gold", d.design.number("wow_ring_price"));
                d.add("ring_forever", 1);
            }},
    };
}

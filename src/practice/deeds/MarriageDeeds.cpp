// Marriages within an order: somebody puts up a ring, somebody else proposes, and the order gets room for more members.
#include "practice/wars/Orders.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::eraseIf, practice::in, practice::Orders;

Thing& home(Deed& d) { return d.record("knights_home"); }

constexpr int open = 1, married = 2, placesForCouple = 2;

struct Couples {
    explicit Couples(Deed& d) : d(d), orders(d), own(orders.own()) {
        auto gone = [this](Json uid) { return !uid.text().empty() && !orders.member(own, uid.text()); }; // has left
        for (auto& row : all())
            if (Json(row)["state"].number() == open && gone(Json(row)["target"])) row.as_object()["target"] = "";
        eraseIf(all(), [gone](Json row) { return gone(row["uid"]) || gone(row["target"]); });
    }
    JsonObject* of(const std::string& uid) { // null: free
        for (auto& row : all())
            if (Json(row)["uid"].text() == uid || Json(row)["target"].text() == uid) return &row.as_object();
        return nullptr;
    }
    std::string single() { // empty: nobody but the player is
        for (Json one : Json(own["members"]))
            if (const std::string uid = one["uid"].text(); uid != d.role.text("uid") && !of(uid)) return uid;
        return "";
    }
    array& all() { return home(d).rows("couples"); }
    int add(const std::string& uid) {
        const int id = int(home(d).number("next"));
        home(d).add("next", 1);
        all().push_back({{"id", id}, {"uid", uid}, {"target", ""}, {"state", open}});
        return id;
    }
    void remove(const JsonObject* row) {
        const int id = in(*row, "id").number();
        eraseIf(all(), [id](auto& one) { return Json(one)["id"].number() == id; });
    }
    int more() { // how many more members the marriages make room for
        int64_t couples = std::ranges::count(all(), married, [](auto& row) { return Json(row)["state"].number(); });
        return std::min(int(couples) * placesForCouple, d.design.number("wow_mary_add_max"));
    }
    void makeRoom() { own["more"] = more(); }
    void changed() {
        makeRoom();
        d.tell("Union.marrynotify", {});
    }
    Deed& d;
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
        list.insert(own ? list.begin() : list.end(), std::move(out)); // the player's own comes first
    }
    d.data = {{"num", couples.more()}, {"max", couples.orders.most(couples.own) - couples.more()},
        {"state", couples.of(player) ? 1 : 0}, {"spouse", spouse}, {"list", std::move(list)}};
    if (home(d).number("watched")) return;
    home(d).set("watched", 1);
    d.after(20, "Union.marrynotify"); // somebody makes up their mind
}

void match(Deed& d) {
    Couples couples(d);
    if (couples.of(d.role.text("uid"))) d.refuse("你的名字已经在名单上了");
    d.take("ring_forever", 1);
    couples.add(d.role.text("uid"));
    couples.changed();
    d.after(12 + d.chance(10), "Union.marrynotify");
}

void propose(Deed& d) {
    Couples couples(d);
    JsonObject* row = home(d).row("couples", d.request["id"].number());
    if (!row || !Json((*row)["target"]).text().empty()) d.refuse("已经有人先开口了");
    if (couples.of(d.role.text("uid"))) d.refuse("你的名字已经在名单上了");
    (*row)["target"] = d.role.text("uid");
    couples.changed();
    d.after(8 + d.chance(8), "Union.marrynotify");
}

void answer(Deed& d) { // the player says yes or no to a proposal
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

// Whoever was asked says yes, and whoever has put up a ring is asked. False: nothing happens there by itself.
bool goesOn(Couples& couples, JsonObject& row) {
    const bool asked = !Json(row["target"]).text().empty(),
               mine = Json(row["uid"]).text() == couples.d.role.text("uid");
    const std::string single = couples.single();
    if (Json(row["state"]).number() == married || (asked ? mine : single.empty())) return false;
    if (asked)
        row["state"] = married;
    else
        row["target"] = single;
    if (Json(row["target"]).text() == couples.d.role.text("uid"))
        couples.d.add("ring_forever", 1); // it stays with them
    couples.makeRoom();
    return true;
}

void happen(Deed& d) { // what the player waits for comes first; then something happens among the others
    Couples couples(d);
    JsonObject* own = couples.of(d.role.text("uid"));
    if (own && goesOn(couples, *own)) return;
    bool left = false; // the first ring, so that the player may still propose to somebody
    for (auto& one : couples.all()) {
        JsonObject& row = one.as_object();
        const bool asked = !Json(row["target"]).text().empty();
        if (&row != own && (asked || std::exchange(left, true)) && goesOn(couples, row)) return;
    }
    const std::string single = couples.single();
    if (single.empty()) d.refuse("今天很安静");
    couples.add(single);
}

} // namespace

Deeds MarriageDeeds() {
    return {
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

// Cards that the orders play on each other in the land war, the rankings of the war, and double speed. Other orders
// play theirs while the player is on a land.
#include "data/Prices.h"
#include "landwar/LandWarTables.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::LandWar;

constexpr int keeps = 180; // seconds until an order holds another card
constexpr int Rocks = 3;   // a type of card that works at once; for the others: LandWar::Boost

struct Cards {
    Deed& d;
    LandWar war{d};

    const union_war_card& row(int id) {
        auto* card = d.design.of<LandWarTables>().UnionWarCardList[id];
        if (!card) d.refuse("没有这张牌");
        return *card;
    }
    int any(int category = 0) { // 0: good or bad
        std::vector<int> all;
        for (auto& card : d.design.of<LandWarTables>().UnionWarCardList)
            if (!category || card.category == category) all.push_back(card.id);
        return all.empty() ? 0 : all[size_t(d.chance(int(all.size())))];
    }
    int categoryFor(const std::string& order) { // the kind that this order plays on the player's
        enum { Anything, Good, Bad };
        for (auto& [pos, relation] : war.state()["relations"].as_object())
            if (Json(relation)["id"].text() == order && war.alive(relation))
                return pos > "3" ? Good : Bad; // allies have the places 4 to 6
        return Anything;
    }
    Json on(const std::string& order) { return Json(war.state()["cards"])[order]; }
    JsonObject name(const std::string& order, const char* id, const char* name, const char* shortName) {
        JsonObject out = war.names(order, name, shortName);
        out[id] = order;
        return out;
    }

    // The answer goes to everybody.
    JsonObject play(const std::string& from, const std::string& to, int id) {
        const union_war_card& card = row(id);
        JsonObject out = name(from, "from", "fname", "fshort_name");
        for (auto& member : name(to, "to", "tname", "tshort_name"))
            out.insert(member);
        out["id"] = id;
        practice::add(practice::part(practice::part(war.state(), "cards"), to), std::to_string(id), 1);
        if (card.type == Rocks) fall(to, out["fname"]);
        if (to == war.orders.ownId() && from != to) log(from, card.category);
        return out;
    }
    // Rocks fall on members of an order who dig where the player is. Nobody is driven out by them.
    void fall(const std::string& order, const JsonValue& from) {
        const int land = int(war.number("here"));
        if (!land) return;
        for (auto& one : war.landNow(land)["mines"].as_array()) {
            JsonObject& mine = one.as_object();
            const std::string holder = Json(mine["owner"]).text();
            if (holder.empty() || war.orders.idOf(holder) != order) continue;
            constexpr int hurt = 200, left = 50;
            mine["hp"] = std::max(Json(mine["hp"]).number() - hurt, left);
            d.tell("UnionWar.kill", {{"pos", mine["pos"]}, {"role_name", from}, {"hp", mine["hp"]}});
        }
    }
    void log(const std::string& from, int type) { // one line for each order and kind, the latest first
        array lines{JsonObject{{"id", from}, {"name", war.orders.of(from)["name"]}, {"type", type}, {"num", 1}}};
        for (Json line : Json(war.state()["card_logs"]))
            if (line["id"].text() == from && line["type"].number() == type)
                lines[0].as_object()["num"] = line["num"].number() + 1;
            else
                lines.push_back(line.value());
        war.state()["card_logs"] = std::move(lines);
    }
};

void info(Deed& d) {
    Cards cards{d};
    constexpr size_t most = 3;
    array targets;
    for (auto& id : cards.war.orders.best()) {
        if (id == cards.war.orders.ownId() || targets.size() == most) continue;
        JsonObject one = cards.name(id, "id", "name", "short_name");
        one["league"] = cards.war.orders.entry(cards.war.orders.of(id))["league"];
        int count[3] = {};
        for (auto& [card, num] : cards.on(id).members())
            count[cards.row(toNumber(card)).category] += Json(num).number();
        one["buff"] = count[1];
        one["debuff"] = count[2];
        one["cards"] = cards.on(id).members();
        targets.push_back(std::move(one));
    }
    const int relations = cards.war.relations();
    d.data = {{"cards", cards.on(cards.war.orders.ownId()).members()}, {"target", std::move(targets)},
        {"relation", relations}, {"add", relations * d.design.number("union_war_relation_bonus")}};
}

void use(Deed& d) {
    Cards cards{d};
    JsonObject& card = cards.war.state()["card"].as_object();
    if (Json(card["used"]).number()) d.refuse("这张牌已经用过了，等下一张吧");
    card["used"] = 1;
    const std::string to = d.request["id"].text();
    cards.war.orders.of(to); // refuses if this order is gone
    d.tell("UnionWar.card", cards.play(cards.war.orders.ownId(), to, Json(card["id"]).number()));
}

void next(Deed& d) {
    Cards cards{d};
    JsonObject& card = cards.war.state()["card"].as_object();
    card = {{"id", cards.any()}, {"used", 0}, {"expire", int64_t(d.now()) + keeps}};
    d.data = {{"id", card["id"]}, {"expire", card["expire"]}};
}

void logs(Deed& d) { d.data["logs"] = LandWar(d).state()["card_logs"]; }

void others(Deed& d) { // another order plays a card, mostly on the player's
    Cards cards{d};
    auto& war = cards.war;
    if (!war.number("here") || !war.running()) return;
    auto all = war.orders.best();
    std::erase(all, war.orders.ownId());
    const size_t from = size_t(d.chance(int(all.size()))), to = size_t(d.chance(int(all.size())));
    const bool onUs = from == to || d.chance(3);
    d.data = onUs ? cards.play(all[from], war.orders.ownId(), cards.any(cards.categoryFor(all[from])))
                  : cards.play(all[from], all[to], cards.any());
    d.goOn(25 + d.chance(15), "UnionWar.card");
}

// --- rankings ---

void players(Deed& d) {
    LandWar war(d);
    array list;
    const auto all = war.fighters();
    const int own = int(std::ranges::find(all, d.role.text("uid")) - all.begin());
    constexpr size_t seen = 50;
    for (size_t i = 0; i < std::min(all.size(), seen); ++i) {
        JsonObject one = war.orders.person({{"uid", all[i]}});
        one["score"] = war.points(all[i]);
        one["union_name"] = war.orders.of(war.orders.idOf(all[i]))["name"];
        one["rank"] = int(i) + 1;
        list.push_back(std::move(one));
    }
    d.data = {{"rank", own < int(all.size()) ? own + 1 : 0}, {"list", std::move(list)}};
}

void orders(Deed& d) {
    Cards cards{d};
    array list;
    int own = 0;
    for (auto& share : cards.war.ranking(cards.war.landNow(d.request["id"].number()))) {
        const std::string id = Json(share["id"]).text();
        JsonObject one = cards.name(id, "id", "name", "short_name");
        one["rank"] = int(list.size()) + 1;
        one["gem"] = share["gem"];
        one["score"] = share["score"];
        one["score_percent"] = share["percent"];
        list.push_back(std::move(one));
        if (id == cards.war.orders.ownId()) own = int(list.size());
    }
    d.data = {{"id", d.request["id"].number()}, {"rank", own}, {"list", std::move(list)}};
}

// --- double speed ---

void buySpeed(Deed& d) {
    const int64_t num = d.request["num"].big();
    if (num <= 0) d.refuse("请选择数量");
    d.take("gold", num * amountOf(d.design.setting("union_war_double_req")));
    d.role.set("union_war_double", d.role.number("union_war_double") + num);
    d.tell("UnionWar.syncdouble", {{"value", d.role.number("union_war_double")}});
}

} // namespace

Deeds LandCardDeeds() {
    return {
        {"UnionWar.cardinfo", info},
        {"UnionWar.usecard", use},
        {"UnionWar.refreshCard", next},
        {"UnionWar.cardlog", logs},
        {"UnionWar.card", others},
        {"UnionWar.roleranks", players},
        {"UnionWar.unionranks", orders},
        {"UnionWar.buyspeed", buySpeed},
    };
}

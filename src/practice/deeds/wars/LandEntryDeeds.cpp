// The entry and the map of the land war. MineDeeds has all that happens on a land.
#include "knights/KnightData.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::in, practice::LandWar;

void info(Deed& d) {
    LandWar war(d);
    war.call();
    const int64_t now = int64_t(d.now());
    array top, relations;
    for (Json uid : Json(war.state()["top"])) {
        JsonObject one = war.orders.person({{"uid", uid.text()}});
        one["rank"] = int(top.size()) + 1;
        top.push_back(std::move(one));
    }
    for (auto& [pos, relation] : war.state()["relations"].as_object()) {
        const std::string id = Json(relation)["id"].text();
        JsonObject one = war.names(id, "name", "short_name");
        one["pos"] = toNumber(pos);
        one["id"] = id;
        one["alive"] = int(war.alive(relation));
        relations.push_back(std::move(one));
    }
    d.data = {{"agree", int(!war.number("agreed"))}, {"open", int(war.running())}, {"open_time", war.opens()},
        {"step", war.running() ? 1 + int((now - war.opens()) * 99 / (war.ends() - war.opens())) : 0},
        {"zone", int(war.crossServer())}, {"add", war.relations() * d.design.number("union_war_relation_bonus")},
        {"held", war.holders("uname", "uname_short")}, {"top", std::move(top)}, {"relation", std::move(relations)}};
}

void agree(Deed& d) {
    LandWar war(d);
    if (war.number("agreed")) d.refuse("已经喝过彩了");
    war.state()["agreed"] = 1;
}

// Compares another order with the player's. The list shows the number of its members beside the word.
enum Strength { Weaker = 1, Equal, Stronger };
Strength strength(LandWar& war, JsonObject& order) {
    auto might = [&war](JsonObject& one) {
        const JsonObject told = war.orders.entry(one);
        return in(told, "star").number() * in(told, "num").number();
    };
    const int other = might(order), own = might(war.orders.own());
    const bool near = std::abs(other - own) * 5 <= own; // a fifth more or less
    return near ? Equal : other < own ? Weaker : Stronger;
}

bool related(LandWar& war, const std::string& id) {
    auto& all = war.state()["relations"].as_object();
    return std::ranges::any_of(all, [&](auto& one) { return Json(one.value())["id"].text() == id; });
}

void onlyOfficers(Deed& d) {
    if (d.role.number("union_pos") > KnightData::Knight) d.refuse("高级骑士以上才能选宿敌和战友");
}

void select(Deed& d) {
    onlyOfficers(d);
    LandWar war(d);
    array list;
    for (auto& id : war.orders.best()) {
        if (id == war.orders.ownId() || related(war, id)) continue;
        JsonObject& order = war.orders.of(id);
        JsonObject one = war.orders.entry(order);
        one["state"] = int(strength(war, order));
        list.push_back(std::move(one));
    }
    d.data = {{"type", d.request["type"].number()}, {"list", std::move(list)}};
}

void relate(Deed& d) { // without an order the relation ends
    onlyOfficers(d);
    LandWar war(d);
    const std::string pos = d.request["pos"].text(), id = d.request["unionid"].text();
    JsonObject& all = war.state()["relations"].as_object();
    if (id.empty()) return void(all.erase(pos));
    if (war.running()) d.refuse("战争已经开始了");
    war.orders.of(id);
    if (related(war, id)) d.refuse("已经和这个骑士团有约了");
    all[pos] = JsonObject{{"id", id}, {"since", int64_t(d.now())}};
}

void enter(Deed& d) {
    LandWar war(d);
    war.open();
    d.data = {{"myrank", war.place()}, {"remain", war.ends() - int64_t(d.now())},
        {"list", war.holders("owner", "owner_short")}};
}

void enterLand(Deed& d) {
    LandWar war(d);
    war.open();
    JsonObject& land = war.land(d.request["id"].number());
    war.state()["here"] = d.request["id"].number();
    d.goOn(2, "UnionWar.sync"); // from now on things happen there
    d.goOn(12, "UnionWar.card");
    d.data = war.tellLand(land);
}

void list(Deed& d) { // how all lands stand
    LandWar war(d);
    war.open();
    array lands;
    for (auto& [id, value] : war.state()["lands"].as_object()) {
        JsonObject& land = value.as_object();
        JsonObject one = war.names(Json(land["owner"]).text(), "owner", "owner_short");
        one["id"] = land["id"];
        one["held"] = land.contains("held") ? land["held"] : 0;
        array top;
        int rank = 0;
        for (auto& order : war.ranking(land)) {
            const std::string who = Json(order["id"]).text();
            ++rank;
            if (who == war.orders.ownId()) {
                one["rank"] = rank;
                one["percent"] = order["percent"];
            }
            constexpr int seen = 3;
            if (rank > seen) continue;
            JsonObject leader = war.names(who, "name", "short_name");
            leader["rank"] = rank;
            leader["percent"] = order["percent"];
            top.push_back(std::move(leader));
        }
        one["top"] = std::move(top);
        lands.push_back(std::move(one));
    }
    d.data = {{"rank", war.place()}, {"list", std::move(lands)}};
}

// The clock of the war: it begins, and later it is over.
void start(Deed& d) {
    LandWar war(d);
    if (war.ends()) d.after(double(war.ends()) - d.now() + 1, "UnionWar.start");
    if (!war.number("over")) return;
    war.state()["over"] = 0;
    d.tell("UnionWar.close", {{"reports", war.holders("name", "short_name")}});
}

} // namespace

Deeds LandEntryDeeds() {
    return {
        {"UnionWar.getinfo", info},
        {"UnionWar.agree", agree},
        {"UnionWar.select", select},
        {"UnionWar.relation", relate},
        {"UnionWar.enter", enter},
        {"UnionWar.enterland", enterLand},
        {"UnionWar.warlist", list},
        {"UnionWar.start", start},
    };
}

// The land war as its entry and its map see it. What happens on a land belongs to the deeds of the field.
#include "knights/KnightTables.h"
#include "practice/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::LandWar;

constexpr int patience = 20; // seconds until another order has agreed to a relation

JsonObject orderNames(LandWar& war, const std::string& id, const char* name, const char* shortName) {
    auto* order = war.orders.all().if_contains(id);
    return {{name, order ? Json(*order)["name"].text() : ""},
        {shortName, order ? Json(*order)["short_name"].text() : ""}};
}

bool alive(Deed& d, Json relation) { return relation["since"].big() + patience <= int64_t(d.now()); }

void info(Deed& d) {
    LandWar war(d);
    const int64_t now = int64_t(d.now());
    array held, top, relations;
    for (auto& [id, land] : war.state()["lands"].as_object()) {
        JsonObject one = orderNames(war, Json(land)["owner"].text(), "uname", "uname_short");
        one["id"] = Json(land)["id"].number();
        held.push_back(std::move(one));
    }
    for (Json uid : Json(war.state()["top"])) {
        JsonObject one = war.orders.person({{"uid", uid.text()}});
        one["rank"] = int(top.size()) + 1;
        top.push_back(std::move(one));
    }
    int count = 0;
    for (auto& [pos, relation] : war.state()["relations"].as_object()) {
        const std::string id = Json(relation)["id"].text();
        JsonObject one = orderNames(war, id, "name", "short_name");
        one["pos"] = std::atoi(std::string(pos).c_str());
        one["id"] = id;
        one["alive"] = int(alive(d, relation));
        count += alive(d, relation);
        relations.push_back(std::move(one));
    }
    d.data = {{"agree", int(!war.number("agreed"))}, {"open", int(war.running())}, {"open_time", war.opens()},
        {"step", war.running() ? 1 + int((now - war.opens()) * 99 / (war.ends() - war.opens())) : 0},
        {"zone", int(war.crossServer())}, {"add", count * d.design.number("union_war_relation_bonus")},
        {"held", std::move(held)}, {"top", std::move(top)}, {"relation", std::move(relations)}};
}

void enter(Deed& d) {
    LandWar war(d);
    war.open();
    war.state()["here"] = 0;
    array list;
    for (auto& [id, land] : war.state()["lands"].as_object()) {
        JsonObject one = orderNames(war, Json(land)["owner"].text(), "owner", "owner_short");
        one["id"] = Json(land)["id"].number();
        list.push_back(std::move(one));
    }
    d.data = {{"myrank", 2}, {"remain", war.ends() - int64_t(d.now())}, {"list", std::move(list)}};
}

void enterLand(Deed& d) {
    LandWar war(d);
    war.open();
    JsonObject& land = war.land(d.request["id"].number());
    war.state()["here"] = d.request["id"].number();
    war.state()["visit"] = war.number("visit") + 1;
    d.after(2, "UnionWar.sync", {{"visit", war.number("visit")}}); // from now on things happen there
    d.data = war.tellLand(land);
}

void close(Deed& d) {
    LandWar war(d); // has settled it
    array reports;
    for (auto& [id, land] : war.state()["lands"].as_object()) {
        JsonObject one = orderNames(war, Json(land)["owner"].text(), "name", "short_name");
        one["id"] = Json(land)["id"].number();
        reports.push_back(std::move(one));
    }
    d.data["reports"] = std::move(reports);
}

} // namespace

Deeds LandEntryDeeds() {
    return {
        {"UnionWar.getinfo", info},
        {"UnionWar.enter", enter},
        {"UnionWar.enterland", enterLand},
        {"UnionWar.close", close},
    };
}

// The rankings of the king war, with the rewards for their places.
#include "practice/wars/KingWar.h"

namespace {
using boost::json::array;
using practice::KingLands, practice::KingWar, practice::Racer;

// --- rankings ---

void players(Deed& d) {
    KingWar war(d);
    auto all = war.people();
    if (!war.rankOf(all)) all.push_back(war.racer(war.me));
    std::ranges::stable_sort(all, std::greater(), &Racer::cpi);
    array list;
    for (auto& who : all) {
        const int rank = int(list.size()) + 1;
        const KingWar::Title title = war.title(who.uid);
        JsonObject row = toJson(who).as_object();
        row["rank"] = rank;
        row["areaid"] = title.areaid;
        row["star"] = title.star;
        row["emperor"] = int(who.uid == war.own.text("emperor"));
        row["icon_ex"] = d.card(who.uid).number("icon_ex");
        list.push_back(std::move(row));
    }
    d.data = {{"rank", war.rankOf(all)}, {"list", std::move(list)}};
}

void emperors(Deed& d) {
    KingWar war(d);
    const auto all = war.electors();
    array list;
    for (auto& who : all) {
        JsonObject row = toJson(who).as_object();
        row["num"] = 1;
        row["rank"] = int(list.size()) + 1;
        list.push_back(std::move(row));
    }
    d.data = {{"rank", war.rankOf(all)}, {"state", war.own.number("crownState")}, {"list", std::move(list)}};
}

void orders(Deed& d) {
    KingWar war(d);
    const int area = d.request["areaid"].number(), mine = war.orderRank(area);
    array list;
    for (auto& order : war.orders(area)) {
        const int rank = int(list.size()) + 1;
        JsonObject row = toJson(order).as_object();
        row["rank"] = rank;
        if (rank == mine) d.data = row;
        row["union_id"] = std::to_string(area * 100 + rank);
        row["num"] = 3;
        list.push_back(std::move(row));
    }
    d.data["areaid"] = area;
    d.data["state"] = war.own["areaStates"][area - 1].number();
    d.data["list"] = std::move(list);
}

void details(Deed& d) { // an order's electors
    KingWar war(d);
    const int id = d.request["unionid"].number();
    array list;
    for (auto& uid : KingLands::at(war.orders(id / 100), id % 100).electors) {
        const Racer who = war.racer(uid);
        list.push_back(JsonObject{{"role_name", who.role_name}, {"mod", who.mod}, {"star", war.title(uid).star}});
    }
    d.data["list"] = std::move(list);
}

void logs(Deed& d) {
    KingWar war(d);
    array list;
    for (Json log : war.own["logs"]) {
        JsonObject row = toJson(war.racer(log["uid"].text())).as_object();
        row["round"] = log["round"].number();
        list.push_back(std::move(row));
    }
    d.data["list"] = std::move(list);
}

// --- rewards ---

void claimArea(Deed& d) {
    KingWar war(d);
    const int area = d.request["areaid"].number();
    if (war.own["areaStates"][area - 1].number() != 1) d.refuse("already_got");
    war.own.rows("areaStates")[size_t(area) - 1] = 2;
    d.give(war.reward(war.lands.areaBands, war.orderRank(area)));
    war.light();
}

void claimCrown(Deed& d) {
    KingWar war(d);
    if (war.own.number("crownState") != 1) d.refuse("already_got");
    war.own.set("crownState", 2);
    d.give(war.reward(war.lands.crownBands, war.rankOf(war.electors())));
    war.light();
}

void tellRewards(Deed& d) {
    const KingWar war(d);
    d.data = {{"land", toJson(war.lands.landBands)}, {"emperor", toJson(war.lands.crownBands)}};
}

} // namespace

Deeds KingRankDeeds() {
    return {
        {"KingWar.emperorLogs", logs},
        {"KingWar.areaRank", orders},
        {"KingWar.emperorRank", emperors},
        {"KingWar.roleRank", players},
        {"KingWar.details", details},
        {"KingWar.getLandRes", tellRewards},
        {"KingWar.getAreaRes", [](Deed& d) { d.data["list"] = toJson(KingWar(d).lands.areaBands); }},
        {"KingWar.getEmperorRes", [](Deed& d) { d.data["list"] = toJson(KingWar(d).lands.crownBands); }},
        {"KingWar.fetchAreaRes", claimArea},
        {"KingWar.fetchEmperorRes", claimCrown},
    };
}

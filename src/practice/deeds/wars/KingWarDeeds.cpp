// The entry of the king war, and signing up for a land.
#include "practice/wars/KingWar.h"

namespace {
using boost::json::array;
using practice::KingLands, practice::KingWar;
using Data = KingWarData;

void begin(Deed& d) {
    if (!d.calendar().allOpen()) d.record("kingwar").set("since", KingWar::next(int64_t(d.now())));
    const int64_t opens = d.role.number("kingwar_open");
    if (!opens) return;
    d.after(double(opens) - d.now(), "KingWar.opens");
    Thing& own = d.record("kingwar"); // tells of wars before this player's time
    own.set({{"crownState", 0}, {"areaStates", array{0, 0, 0}}, {"luck", array{0, 0, 0}}, {"events", array()}});
    own.part("titles").erase(d.role.text("uid"));
}

void info(Deed& d) {
    if (d.role.number("kingwar_open")) d.refuse("王者之战尚未开启");
    KingWar war(d);
    war.keepHours();
    const int now = war.stage();
    d.data = {{"round", war.own.number("round")}, {"state", now >= KingWar::Seated ? 2 : 0},
        {"check", now >= KingWar::AreaRace    ? int(Data::KnockOut)
                  : war.own.number("applied") ? int(Data::Ranked)
                                              : int(Data::SignUp)},
        {"apply_end_time", war.own.number("since") + KingWar::stageTime}, {"res1", "3:hero_1046:1"},
        {"res2", "3:hero_1052:1"}, {"res3", "3:hero_1051:1"}};
    for (int area = 1; area <= Data::areas; ++area)
        for (auto& land : KingLands::at(war.lands.lands, area))
            practice::add(d.data, "num" + std::to_string(area), land.num);
    war.goOn("KingWar.getinfo");
}

void area(Deed& d) {
    const int area = d.request["areaid"].number();
    if (area < 1 || area > Data::areas) d.refuse("没有这个战区");
    KingWar war(d);
    war.seen(KingWar::AreaNews);
    d.data = {{"areaid", area}, {"lands", toJson(KingLands::at(war.lands.lands, area))}};
}

void apply(Deed& d) {
    KingWar war(d);
    war.keepHours();
    if (war.stage() != KingWar::SignUp) d.refuse("车已经开走了");
    if (war.own.number("applied")) d.refuse("你已经报过名了");
    war.own.set({{"applied", 1}, {"area_id", d.request["areaid"].number()}, {"star", d.request["star"].number()}});
    d.after(double(war.ends()) - d.now(), "KingWar.settle"); // also when the player has left
}

void land(Deed& d) {
    KingWar war(d);
    war.keepHours();
    war.seen(KingWar::AreaNews);
    const auto all = war.onLand();
    array list;
    for (auto& who : all) {
        JsonObject row = toJson(who).as_object();
        row["id"] = who.uid;
        row["rank"] = int(list.size()) + 1;
        list.push_back(std::move(row));
    }
    d.data = war.tellLand();
    d.data["rank"] = war.rankOf(all);
    d.data["list"] = std::move(list);
}

} // namespace

Deeds KingWarDeeds() {
    return {
        {"begin", begin},
        {"doors",
            [](Deed& d) {
                const bool notYet = d.calendar().allOpen(); // the war then begins with the first look at it
                if (!notYet && !d.role.number("kingwar_open")) KingWar(d).light();
            }},
        {"KingWar.settle", [](Deed& d) { KingWar(d).keepHours(); }},
        {"KingWar.opens",
            [](Deed& d) {
                d.role.set("kingwar_open", 0);
                KingWar(d).light();
            }},
        {"KingWar.getinfo", info},
        {"KingWar.getAreaInfo", area},
        {"KingWar.apply", apply},
        {"KingWar.getLandInfo", land},
        {"MsgBox.message", [](Deed& d) { d.data = {{"msg", d.request["msg"].text()}, {"menu", ""}}; }},
    };
}

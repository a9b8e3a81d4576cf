// The races of the king war, and the cards that racers play on each other.
#include "practice/wars/KingWar.h"

namespace {
using boost::json::array;
using practice::in, practice::KingWar, practice::KingRace;
using Data = KingWarData;

KingWarTables& tables(Deed& d) { return d.design.of<KingWarTables>(); }

KingRace::Race raceOf(Deed& d) {
    return d.request["type"].number() == Data::EmperorRace ? KingRace::Crown : KingRace::Area;
}

// --- the races ---

int roundsBy(KingWar::Stage now, KingRace::Race race) { // rounds that are over in the race that is shown
    constexpr int all = 4, before = 3; // before: to a new role, the final of the last war is still to come
    if (race == KingRace::Area)
        return now == KingWar::SignUp ? before : std::clamp(now - KingWar::AreaRace + 1, 0, all);
    return now < KingWar::CrownRace ? all : std::clamp(now - KingWar::CrownRace + 1, 0, all);
}

void hit(KingWar& war, KingRace& race, const std::string& uid) { // somebody plays a card on the player
    auto& all = tables(war.d).KingwarCardList;
    auto* card = all[1 + war.d.chance(all.Count())];
    if (!card) return;
    constexpr size_t most = 7;
    war.events.add({{"uid", uid}, {"cid", card->id}}, most);
    race.play(war.me, *card);
}

void show(Deed& d, KingRace::Race kind) {
    const bool crown = kind == KingRace::Crown;
    const char* command = crown ? "KingWar.getEmperorRaceInfo" : "KingWar.getRaceInfo";
    KingWar war(d);
    war.keepHours();
    KingRace race(war, kind);
    const KingWar::Stage now = war.stage();
    const std::string from = d.request["from"].text();
    if (from.empty()) war.seen(crown ? KingWar::CrownNews : KingWar::AreaNews);
    if (crown && now >= KingWar::AreaRace && now < KingWar::CrownRace) { // the racers are not known yet
        d.data = {{"step", 0}, {"agree", 0}, {"list", array()}, {"cards", array()}, {"events", array()}};
        return war.goOn(command);
    }
    race.fight(roundsBy(now, kind));
    const auto step = int(race.rounds().size());
    const bool takesPart = race.has(war.me), over = !race.winner().empty();
    if (!from.empty() && takesPart && !over) hit(war, race, from);

    const char* names[] = {"race1", "race2", "race3", "race4"};
    for (size_t i = 0; auto& round : race.rounds())
        d.data[names[i++]] = toJson(round);
    const auto racers = race.racers(), left = race.left();
    array list;
    for (auto& uid : racers) {
        if (uid.empty()) {
            list.push_back(JsonObject{{"uid", ""}});
            continue;
        }
        JsonObject row = toJson(war.racer(uid)).as_object();
        row["rank"] = 0;
        row["died"] = int(!std::ranges::count(left, uid));
        row["good"] = race.cards(uid, KingRace::Good);
        row["bad"] = race.cards(uid, KingRace::Bad);
        list.push_back(std::move(row));
    }
    for (auto& [name, value] : war.tellLand())
        d.data[name] = value;
    auto events = war.own["events"].as<std::vector<Data::RaceEventInfo>>();
    d.data["agree"] = crown && step == 4 ? war.own.number("agree") : 0;
    d.data["step"] = step;
    d.data["list"] = std::move(list);
    d.data["cards"] = takesPart && !over ? war.own.list("cards") : array();
    if (!takesPart) events.clear();
    d.data["events"] = toJson(events);
    if (!from.empty()) return;
    war.goOn(command);
    if (!takesPart || over) return;
    const std::string& other = racers[size_t(d.chance(int(racers.size())))];
    if (!other.empty() && other != war.me) d.after(60 + d.chance(90), command, {{"from", other}});
}

// --- cards ---

void play(Deed& d) {
    KingWar war(d);
    war.keepHours();
    KingRace race(war, raceOf(d));
    const std::string uid = d.request["uid"].text();
    if (uid.empty() || !race.has(uid)) d.refuse("这位冒险者已经不在这里了");
    if (!race.has(war.me)) d.refuse("参赛的人才能出牌");
    if (!race.winner().empty()) d.refuse("胜负已分，不用再出牌了");
    array& cards = war.own.rows("cards");
    auto* card = cards.empty() ? nullptr : tables(d).KingwarCardList[Json(cards.front()).number()];
    if (!card) d.refuse("手里已经没有牌了");
    cards.erase(cards.begin());
    race.play(uid, *card);
    const int event = d.request["evid"].number();
    war.events.remove(event);
    d.data = {{"cards", war.own.list("cards")}, {"uid", uid}, {"good", race.cards(uid, KingRace::Good)},
        {"bad", race.cards(uid, KingRace::Bad)}, {"evid", event}, {"cardid", card->id}};
}

void event(Deed& d) {
    KingWar war(d);
    const KingRace race(war, raceOf(d));
    const JsonObject* found = war.own.row("events", d.request["id"].number());
    if (!found) d.refuse("这张牌已经不在了");
    const auto who = war.racer(in(*found, "uid").text());
    d.data = toJson(who).as_object();
    d.data["sever"] = who.server;
    d.data["type"] = d.request["type"].number();
    d.data["good"] = race.cards(who.uid, KingRace::Good);
    d.data["bad"] = race.cards(who.uid, KingRace::Bad);
    for (auto* member : {"id", "cid", "done"})
        d.data[member] = in(*found, member).number();
}

void drop(Deed& d) {
    const int id = d.request["id"].number();
    KingWar(d).events.remove(id);
    d.data["id"] = id;
}

void like(Deed& d) {
    Thing& war = d.record("kingwar");
    if (war.number("agree") != 1) d.refuse("已经喝彩过了");
    war.set("agree", 2);
}

} // namespace

Deeds KingRaceDeeds() {
    return {
        {"KingWar.getRaceInfo", [](Deed& d) { show(d, KingRace::Area); }},
        {"KingWar.getEmperorRaceInfo", [](Deed& d) { show(d, KingRace::Crown); }},
        {"KingWar.card", play},
        {"KingWar.event", event},
        {"KingWar.delEvent", drop},
        {"KingWar.fetchEventRes", [](Deed& d) { KingWar(d).events.claim(d.request["id"].number()); }},
        {"KingWar.agree", like},
    };
}

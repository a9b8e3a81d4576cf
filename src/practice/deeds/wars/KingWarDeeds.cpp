// The king war: players sign up, sixteen of a land meet in a knock-out, and the electors race for the crown. Every two
// minutes it comes to the next stage, worked out from the hour when somebody asks. Others play cards, too.
#include "data/Prices.h"
#include "data/ResInfo.h"
#include "kingwar/KingWarData.h"
#include "kingwar/KingWarTables.h"
#include "practice/Letters.h"
#include "practice/wars/Hours.h"
#include <algorithm>

namespace {
using boost::json::array;
using Data = KingWarData;

constexpr int stageTime = 120;
enum Stage { SignUp, Seated, AreaRace, CrownRace = 6, Crowned = 9, Ends }; // each race has four rounds

Thing& own(Deed& d) { return d.record("kingwar"); }
KingWarTables& tables(Deed& d) { return d.design.of<KingWarTables>(); }

// --- who takes part ---

struct Person {
    std::string uid, name, mod, server, order, full;
    int64_t quality = 0, cpi = 0;
};

Person person(Deed& d, const std::string& uid) {
    const bool self = uid == d.role.text("uid");
    JsonValue data = self ? JsonValue(d.role.all) : d.look("Role.info", {{"uid", uid}});
    Json card = data, home = own(d)["people"][self ? "me" : uid];
    return {uid, card["role_name"].text(), card["mod"].text(), home[0].text(), home[1].text(), home[2].text(),
        card["quality"].big(), card["cpi"].big()};
}

std::vector<Person> people(Deed& d) { // the strongest first; the player only if they have signed up
    std::vector<Person> all;
    for (auto& [uid, home] : own(d)["people"].members())
        if (uid != "me") all.push_back(person(d, uid));
    if (own(d).number("applied")) all.push_back(person(d, d.role.text("uid")));
    std::ranges::stable_sort(all, std::greater(), &Person::cpi);
    return all;
}

std::vector<Person> onLand(Deed& d) { // the strongest have gone where there are more stars than on the player's land
    constexpr int64_t mostStars = 10;
    auto all = people(d);
    int64_t away = mostStars - own(d).number("star");
    std::erase_if(all, [&](const Person& who) { return who.uid != d.role.text("uid") && away-- > 0; });
    return all;
}

// --- a knock-out. "area" and "crown" remember theirs: who is in it, what was fought, and the cards that lie on each
// ---

std::string raceOf(int64_t type) { return type == Data::EmperorRace ? "crown" : "area"; }

struct Knockout {
    Deed& d;
    std::string name;
    Thing race{own(d)[name].members()};

    std::vector<std::string> racers() const {
        std::vector<std::string> all;
        for (Json uid : race["racers"])
            all.push_back(uid.text() == "me" ? d.role.text("uid") : uid.text());
        return all;
    }
    int64_t cards(const std::string& uid, const char* kind) const { return race[kind][uid].big(); }
    void count(const std::string& uid, const char* kind) {
        JsonObject all = race[kind].members();
        all[uid] = cards(uid, kind) + 1;
        race.set(kind, std::move(all));
    }
    // Each card that lies on somebody counts for a twentieth.
    practice::Army armyOf(const std::string& uid) const {
        const Person who = person(d, uid);
        const bool self = uid == d.role.text("uid");
        constexpr int fighters = 10, level = 55;
        practice::Army army =
            self ? d.own()
                 : practice::strangers(d.design, fighters, level, who.name, who.mod, unsigned(std::atoi(uid.c_str())));
        army.power = who.cpi * std::max<int64_t>(5, 20 + cards(uid, "good") - cards(uid, "bad")) / 20;
        return army;
    }
    void fight(int upTo) { // so many rounds were fought
        auto at = racers();
        array rounds = race.list("rounds");
        for (Json round : rounds) {
            at.clear();
            for (Json match : round)
                at.push_back(match["uid"].text());
        }
        while (int(rounds.size()) < upTo && at.size() > 1) {
            array round;
            std::vector<std::string> next;
            for (size_t i = 0; i + 1 < at.size(); i += 2) {
                const bool alone = at[i].empty() || at[i + 1].empty();
                bool first = !at[i].empty();
                std::string combatid;
                if (!alone) {
                    const bool turned = at[i + 1] == d.role.text("uid"); // the player is seen on the left
                    auto fought = d.fightUnseen(armyOf(at[turned ? i + 1 : i]), armyOf(at[turned ? i : i + 1]));
                    first = fought.won != turned;
                    combatid = fought.combatid;
                }
                next.push_back(at[first ? i : i + 1]);
                round.push_back(JsonObject{{"uid", next.back()}, {"winner", first ? 0 : 1}, {"combatid", combatid}});
            }
            rounds.push_back(std::move(round));
            at = std::move(next);
        }
        race.set("rounds", std::move(rounds));
    }
    int won(const std::string& uid) const { // rounds
        int all = 0;
        for (Json round : race["rounds"])
            for (Json match : round)
                all += match["uid"].text() == uid;
        return all;
    }
    std::string winner() const {
        Json rounds = race["rounds"];
        return rounds.size() == 4 ? rounds[3][0]["uid"].text() : "";
    }
    void save() { own(d).set(name, race.all); }
};

void begin(Deed& d, const std::string& name, std::vector<std::string> racers) { // a new one
    array events; // a card of somebody who is not in it could not be answered
    for (Json event : own(d)["events"])
        if (std::ranges::count(racers, event["uid"].text())) events.push_back(event.value());
    own(d).set("events", std::move(events));
    Knockout race{d, name};
    race.race.all = {{"racers", array(racers.begin(), racers.end())}, {"good", JsonObject()}, {"bad", JsonObject()},
        {"rounds", array()}, {"war", own(d).number("round")}};
    race.save();
    array cards = own(d).list("cards"); // each race fills the hand anew
    for (constexpr size_t hand = 3; cards.size() < hand;)
        cards.push_back(1 + d.chance(tables(d).KingwarCardList.Count()));
    own(d).set("cards", std::move(cards));
    if (name == "crown") own(d).set("agree", 1); // whoever wins it can be cheered
}

// --- the hour ---

int stage(Deed& d) { return std::clamp(int((int64_t(d.now()) - own(d).number("since")) / stageTime), 0, int(Ends)); }

void goOn(Deed& d, const char* command) { // with the next stage
    practice::goOnAt(d, own(d), command, own(d).number("since") + (stage(d) + 1) * stageTime);
}

int rankOf(Deed& d, const std::vector<Person>& all);
std::vector<Person> electors(Deed& d);
void light(Deed& d);

// What a place brings, by the bands that the client is told.
std::string rewardFor(Deed& d, const char* bands, int64_t place) {
    for (Json band : own(d)[bands])
        if (band["start_rank"].number() <= place && place <= band["end_rank"].number()) return band["res"].text();
    return "";
}

void crown(Deed& d) { // whoever has won the last match rules from then on
    const int64_t round = own(d).number("round");
    array logs = own(d).list("logs");
    if (!logs.empty() && Json(logs.front())["round"].big() == round) return; // somebody does
    Knockout race{d, "crown"};
    race.fight(4);
    race.save();
    const std::string winner = race.winner(), war = "第" + std::to_string(round) + "届";
    logs.insert(logs.begin(), JsonObject{{"uid", winner}, {"round", round}});
    own(d).set("logs", std::move(logs));
    own(d).set("emperor", boost::json::string(winner));
    own(d).set("crownState", int(rankOf(d, electors(d)) > 0));
    light(d);
    if (winner == d.role.text("uid")) {
        practice::post(d,
            {"你是皇帝了", war + "王者之战，站到最后的是你。\n帝位的奖励在王者之战的排行里，记得去领。", ""});
        d.tell("RoleEmail.new", {});
    }
    constexpr int seen = 5; // first the players see it happen
    if (stage(d) < Ends)
        d.after(seen, "MsgBox.message",
            {{"msg", war + "王者之战决出了新皇帝：" + person(d, winner).name}, {"menu", ""}});
}

void nextWar(Deed& d) {
    crown(d);
    own(d).set("round", own(d).number("round") + 1);
    own(d).set("applied", 0);
}

std::vector<std::string> seated(const std::vector<Person>& all) { // the first of them, so that strong and weak meet
    std::vector<std::string> in(Data::racers);
    for (size_t i = 0; i < std::min(in.size(), all.size()); ++i)
        in[i * 7 % in.size()] = all[i].uid;
    return in;
}

// What the player's place on the land brings: who wins n rounds is among the best 16 / 2^n.
void rewardPlace(Deed& d, const Knockout& area) {
    const std::string me = d.role.text("uid");
    if (!std::ranges::count(area.racers(), me)) return;
    const int place = Data::racers >> area.won(me);
    const std::string land =
        own(d)["lands"][size_t(own(d).number("area_id") - 1)][size_t(own(d).number("star") - 1)][0].text();
    static const std::map<int, std::string> names{{1, "得了第一名，成了选帝侯"}, {2, "得了第二名"}, {4, "进了四强"},
        {8, "进了八强"}};
    const auto name = names.find(place);
    const std::string said = name == names.end() ? "是十六强之一" : name->second;
    practice::post(d,
        {"王者之战的奖励", "你在" + land + said + "。\n路费和奖励都在信里。", rewardFor(d, "landBands", place)});
    d.tell("RoleEmail.new", {});
}

// Who has won a land is its elector. Electors race for the crown, with some for whom no seat was left before.
void beginCrown(Deed& d) {
    Knockout area{d, "area"};
    area.fight(4); // if nobody has looked
    area.save();
    rewardPlace(d, area);
    const std::string winner = area.winner(), me = d.role.text("uid");
    if (!winner.empty()) {
        const JsonValue land = array{own(d).number("area_id"), own(d).number("star")};
        JsonObject titles;
        for (auto& [uid, of] : own(d)["titles"].members())
            if (of != land) titles[uid] = of; // a land has one elector
        titles[winner == me ? "me" : winner] = land;
        own(d).set("titles", std::move(titles));
    }
    if (own(d).number("crownState") == 1) { // the places of the last war are forgotten now
        practice::post(d,
            {"帝位的奖励", "上一届的奖励你还没有领，都在信里。", rewardFor(d, "crownBands", rankOf(d, electors(d)))});
        d.tell("RoleEmail.new", {});
    }
    own(d).set("crownState", 0);
    light(d);
    auto all = people(d);
    std::ranges::reverse(all);
    auto elector = [&](const Person& who) { return own(d)["titles"].has(who.uid == me ? "me" : who.uid); };
    std::ranges::stable_sort(all, std::greater(), elector);
    begin(d, "crown", seated(all));
}

void keepHours(Deed& d) {
    constexpr int whole = Ends * stageTime, remembered = 3;
    const int64_t forgotten = (int64_t(d.now()) - own(d).number("since")) / whole - remembered;
    if (forgotten > 0) { // nobody asks who won those
        own(d).set("round", own(d).number("round") + forgotten);
        own(d).set("since", own(d).number("since") + forgotten * whole);
    }
    while (int64_t(d.now()) - own(d).number("since") >= whole) {
        if (own(d)["crown"]["war"].big() != own(d).number("round")) beginCrown(d);
        nextWar(d);
        own(d).set("since", own(d).number("since") + whole);
    }
    const int now = stage(d);
    auto opens = [&](const char* race) { return own(d)[race]["war"].big() != own(d).number("round"); };
    if (now >= Seated && opens("area")) begin(d, "area", seated(onLand(d)));
    if (now >= CrownRace && opens("crown")) beginCrown(d);
    if (now >= Crowned) crown(d);
}

int stepOf(Deed& d, const std::string& race) { // what was fought of the one that can be seen
    const int now = stage(d);
    constexpr int before = 3, all = 4; // of the last war's area the final is still to come
    if (race == "area") return now == SignUp ? before : std::clamp(now - AreaRace + 1, 0, all);
    return now < CrownRace ? all : std::clamp(now - CrownRace + 1, 0, all);
}

constexpr int64_t races = 4 | 8;

// What waits for the player, bit by bit.
void light(Deed& d) {
    Thing& war = own(d);
    int64_t bits = d.role.number("kingwar") & races;
    if (!war.number("done")) bits |= 1;
    if (std::ranges::count(war.list("luck"), JsonValue(1))) bits |= 2;
    for (int area = 0; area < Data::areas; ++area)
        if (war["areaStates"][area].number() == 1) bits |= 16 << area;
    if (war.number("crownState") == 1) bits |= 128;
    if (bits != d.role.number("kingwar")) d.role.set("kingwar", bits);
}

void info(Deed& d) {
    if (d.role.number("kingwar_open")) d.refuse("王者之战尚未开启");
    keepHours(d);
    Thing& war = own(d);
    if (!war.number("visited")) {
        war.set("visited", 1);
        d.role.set("kingwar", d.role.number("kingwar") | races);
        light(d);
    }
    const int now = stage(d);
    d.data = {{"num1", 1180}, {"num2", 860}, {"num3", 640}, {"round", war.number("round")},
        {"state", now >= Seated ? 2 : 0},
        {"check", now >= AreaRace         ? int(Data::KnockOut)
                  : war.number("applied") ? int(Data::Ranked)
                                          : int(Data::SignUp)},
        {"apply_end_time", war.number("since") + stageTime}, {"res1", "3:hero_1046:1"}, {"res2", "3:hero_1052:1"},
        {"res3", "3:hero_1051:1"}};
    goOn(d, "KingWar.getinfo");
}

// --- signing up ---

void area(Deed& d) {
    const int area = d.request["areaid"].number();
    Json lands = own(d)["lands"][size_t(area) - 1];
    if (area < 1 || area > Data::areas) d.refuse("没有这个战区");
    array all;
    for (Json land : lands)
        all.push_back(JsonObject{{"name", land[0].text()}, {"num", land[1].number()}});
    d.data = {{"areaid", area}, {"lands", std::move(all)}};
}

void apply(Deed& d) {
    keepHours(d);
    if (stage(d) != SignUp) d.refuse("车已经开走了");
    if (own(d).number("applied")) d.refuse("你已经报过名了");
    own(d).set("applied", 1);
    own(d).set("area_id", d.request["areaid"].number());
    own(d).set("star", d.request["star"].number());
}

JsonObject landOf(Deed& d) {
    const int64_t area = own(d).number("area_id"), star = own(d).number("star");
    Json land = own(d)["lands"][size_t(area) - 1][size_t(star) - 1];
    return {{"areaid", area}, {"star", star}, {"name", land[0].text()}};
}

void land(Deed& d) {
    keepHours(d);
    d.data = landOf(d);
    d.data["rank"] = 0;
    array list;
    for (auto& who : onLand(d)) {
        const int rank = int(list.size()) + 1;
        if (who.uid == d.role.text("uid")) d.data["rank"] = rank;
        list.push_back(JsonObject{{"id", who.uid}, {"role_name", who.name}, {"mod", who.mod}, {"quality", who.quality},
            {"cpi", who.cpi}, {"rank", rank}, {"server", who.server}, {"union_short", who.order}});
    }
    d.data["list"] = std::move(list);
}

// --- the races ---

void hit(Deed& d, Knockout& race, const std::string& uid) { // somebody plays a card on the player
    array events = own(d).list("events");
    int last = 0;
    for (Json one : events)
        last = std::max(last, one["id"].number());
    auto* card = tables(d).KingwarCardList[1 + d.chance(tables(d).KingwarCardList.Count())];
    if (!card) return;
    events.insert(events.begin(), JsonObject{{"id", last + 1}, {"uid", uid}, {"cid", card->id}, {"done", 0}});
    constexpr size_t most = 7;
    if (events.size() > most) events.resize(most);
    own(d).set("events", std::move(events));
    race.count(d.role.text("uid"), card->bad() ? "bad" : "good");
}

void race(Deed& d, int type) {
    keepHours(d);
    Knockout race{d, raceOf(type)};
    const int now = stage(d), step = stepOf(d, race.name);
    if (type == Data::EmperorRace && now >= AreaRace && now < CrownRace) { // nobody knows yet who races for it
        d.data = {{"step", 0}, {"agree", 0}, {"list", array()}, {"cards", array()}, {"events", array()}};
        return goOn(d, "KingWar.getEmperorRaceInfo");
    }
    race.fight(step);
    const auto racers = race.racers();
    const std::string me = d.role.text("uid"), from = d.request["from"].text();
    const bool takesPart = std::ranges::count(racers, me), over = !race.winner().empty();
    if (!from.empty() && takesPart && !over) hit(d, race, from);
    race.save();

    std::set<std::string> out;
    const char* names[] = {"race1", "race2", "race3", "race4"};
    auto at = racers;
    size_t round = 0;
    for (Json matches : race.race["rounds"]) {
        std::vector<std::string> next;
        for (Json match : matches)
            next.push_back(match["uid"].text());
        for (auto& who : at)
            if (!std::ranges::count(next, who)) out.insert(who);
        d.data[names[round++]] = matches.value();
        at = std::move(next);
    }
    array list;
    for (auto& uid : racers) {
        if (uid.empty()) {
            list.push_back(JsonObject{{"uid", ""}});
            continue;
        }
        const Person who = person(d, uid);
        list.push_back(JsonObject{{"uid", uid}, {"role_name", who.name}, {"mod", who.mod}, {"quality", who.quality},
            {"cpi", who.cpi}, {"rank", 0}, {"server", who.server}, {"union_short", who.order},
            {"died", int(out.contains(uid))}, {"good", race.cards(uid, "good")}, {"bad", race.cards(uid, "bad")}});
    }
    for (auto& [name, value] : landOf(d))
        d.data[name] = value;
    const bool crown = type == Data::EmperorRace;
    d.data["agree"] = crown && step == 4 ? own(d).number("agree") : 0;
    d.data["step"] = step;
    d.data["list"] = std::move(list);
    d.data["cards"] = takesPart ? own(d)["cards"].value() : JsonValue(array());
    array events;
    if (takesPart)
        for (Json event : own(d)["events"])
            events.push_back(JsonObject{{"id", event["id"].number()}, {"cid", event["cid"].number()}});
    d.data["events"] = std::move(events);
    const char* command = crown ? "KingWar.getEmperorRaceInfo" : "KingWar.getRaceInfo";
    if (!from.empty()) return;
    goOn(d, command);
    if (!takesPart || over) return;
    const std::string& other = racers[size_t(d.chance(int(racers.size())))];
    if (!other.empty() && other != me) d.after(60 + d.chance(90), command, {{"from", other}});
}

// --- cards ---

JsonObject* find(array& events, int id) {
    for (auto& one : events)
        if (Json(one)["id"].number() == id) return &one.as_object();
    return nullptr;
}

void remove(Deed& d, int event) { // which may be gone already
    array left;
    for (auto& one : own(d).list("events"))
        if (Json(one)["id"].number() != event) left.push_back(one);
    own(d).set("events", std::move(left));
    d.data["id"] = event;
}

void play(Deed& d) {
    keepHours(d);
    Knockout race{d, raceOf(d.request["type"].number())};
    const std::string uid = d.request["uid"].text();
    const auto racers = race.racers();
    if (uid.empty() || !std::ranges::count(racers, uid)) d.refuse("这位冒险者已经不在这里了");
    if (!std::ranges::count(racers, d.role.text("uid"))) d.refuse("参赛的人才能出牌");
    array cards = own(d).list("cards");
    auto* card = cards.empty() ? nullptr : tables(d).KingwarCardList[Json(cards.front()).number()];
    if (!card) d.refuse("手里已经没有牌了");
    cards.erase(cards.begin());
    own(d).set("cards", cards);
    race.count(uid, card->bad() ? "bad" : "good");
    race.save();
    const int event = d.request["evid"].number();
    if (event) remove(d, event);
    d.data = {{"cards", std::move(cards)}, {"uid", uid}, {"good", race.cards(uid, "good")},
        {"bad", race.cards(uid, "bad")}, {"evid", event}, {"cardid", card->id}};
}

void event(Deed& d) {
    array events = own(d).list("events");
    JsonObject* found = find(events, d.request["id"].number());
    if (!found) d.refuse("这张牌已经不在了");
    auto about = [found](const char* name) { return practice::in(*found, name); };
    const Person who = person(d, about("uid").text());
    const Knockout race{d, raceOf(d.request["type"].number())};
    d.data = {{"type", d.request["type"].number()}, {"id", about("id").number()}, {"uid", who.uid},
        {"cid", about("cid").number()}, {"role_name", who.name}, {"mod", who.mod}, {"quality", who.quality},
        {"sever", who.server}, {"union_short", who.order}, {"good", race.cards(who.uid, "good")},
        {"bad", race.cards(who.uid, "bad")}, {"done", about("done").number()}};
}

void claimEvent(Deed& d) {
    array events = own(d).list("events");
    JsonObject* found = find(events, d.request["id"].number());
    auto* card = found ? tables(d).KingwarCardList[Json((*found)["cid"]).number()] : nullptr;
    if (!card || card->type != 1) d.refuse("item_not_exist");
    if (Json((*found)["done"]).number()) d.refuse("already_got");
    (*found)["done"] = 1;
    own(d).set("events", std::move(events));
    d.give(card->effect_value);
}

void like(Deed& d) {
    if (own(d).number("agree") != 1) d.refuse("已经喝彩过了");
    own(d).set("agree", 2);
}

// --- rankings ---

struct Title {
    int area = 0, star = 0;
};
Title titleOf(Deed& d, const std::string& uid) {
    Json title = own(d)["titles"][uid == d.role.text("uid") ? "me" : uid];
    return {title[0].number(), title[1].number()};
}

void players(Deed& d) {
    std::vector<Person> all = people(d);
    const std::string me = d.role.text("uid"), emperor = own(d).text("emperor");
    if (std::ranges::find(all, me, &Person::uid) == all.end()) all.push_back(person(d, me));
    std::ranges::stable_sort(all, std::greater(), &Person::cpi);
    array list;
    for (auto& who : all) {
        const int rank = int(list.size()) + 1;
        const Title title = titleOf(d, who.uid);
        if (who.uid == me) d.data["rank"] = rank;
        list.push_back(JsonObject{{"uid", who.uid}, {"role_name", who.name}, {"mod", who.mod}, {"server", who.server},
            {"union_name", who.full}, {"union_short", who.order}, {"cpi", who.cpi}, {"rank", rank},
            {"areaid", title.area}, {"star", title.star}, {"emperor", int(who.uid == emperor)},
            {"icon_ex", int(rank == 1)}});
    }
    d.data["list"] = std::move(list);
}

std::vector<Person> electors(Deed& d) { // who race for the crown, by how far they have come
    const Knockout race{d, "crown"};
    auto racers = race.racers();
    std::erase(racers, "");
    std::vector<Person> all;
    for (auto& uid : racers)
        all.push_back(person(d, uid));
    std::ranges::stable_sort(all, std::greater(), &Person::cpi);
    std::ranges::stable_sort(all, std::greater(), [&](const Person& who) { return race.won(who.uid); });
    return all;
}

int rankOf(Deed& d, const std::vector<Person>& all) { // of the player; 0: isn't there
    auto found = std::ranges::find(all, d.role.text("uid"), &Person::uid);
    return found == all.end() ? 0 : int(found - all.begin()) + 1;
}

void emperors(Deed& d) {
    array list;
    const auto all = electors(d);
    d.data["rank"] = rankOf(d, all);
    for (auto& who : all) {
        const int rank = int(list.size()) + 1;
        list.push_back(JsonObject{{"role_name", who.name}, {"union_name", who.full}, {"union_short", who.order},
            {"server", who.server}, {"num", 1}, {"cpi", who.cpi}, {"rank", rank}});
    }
    d.data["state"] = own(d).number("crownState");
    d.data["list"] = std::move(list);
}

int orderRank(Deed& d, int area) { // of the player's
    int rank = 0;
    for (Json one : own(d)["orders"][size_t(area) - 1]) {
        ++rank;
        if (one[0].text() == own(d)["people"]["me"][2].text()) return rank;
    }
    return 0;
}

void orders(Deed& d) { // of an area
    const int area = d.request["areaid"].number(), mine = orderRank(d, area);
    array list;
    for (Json one : own(d)["orders"][size_t(area) - 1]) {
        const int rank = int(list.size()) + 1;
        if (rank == mine)
            d.data = {{"rank", rank}, {"union_name", one[0].text()}, {"union_short", one[1].text()},
                {"server", one[2].text()}, {"star", one[3].number()}};
        list.push_back(JsonObject{{"union_name", one[0].text()}, {"union_short", one[1].text()},
            {"server", one[2].text()}, {"union_id", std::to_string(area * 100 + rank)}, {"star", one[3].number()},
            {"num", 3}, {"cpi", one[4].number()}, {"rank", rank}});
    }
    d.data["areaid"] = area;
    d.data["state"] = own(d)["areaStates"][size_t(area) - 1].number();
    d.data["list"] = std::move(list);
}

void details(Deed& d) {
    const int id = std::atoi(d.request["unionid"].text().c_str());
    const std::string order = own(d)["orders"][size_t(id / 100) - 1][size_t(id % 100) - 1][0].text();
    array list;
    for (auto& [uid, home] : own(d)["people"].members()) {
        if (Json(home)[2].text() != order) continue;
        const Person who = person(d, uid == "me" ? d.role.text("uid") : std::string(uid));
        list.push_back(
            JsonObject{{"role_name", who.name}, {"mod", who.mod}, {"star", std::max(1, titleOf(d, who.uid).star)}});
    }
    d.data["list"] = std::move(list);
}

void logs(Deed& d) {
    array list;
    for (Json one : own(d)["logs"]) {
        const Person who = person(d, one["uid"].text());
        list.push_back(JsonObject{{"uid", who.uid}, {"role_name", who.name}, {"mod", who.mod}, {"server", who.server},
            {"union_name", who.full}, {"union_short", who.order}, {"round", one["round"].number()}, {"cpi", who.cpi}});
    }
    d.data["list"] = std::move(list);
}

// --- rewards ---

void claimArea(Deed& d) {
    const int area = d.request["areaid"].number();
    array states = own(d).list("areaStates");
    if (area < 1 || area > int(states.size()) || Json(states[size_t(area) - 1]).number() != 1) d.refuse("already_got");
    states[size_t(area) - 1] = 2;
    own(d).set("areaStates", std::move(states));
    d.give(rewardFor(d, "areaBands", orderRank(d, area)));
    light(d);
}

void claimCrown(Deed& d) {
    if (own(d).number("crownState") != 1) d.refuse("already_got");
    own(d).set("crownState", 2);
    d.give(rewardFor(d, "crownBands", rankOf(d, electors(d))));
    light(d);
}

// --- crystals ---

array extras(Deed& d) { // for each card that the player owns, for the order, and for those who have signed up
    array all = own(d).list("daily");
    constexpr size_t cards = 3, forLife = 2;
    for (size_t i = 0; i < std::min(cards, all.size()); ++i) {
        const int64_t until = d.record("cards").number(std::to_string(i + 1));
        all[i].as_object()["state"] = int(until > (i == forLife ? 0 : int64_t(d.now())));
    }
    if (all.size() > cards) all[cards].as_object()["state"] = int(!d.role.text("union_id").empty());
    if (!all.empty()) all.back().as_object()["state"] = int(own(d).number("applied") != 0);
    return all;
}

int64_t rate(Deed& d) {
    int64_t all = 0;
    const JsonValue daily = extras(d);
    for (Json one : Json(daily))
        if (one["state"].number() == 1) all += one["rate"].number();
    return all;
}

void gift(Deed& d) {
    Thing& war = own(d);
    array luck;
    const array states = war.list("luck");
    for (Json one : war["gifts"]) {
        const size_t at = luck.size();
        luck.push_back(JsonObject{{"id", at + 1}, {"state", at < states.size() ? Json(states[at]).number() : 0},
            {"res", one.text()}});
    }
    d.data = {{"done", war.number("done")}, {"rate", rate(d)}, {"daily", extras(d)}, {"luckcard", std::move(luck)},
        {"exchange", war["exchange"].value()}};
}

void dailyGift(Deed& d) {
    if (own(d).number("done")) d.refuse("already_got");
    own(d).set("done", 1);
    d.add("crystal", amountOf(d.design.setting("kingwar_base_crystal")) * (100 + rate(d)) / 100);
    light(d);
}

void luckGift(Deed& d) {
    const int id = d.request["id"].number();
    array states = own(d).list("luck");
    if (id < 1 || id > int(states.size()) || Json(states[size_t(id) - 1]).number() != 1) d.refuse("already_got");
    states[size_t(id) - 1] = 2;
    own(d).set("luck", std::move(states));
    d.give(own(d)["gifts"][size_t(id) - 1].text());
    d.data["id"] = id;
    light(d);
}

void goldExchange(Deed& d) {
    array all = own(d).list("exchange");
    JsonObject* offer = find(all, d.request["id"].number());
    if (!offer) d.refuse("item_not_exist");
    const int num = Json((*offer)["num"]).number();
    if (num >= Json((*offer)["max"]).number()) d.refuse("今天已经换完了");
    d.pay(Json((*offer)["req"]).text());
    d.give(Json((*offer)["res"]).text() + ";" + Json((*offer)["res_extra"]).text());
    (*offer)["num"] = num + 1;
    own(d).set("exchange", std::move(all));
    d.data = {{"id", d.request["id"].number()}, {"num", num + 1}};
}

void exchange(Deed& d) {
    auto* row = tables(d).KingwarCrystalExchangeList[d.request["id"].number()];
    if (!row) d.refuse("item_not_exist");
    d.pay(row->req);
    d.give(row->res);
}

void day(Deed& d) {
    own(d).set("done", 0);
    array all = own(d).list("exchange");
    for (auto& offer : all)
        offer.as_object()["num"] = 0;
    own(d).set("exchange", std::move(all));
    light(d);
}

} // namespace

Deeds KingWarDeeds() {
    return {
        {"begin",
            [](Deed& d) {
                if (auto opens = d.role.number("kingwar_open")) d.after(double(opens) - d.now(), "KingWar.opens");
            }},
        {"KingWar.opens", [](Deed& d) { d.role.set("kingwar_open", 0); }},
        {"KingWar.getinfo", info},
        {"KingWar.getAreaInfo", area},
        {"KingWar.apply", apply},
        {"KingWar.getLandInfo", land},
        {"KingWar.getRaceInfo", [](Deed& d) { race(d, Data::AreaRace); }},
        {"KingWar.getEmperorRaceInfo", [](Deed& d) { race(d, Data::EmperorRace); }},
        {"KingWar.card", play},
        {"KingWar.event", event},
        {"KingWar.delEvent", [](Deed& d) { remove(d, d.request["id"].number()); }},
        {"KingWar.fetchEventRes", claimEvent},
        {"KingWar.agree", like},
        {"MsgBox.message",
            [](Deed& d) {
                d.data = {{"msg", d.request["msg"].text()}, {"menu", ""}};
            }},
        {"KingWar.emperorLogs", logs},
        {"KingWar.getLandRes",
            [](Deed& d) {
                d.data = {{"land", own(d)["landBands"].value()}, {"emperor", own(d)["crownBands"].value()}};
            }},
        {"KingWar.areaRank", orders},
        {"KingWar.emperorRank", emperors},
        {"KingWar.roleRank", players},
        {"KingWar.details", details},
        {"KingWar.getAreaRes", [](Deed& d) { d.data["list"] = own(d)["areaBands"].value(); }},
        {"KingWar.getEmperorRes", [](Deed& d) { d.data["list"] = own(d)["crownBands"].value(); }},
        {"KingWar.fetchAreaRes", claimArea},
        {"KingWar.fetchEmperorRes", claimCrown},
        {"KingWar.gift", gift},
        {"KingWar.dailyGift", dailyGift},
        {"KingWar.luckCardGift", luckGift},
        {"KingWar.goldExchange", goldExchange},
        {"KingWar.exchange", exchange},
        {"day", day},
    };
}

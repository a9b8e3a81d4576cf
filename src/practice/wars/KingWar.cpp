#include "practice/wars/KingWar.h"
#include "core/tools/GameDay.h"
#include "practice/Letters.h"
#include "practice/wars/Hours.h"
#include "practice/wars/Orders.h"

namespace practice {
using boost::json::array;

static const std::string alone = "散人"; // in no order

KingWar::KingWar(Deed& d)
    : d(d),
      own(d.record("kingwar")),
      lands(Json(d.look("Record.kinglands", {})).as<KingLands>()),
      me(d.role.text("uid")),
      events(d, own, "cid", d.design.of<KingWarTables>().KingwarCardList) {}

// --- who takes part ---

Racer KingWar::racer(const std::string& uid) const {
    const auto known = std::ranges::find(lands.people, uid, &Racer::uid);
    Racer who = known == lands.people.end() ? Racer() : *known;
    const int64_t home = d.role.number("server_id"), other = numberIn(who.server);
    who.server = "S" + std::to_string(other ? other + (other >= home) : home);
    if (!other) {
        Orders orders(d);
        const std::string order = orders.idOf(uid);
        who.union_name = order.empty() ? alone : in(orders.of(order), "name").text();
        who.union_short = order.empty() ? "散" : in(orders.of(order), "short_name").text();
    }
    const Thing& card = d.card(uid);
    who.uid = uid;
    who.role_name = card.text("role_name");
    who.mod = card.text("mod");
    who.quality = card.number("quality");
    who.cpi = card.number("cpi");
    return who;
}

std::vector<Racer> KingWar::people() const {
    std::vector<Racer> all;
    for (auto& who : lands.people)
        if (who.uid != me) all.push_back(racer(who.uid));
    for (auto& [uid, title] : own["titles"].members()) // an earlier program had other people
        if (uid != me && !std::ranges::count(lands.people, std::string(uid), &Racer::uid)) all.push_back(racer(uid));
    if (own.number("applied")) all.push_back(racer(me));
    std::ranges::stable_sort(all, std::greater(), &Racer::cpi);
    return all;
}

std::vector<Racer> KingWar::onLand() const { // the strongest race where there are more stars
    constexpr int64_t mostStars = 10;
    auto all = people();
    int64_t away = mostStars - own.number("star");
    std::erase_if(all, [&](const Racer& who) { return who.uid != me && away-- > 0; });
    return all;
}

static size_t seatOf(size_t place) { return place * 7 % KingWarData::racers; } // strong beside weak

std::vector<Racer> KingWar::electors() { // equals stand as they came to the race, whatever becomes of them
    const KingRace race(*this, KingRace::Crown);
    const auto racers = race.racers();
    std::vector<Racer> all;
    for (size_t place = 0; place < racers.size(); ++place)
        if (const std::string& uid = racers[seatOf(place)]; !uid.empty()) all.push_back(racer(uid));
    std::ranges::stable_sort(all, std::greater(), [&](const Racer& who) { return race.won(who.uid); });
    return all;
}

int KingWar::rankOf(const std::vector<Racer>& all) const {
    const auto found = std::ranges::find(all, me, &Racer::uid);
    return found == all.end() ? 0 : int(found - all.begin()) + 1;
}

static KingWar::Title titleIn(Json title) { // earlier programs have kept [area, star]
    return title.isArray() ? KingWar::Title{title[0].number(), title[1].number()} : title.as<KingWar::Title>();
}

KingWar::Title KingWar::title(const std::string& uid) const { return titleIn(own["titles"][uid]); }

std::vector<KingWar::Order> KingWar::orders(int area) const {
    std::vector<Order> all;
    for (auto& [uid, told] : own["titles"].members()) {
        const Title won = titleIn(told);
        const Racer who = racer(uid);
        if (won.areaid != area || who.union_name == alone) continue;
        auto order = std::ranges::find(all, who.union_name, &Order::union_name);
        if (order == all.end()) order = all.insert(order, {who.union_name, who.union_short, who.server});
        order->star += won.star;
        order->cpi += int(who.cpi);
        order->electors.push_back(uid);
    }
    std::ranges::stable_sort(all, std::greater(), &Order::star);
    return all;
}

int KingWar::orderRank(int area) const {
    const auto all = orders(area);
    const auto mine = std::ranges::find(all, racer(me).union_name, &Order::union_name);
    return mine == all.end() ? 0 : int(mine - all.begin()) + 1;
}

JsonObject KingWar::tellLand() const {
    const int64_t area = own.number("area_id"), star = own.number("star");
    return {{"areaid", area}, {"star", star}, {"name", KingLands::at(KingLands::at(lands.lands, area), star).name}};
}

std::string KingWar::reward(const KingLands::Bands& bands, int64_t place) const {
    for (auto& band : bands)
        if (band.first() <= place && place <= band.last()) return band.res;
    return "";
}

// --- the hour ---

KingWar::Stage KingWar::stage() const { return Stage(std::clamp<int64_t>(since() / stageTime, 0, Ends)); }

void KingWar::goOn(const char* command) { goOnAt(d, command, own.number("since") + (stage() + 1) * stageTime); }

static std::vector<std::string> seated(const std::vector<Racer>& all) { // the first of them
    std::vector<std::string> in(KingWarData::racers);
    for (size_t i = 0; i < std::min(in.size(), all.size()); ++i)
        in[seatOf(i)] = all[i].uid;
    return in;
}

int64_t KingWar::next(int64_t moment) {
    constexpr int evening = 20 * 3600 - stageTime;
    const int64_t today = GameDay::begin(moment) + evening;
    return today < moment ? today + GameDay::length : today;
}

void KingWar::keepHours() {
    constexpr int64_t remembered = 3 * GameDay::length; // nobody asks who won before
    KingRace area(*this, KingRace::Area), last(*this, KingRace::Crown);
    auto seat = [&] {
        if (!area.begun()) area.begin(seated(onLand()));
    };
    while (ends() <= int64_t(d.now())) {
        if (own.number("applied") || since() < remembered) {
            seat();
            if (!last.begun()) beginCrown();
            crown();
        }
        own.add("round", 1);
        own.set("applied", 0);
        own.set("since", next(ends()));
    }
    const Stage now = stage();
    if (now >= Seated) seat();
    if (now >= CrownRace && !last.begun()) beginCrown();
    if (now >= Crowned) crown();
}

// The winner of the last match rules from then on.
void KingWar::crown() {
    const int64_t round = own.number("round");
    if (own["logs"][0]["round"].big() == round) return; // this war has its emperor already
    KingRace race(*this, KingRace::Crown);
    race.fight(4);
    const std::string winner = race.winner(), war = "第" + std::to_string(round) + "届";
    array& logs = own.rows("logs");
    logs.insert(logs.begin(), JsonObject{{"uid", winner}, {"round", round}});
    own.set("emperor", boost::json::string(winner));
    own.set("crownState", int(rankOf(electors()) > 0));
    for (int area = 1; area <= KingWarData::areas; ++area)
        own.rows("areaStates")[size_t(area) - 1] = int(orderRank(area) > 0);
    light();
    if (winner == me)
        post(d,
            {"你是皇帝了", war + "王者之战，站到最后的是你。\n帝位的奖励在王者之战的排行里，记得去领。", "", ends()});
    constexpr int seen = 5; // seconds, so that players see the match first
    if (stage() < Ends)
        d.after(seen, "MsgBox.message",
            {{"msg", war + "王者之战决出了皇帝：" + racer(winner).role_name}, {"menu", ""}});
}

// The player's place on the land: with n rounds won one is among the best 16 / 2^n.
void KingWar::rewardPlace() {
    const KingRace area(*this, KingRace::Area);
    if (!area.has(me)) return;
    const int place = KingWarData::racers >> area.won(me);
    static const std::map<int, std::string> names{{1, "得了第一名，成了选帝侯"}, {2, "得了第二名"}, {4, "进了四强"},
        {8, "进了八强"}};
    const auto name = names.find(place);
    const std::string said = name == names.end() ? "是十六强之一" : name->second;
    post(d, {"王者之战的奖励", "你在" + in(tellLand(), "name").text() + said + "。\n路费和奖励都在信里。",
                reward(lands.landBands, place), ends()});
}

void KingWar::payRankings() {
    std::string left = own.number("crownState") == 1 ? reward(lands.crownBands, rankOf(electors())) : "";
    own.set("crownState", 0);
    for (int area = 1; area <= KingWarData::areas; ++area) {
        JsonValue& state = own.rows("areaStates")[size_t(area) - 1];
        if (Json(state).number() == 1) left += ";" + reward(lands.areaBands, orderRank(area));
        state = 0;
    }
    if (left.empty()) return;
    post(d, {"王者之战排行的奖励", "上一届的奖励你还没有领，都在信里。", ResInfo::together(left), ends()});
    light();
}

// Begins the race for the crown. The electors take part, and some players for whom there was no place before.
void KingWar::beginCrown() {
    KingRace area(*this, KingRace::Area);
    area.fight(4); // in case nobody has looked at the race
    rewardPlace();
    payRankings();
    if (const std::string winner = area.winner(); !winner.empty()) {
        const Title land{int(own.number("area_id")), int(own.number("star"))}, before = title(winner);
        JsonObject titles; // a land has one elector: who was it until now gets the land that the new one leaves
        for (auto& [uid, told] : own["titles"].members()) {
            const Title kept = titleIn(told) == land ? before : titleIn(told);
            if (kept.areaid) titles[uid] = toJson(kept);
        }
        titles[winner] = toJson(land);
        own.set("titles", std::move(titles));
    }
    light();
    auto all = people();
    auto elected = [&](auto& who) { return own["titles"].has(who.uid); };
    std::reverse(std::stable_partition(all.begin(), all.end(), elected), all.end());
    KingRace(*this, KingRace::Crown).begin(seated(all));
}

void KingWar::openGift(size_t number) {
    auto& gifts = own.rows("luck");
    if (number >= gifts.size()) return;
    if (std::exchange(gifts[number], 1) == JsonValue(1))
        post(d, {"幸运签的礼物", "新的一份放在王者之战里了。上一份你还没有领，在这封信里。",
                    KingLands::at(lands.gifts, int64_t(number) + 1)});
    if (!d.role.number("kingwar_open")) light();
}

void KingWar::light() {
    int64_t bits = d.role.number("kingwar") & RaceNews;
    if (!own.number("done")) bits |= 1;
    for (Json state : own["luck"])
        if (state.number() == 1) bits |= 2;
    for (int area = 0; area < KingWarData::areas; ++area)
        if (own["areaStates"][area].number() == 1) bits |= 16 << area;
    if (own.number("crownState") == 1) bits |= 128;
    d.light("kingwar", bits);
}

// --- a race ---

void KingRace::begin(const std::vector<std::string>& uids) {
    Thing& own = war_.own;
    std::string left;
    auto races = [&](const std::string& uid) { return std::ranges::count(uids, uid) > 0; };
    auto past = [&](auto& event) { // only who races with the sender sees the card and can answer it
        const bool gone = !races(war_.me) || !races(Json(event)["uid"].text());
        if (gone) left += ";" + war_.events.giftOf(event.as_object());
        return gone;
    };
    eraseIf(own.rows("events"), past);
    if (left = ResInfo::together(left); !left.empty())
        post(war_.d, {"包厢里的礼物", "有人在比赛时送了你礼物，你还没有收。\n都在信里。", left});
    Knockout::begin(uids, own.number("round"));
    array& hand = own.rows("cards"); // filled anew
    for (constexpr size_t full = 3; hand.size() < full;)
        hand.push_back(1 + war_.d.chance(war_.d.design.of<KingWarTables>().KingwarCardList.Count()));
    if (race_ == Crown) own.set("agree", 1); // the next emperor can be cheered
}

void KingRace::fight(int rounds) {
    Knockout::fight(rounds, [this](auto& uid) { return armyOf(uid); });
}

void KingRace::play(const std::string& uid, const kingwar_card& card) {
    add(part(state(), nameOf(card.bad() ? Bad : Good)), uid, 1);
}

Army KingRace::armyOf(const std::string& uid) const {
    const Racer who = war_.racer(uid);
    constexpr int fighters = 10, level = 55;
    Army army = uid == war_.me
                    ? war_.d.own()
                    : strangers(war_.d.design, fighters, level, who.role_name, who.mod, unsigned(toNumber(uid)));
    army.power = who.cpi * std::max<int64_t>(5, 20 + cards(uid, Good) - cards(uid, Bad)) / 20;
    return army;
}

} // namespace practice

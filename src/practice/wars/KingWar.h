// The king war: players sign up, sixteen of a land meet in a knock-out, and the winners of all lands, the electors,
// race for the crown. That is each evening at eight; then it comes to the next stage every two minutes, worked out when
// somebody asks. The deeds of its races, rankings and crystals share it:
//
//   KingWar war(d);
//   war.keepHours();                      // all that is due has happened
//   for (auto& who : war.people()) …      // everybody who takes part
//   KingRace race(war, KingRace::Crown);
//   race.fight(2);                        // two rounds are over
//   war.goOn("KingWar.getinfo");          // the answer comes once more with the next stage
//
// It begins as replies/Record.kingwar.json says; what never changes stands in replies/Record.kinglands.json.
#pragma once
#include "kingwar/KingWarData.h"
#include "kingwar/KingWarTables.h"
#include "practice/wars/CardEvents.h"
#include "practice/wars/Knockout.h"

namespace practice {

struct Racer {
    std::string uid, role_name, mod;
    int64_t quality = 0, cpi = 0;
    std::string server, union_name, union_short;
};
BOOST_DESCRIBE_STRUCT(Racer, (), (uid, role_name, mod, quality, cpi, server, union_name, union_short))

struct KingLands {
    struct Land {
        std::string name;
        int num = 0; // players who have signed up
    };
    using Bands = std::vector<KingWarData::AreaRewardListInfo>;
    std::vector<Racer> people;              // their cards tell what is missing here
    std::vector<std::vector<Land>> lands;   // by area, then by star
    Bands landBands, areaBands, crownBands; // rewards for places
    std::vector<KingWarData::GiftDatlyInfo> daily;
    std::vector<std::string> gifts;

    // Areas, lands and places are counted from 1. Empty: there is none.
    template <class T> static T at(const std::vector<T>& all, int64_t number) {
        return number >= 1 && number <= int64_t(all.size()) ? all[size_t(number) - 1] : T();
    }
};
BOOST_DESCRIBE_STRUCT(KingLands::Land, (), (name, num))
BOOST_DESCRIBE_STRUCT(KingLands, (), (people, lands, landBands, areaBands, crownBands, daily, gifts))

class KingWar {
public:
    explicit KingWar(Deed& d);
    Deed& d;
    Thing& own; // how far the war is, and what the player has of it
    const KingLands lands;
    const std::string me; // the player's uid
    const CardEvents<kingwar_card> events;

    Racer racer(const std::string& uid) const;
    std::vector<Racer> people() const;               // the strongest first; the player only after signing up
    std::vector<Racer> onLand() const;               // those of them on the player's land
    std::vector<Racer> electors();                   // the racers for the crown, the best first
    int rankOf(const std::vector<Racer>& all) const; // the player's place; 0: isn't there
    struct Order {
        std::string union_name, union_short, server;
        int star = 0, cpi = 0;                  // of its electors in the area
        std::vector<std::string> electors = {}; // uids
    };
    std::vector<Order> orders(int area) const; // the best first
    int orderRank(int area) const;             // that of the player's order; 0: it has nobody there
    struct Title {                             // Somebody is the elector of this land; 0: of none.
        int areaid = 0, star = 0;
        bool operator==(const Title&) const = default;
    };
    Title title(const std::string& uid) const;
    JsonObject tellLand() const; // where the player races
    std::string reward(const KingLands::Bands& bands, int64_t place) const;

    enum Stage { SignUp, Seated, AreaRace, CrownRace = 6, Crowned = 9, Ends }; // each race has four rounds
    static constexpr int stageTime = 120; // seconds; setting "kingwar_moments" says the same
    static int64_t next(int64_t moment);  // after this moment: when the last two minutes for signing up begin
    int64_t ends() const { return own.number("since") + Ends * stageTime; }
    Stage stage() const;
    void keepHours();
    void goOn(const char* command);
    void openGift(size_t number); // each lucky card of a day brings one, from 0
    void payRankings(); // Call this before the player's place changes: what nobody has fetched for it comes by letter.
    void light();       // sets the dots of all that waits for the player
    enum News { AreaNews = 4, CrownNews = 8, RaceNews = AreaNews | CrownNews }; // dots of the races
    void seen(News news) { d.role.set("kingwar", d.role.number("kingwar") & ~int64_t(news)); }

private:
    void beginCrown();
    void crown();
    void rewardPlace();
    int64_t since() const { return int64_t(d.now()) - own.number("since"); } // below 0: one can sign up for hours yet
};
BOOST_DESCRIBE_STRUCT(KingWar::Title, (), (areaid, star))
BOOST_DESCRIBE_STRUCT(KingWar::Order, (), (union_name, union_short, server, star, cpi))

// A race of the war. Others can play cards on the racers, each of which counts for a twentieth of their power.
class KingRace : public Knockout {
public:
    enum Race { Area, Crown };
    KingRace(KingWar& war, Race race)
        : Knockout(war.d, war.own, race == Crown ? "crown" : "area", war.me), war_(war), race_(race) {}
    void begin(const std::vector<std::string>& uids); // "" where nobody has the place
    bool begun() const { return Knockout::begun(war_.own.number("round")); }
    void fight(int rounds); // until this number of rounds is over

    enum Kind { Good, Bad };
    int64_t cards(const std::string& uid, Kind kind) const { return in(state(), nameOf(kind))[uid].big(); }
    void play(const std::string& uid, const kingwar_card& card);

private:
    static const char* nameOf(Kind kind) { return kind == Bad ? "bad" : "good"; }
    Army armyOf(const std::string& uid) const;
    KingWar& war_;
    const Race race_;
};

} // namespace practice

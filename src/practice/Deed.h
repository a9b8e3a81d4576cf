// What a request changes for the player who sent it. A feature writes its own in a file like
// src/practice/deeds/ItemDeeds.cpp:
//
//   Deeds ItemDeeds() {
//       return {
//           {"RoleItem.sell", [](Deed& d) {
//                Thing& item = d.item(d.request["id"].number());
//                int64_t num = d.request["num"].big();
//                d.take(item, num);
//                d.add("coin", num * d.design.ItemList[item.text("sysid")]->sell_price);
//            }},
//       };
//   }
//
// The build finds the function by the name of its file. What has changed is worked out afterwards, sent with the answer
// and remembered, also after the next start; refuse() leaves all as it was. The answer itself may stand in a file as
// well (replies/README.md), which is filled in after the deed.
//
// Some names are no requests but moments, and each feature may have its own deed for them:
//   "resume" the program takes over a role, also a new one: before anything but "hour" happens to it, here is put right
//            what the files leave out, or an earlier program has kept in another way
//   "begin"  a role enters for the first time; "enter" follows
//   "enter"  the player was "away" for so many seconds: here begins what others do again and again, see nowAndThen()
//   "day"    it is midnight where the game is played, and "days" have passed: what is daily begins anew
//   "over"   the same moment, just before: events that have closed still are as the player has left them. What was paid
//            for or won but not fetched goes out by letter: see sendLeft() in Letters.h
//   "hour"   at least one full hour has struck since the player's last deed: what is renewed at hours asks struck()
//   "doors"  the player has signed in, comes back to the town, has joined a faction or an order or has got what was
//            paid for, or a new day has begun: light() tells what waits behind a door
//   "war"    a request of the world war was done: what follows from the land
//   "level"  the player has reached a new level
//   "paid"   a payment has arrived: d.request["id"] is its row of pay_info
//   "quest"  something has counted for a quest: see countTasks()
#pragma once
#include "practice/Owned.h"
#include "practice/World.h"
#include "practice/fights/Fights.h"
#include <set>

struct pay_info;

namespace practice {

struct DeedRow;

struct Refusal {
    std::string why;
};

struct Reply {
    JsonObject message;                                    // "data", "change", "error"
    std::vector<std::pair<std::string, JsonObject>> first; // messages that go out before it, each with its command
};

class Deed {
public:
    // Looks up what another command answers by now, its "data".
    using Look = std::function<JsonValue(const std::string& command, JsonObject request)>;
    Deed(World& world, const Owned& owned, Look look, JsonObject role, Json request);

    const Json request; // the members that were sent
    CacheData& design;  // the same tables as the client's Cache
    JsonObject data;    // what is answered
    JsonObject change;  // what the client is told besides all that has changed: d.change["magic_add"] = …
    Thing role;         // the player, as the login tells them

    double now() const { return world_.now(); }
    int64_t today() const;                         // the midnight with which this day began
    int64_t days() const { return owned_.days(); } // 0 is the first one of the player
    const Calendar& calendar() const { return world_.calendar(); }
    Hours hours(std::string_view event) const { return calendar().hours(event, now()); } // a row of the calendar
    int dayOf(std::string_view event) const;                                             // 1 is its first day
    bool isFirstDay() const { return role.number("first_day"); } // of a newcomer, for whom no event is open yet
    // How often the hours of this setting, such as "0,12,18", have struck since the player's last deed.
    int64_t struck(std::string_view setting) const;
    int chance(int below) { return world_.chance(below, name_); } // 0 to below - 1
    // Why: a text, or the key of one. Nothing that the deed has done remains.
    [[noreturn]] void refuse(std::string why) const { throw Refusal{std::move(why)}; }

    // What can be counted: "coin", "gold" and other members of the role; the items of a kind, "food_1", and the runes
    // of one, "101", that nobody wears.
    int64_t count(std::string_view key);
    void add(std::string_view key, int64_t num); // experience lifts the player by one level at most
    // Refuses when there is less. Given diamonds go before others, and locked items last.
    void take(std::string_view key, int64_t num);
    void take(Thing& item, int64_t num);
    void give(std::string_view reward);                     // a reward text, which the player is shown
    void bring(std::string_view reward, int64_t times = 1); // the same where the feature's own screen shows it
    void pay(std::string_view price);                       // refuses when something is missing
    void claim(JsonObject& row);                            // gives its "res" once: "state" 1 becomes 2
    // Sells one of these goods: "res" and "res_extra" for "req". "num" counts up to "max", "total" all that were sold.
    void trade(JsonObject& goods);
    // The player's payments with real money since then, the first one first.
    std::vector<const pay_info*> paid(int64_t since = 0);
    void receive(const pay_info& payment); // a payment has just arrived

    // Single things. If there is none, the request is refused. To remove one, set its "gone".
    Thing& item(int id) { return one("RoleItem.list", id); }
    Thing& hero(int pid) { return one("RoleHero.getHeros", pid); }
    Thing& rune(int id) { return one("WorldWar.getRuneList", id); }
    Thing& join(int sysid); // a new hero, on the bench
    bool has(int sysid);    // this hero, or their card
    int64_t fighting();     // how many heroes stand in the formation
    int64_t wearing();      // how many pieces of equipment they wear
    // The "list" of any answer, by id: an object, or rows that have an "id". Whoever asks for it afterwards gets it as
    // it is then, in the same form.
    Things& list(const std::string& command);
    // The answer of another command to this request.
    JsonValue look(const std::string& command, JsonObject request) const { return look_(command, std::move(request)); }
    // What a feature remembers for itself. It begins as replies/Record.feature.json says, and files can ask for it:
    // "$Record.feature.member".
    Thing& record(const std::string& feature);
    // Sets the number that lights a door: its "light" in the town menu (hub/Menu.h), or a member of the role. Some
    // windows put out the light by themselves, so the client is told what waits even if that has not changed.
    void light(std::string_view door, int64_t waits);
    void quest(int id, int times = 1);     // counts for this quest, or for the open one of its chain
    void questAt(int id, int64_t reached); // sets how far the player has come, such as the level
    int chainOf(int quest) const;          // the first quest of its chain

    // Tasks of events count with the quests from the moment on at which they are listed: "achievement_id" in their
    // design rows names the quest. For a deed "quest" and a list of {"id", "num", "max"}; true: one has moved.
    //
    //   if (d.countTasks(d.list("ActActive.getinfo"), d.design.of<WelfareTables>().ActActiveList)) light(d);
    template <class Rows> bool countTasks(Things& tasks, Rows& rows) {
        return moveTasks(tasks, [&rows](int id) {
            auto* row = rows[id];
            return row ? row->achievement_id : 0;
        });
    }
    // For tasks that are kept in another way: returns the progress after this deed if it was "num" before.
    int64_t counted(int quest, int64_t num) const;

    // What follows about fights is done in fights/Fighting.cpp, and what counts for quests in Tasks.cpp.
    //
    // A fight of the player. More power wins; with about the same either side can. The report goes out before the
    // answer with its gains. Logs of fights name it by its "combatid", and "Arena.combatlog" with this "id" shows it
    // again. The last 500 are kept, 30 of them for the next start.
    //
    //   if (d.fight(Fight::Adventure, event.cpi, event.model, event.event_des).won) d.give(event.award);
    //   if (d.fight(Fight::Ladder, d.player(uid)).won) …
    struct Fought {
        bool won;
        std::string combatid;
    };
    // Against monsters. "model" is the look of their leader, who has the name of this look in "talk" (an "event_des").
    // A victory counts for the quests that ask for victories over monsters. "morale" hundredths of the player's power
    // count.
    Fought fight(Fight::Type type, int64_t power, std::string_view model = "", std::string_view talk = "",
        int64_t morale = 100);
    static constexpr int monstersQuest = 901;
    // An army made by fights/Fights.h.
    Fought fight(Fight::Type type, const practice::Army& enemy, int64_t morale = 100);
    // A fight that nobody watches, also between others: "won" tells whether the first army has. It costs next to
    // nothing, as its report is only worked out when somebody asks for it.
    //
    //   auto fought = d.fightUnseen(d.player(uid), d.player(other));
    Fought fightUnseen(const practice::Army& one, const practice::Army& other);
    // Shows a fight again, and leads back to where it was asked for. Those that files tell of are named by who has
    // beaten whom, "101544>103222", or who was beaten by whom, "103222<101544"; "me" is the player.
    void replay(const std::string& combatid);
    // What Role.info tells of a player; the player's own card is their role.
    const Thing& card(const std::string& uid);
    // "uid" and these members of the card: d.person(uid, {"role_name", "mod"})
    JsonObject person(const std::string& uid, std::initializer_list<const char*> members);
    // The same added to a row that names them by "uid", such as that of a log: they are told as they are by now.
    JsonObject person(Json row, std::initializer_list<const char*> members);
    // The army on the player's card.
    practice::Army player(const std::string& uid);
    practice::Army own();

    void tell(const std::string& command, JsonObject data); // a message that goes out before the answer
    // Later the game server does what it would do at this request of the player, and sends the answer by itself.
    void after(double seconds, const std::string& command, JsonObject request = {});
    // What others do while the player looks on: as after(), but in place of the turn of this command that was awaited.
    // So each look may begin it, and nobody has it twice. The deed of the command asks for the next turn, or lets it
    // end; "again" in its request counts them since the last look.
    void goOn(double seconds, const std::string& command);
    // For a deed "enter": what others do now and then, as long as the role lasts. The first time is after "first"
    // seconds, each next one after "rest" to twice as many. A refusal, as when there is nothing to do at the moment,
    // doesn't end it, and nobody has it twice.
    void nowAndThen(double first, double rest, const std::string& command, JsonObject request = {});

    // What give() would hand out, without doing so: "2:coin:500;3:food_1:1-3", the amount of a range left to chance.
    struct Amount {
        std::string key; // with its type: "2:coin"
        int64_t num;
        std::string text() const { return key + ":" + std::to_string(num); }
    };
    std::vector<Amount> amounts(std::string_view reward);

    // --- for the game server ---
    void run(const DeedRow& row);
    bool brings(std::string_view deed) const { return brings_.contains(deed); } // "level", "paid" or "quest"
    Reply end(Owned& changes);

private:
    struct Part {
        Things before, now;
    };
    bool isItem(std::string_view key) const;
    bool isRune(std::string_view key) const;
    Thing& one(const std::string& command, int id);
    Thing* openQuest(int id);
    void reach(int quest, int64_t num);
    bool moveTasks(Things& tasks, const std::function<int(int id)>& questOf);
    int freeId(const std::string& command);
    void rise(int64_t exp);
    std::shared_ptr<const Match> match(const std::string& combatid); // null: it isn't known
    void show(const std::string& combatid, const Match& match, Fight::Type type);
    void tellChange(const std::string& list, const std::string& id, const Thing* before, const Thing& now);
    std::string name_; // of the row that runs, with its feature
    World& world_;
    const Owned& owned_;
    Look look_;
    JsonObject roleBefore_;
    std::map<std::string, Part> lists_;
    std::map<std::string, Thing> records_, cards_;
    std::vector<Later> later_;
    std::map<int64_t, std::shared_ptr<const Match>> fights_;
    struct Counted {
        int64_t times = 0, reached = 0;
    };
    std::map<int, Counted> counted_; // by the first quest of their chain
    std::set<std::string_view> brings_;
    std::set<std::string, std::less<>> lights_; // members of the role
    std::vector<Amount> given_;
    Reply reply_;
};

struct DeedRow {
    std::string_view command;
    void (*work)(Deed&);
    std::string_view feature = {}; // "ItemDeeds": the build fills it in
};
using Deeds = std::vector<DeedRow>;
Deeds allDeeds(); // the build writes it

} // namespace practice

using practice::Deed, practice::Deeds, practice::Thing, practice::Things;

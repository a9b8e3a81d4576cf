// Somebody who taps at random: the real client against the practice side, as fast as the machine allows. Answers come
// at once, late or never, everything is refused until the player is back in the town, the line breaks, the role rises,
// and days pass while windows are open.
//
//   RandomPlayer player({.chance = 7, .server = 9});
//   std::string fault = player.play(200);                       // the first fault; empty: there was none
//   for (auto& step : player.steps) …                           // what was done, a line each
//   RandomPlayer again({.chance = 7, .server = 9});
//   fault = again.repeat(player.steps);                         // does the same, or a part of it
//
// Faults, besides a crash and a program that hangs:
// - a window from which no closing button, no key and no tap beside it leads back to the town
// - diamonds, coins or money were spent, and the amount couldn't be read where the finger was; or something rare was
//   used up that couldn't be seen there
// - a request has spent something twice, though the player has tapped for it once
// - the town shows another number of diamonds than the role has
// - an error in the log of the client or of the practice side
//
// What was spent is known from the role on the practice side, not from the client.
#pragma once
#include "Walk.h"
#include <random>
#include <set>

class RandomPlayer : Walk {
public:
    struct Game {
        unsigned chance = 1;
        int server = 10, level = 1; // level: of a role on server 10
        std::string text() const;   // "chance 1 server 10 level 1", the first line of a record
        static Game read(const std::string& text);
    };
    explicit RandomPlayer(const Game& game, const practice::DeedRow* deed = nullptr); // deed: a test's own
    ~RandomPlayer();

    std::string play(int steps);
    std::string repeat(const std::vector<std::string>& steps);
    std::vector<std::string> steps;                    // "tap 120 -300 BagPanel/closeBtn"
    std::function<void(const std::string& step)> tell; // called before each step
    bool paints = false;                               // also draws what is seen
    std::string picture;                               // repeat() leaves one of the end in this file; empty: none

private:
    struct Line;
    struct Seen { // what could be read in the window, from then on
        double since;
        std::string window, text;
    };
    struct Tap {
        double when;                  // real time
        std::string window, text;     // text: what could be read around the finger
        std::set<std::string> things; // names, texts and pictures in the window
        std::string bought = {};      // the last request since then that has spent something
        bool asks() const;            // the window is a question
    };
    void begin();
    void arrive();
    void frame() override;
    void doStep(const std::string& step);
    std::string choose();
    Touch* anyTouch();
    void tap(Vec2 at, int down = 3);
    void noteTap(Vec2 at);
    bool known(const std::function<bool(const Tap&)>& reads) const;
    void read();
    bool readable(int64_t amount, const Tap& tap, bool partly) const; // partly: some of the price came back
    bool alone() const;                                               // is asked whether to connect again
    void fault(const std::string& what);
    void listenToLogs();

    bool seesTown();
    void goHome();
    void compare();

    // --- the practice side ---
    void ask(Line& line, const std::string& bytes);
    void count(Line& line, const char* what);
    void hear(Line& line, std::string_view frame);
    void mustBeRead(const std::string& request, int64_t amount);
    void spent(const std::string& request, int64_t amount); // diamonds or money
    void usedUp(const std::string& request, const std::string& thing);

    Game game_;
    std::mt19937 dice_;
    int below(int n) { return int(dice_() % unsigned(n)); }
    std::map<std::string, int> known_; // how often each widget was tapped
    std::string fault_;
    double late_ = 0, away_ = 0; // away: until then the server can't be reached
    bool loses_ = false;         // the next answer
    bool refuses_ = false;       // the server does, whatever isn't only read, until the player sees the town
    int64_t diamonds_ = -1;
    JsonValue rare_;
    int frames_ = 0;
    bool tapping_ = false; // the finger goes up now
    std::deque<Tap> taps_;
    std::deque<Seen> seen_;
    Line* line_ = nullptr; // the present one
};

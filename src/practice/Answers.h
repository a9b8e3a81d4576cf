// Decides what the game server says. The way into the game, a role's name and a new day are worked out here, what
// changes the player's things in the features' deeds, all else stands in files.
#pragma once
#include "practice/Events.h"
#include "practice/Players.h"
#include "practice/servers/Refusals.h"
#include "practice/servers/ReplyFiles.h"

struct PracticeOptions;

namespace practice {

// One connection, as far as the answers are concerned.
struct Visit {
    int server = 0;
    Player* player = nullptr; // after the login
};

class Answers {
public:
    Answers(const PracticeOptions& options, const Files& files, Players& players, World& world, std::string salt,
        std::string ticket, Log& log);
    Reply answer(Visit& visit, const std::string& command, Json data);
    // The player is told the messages of this file: {"after": 1.5, "command": "Chat.msg", "data": {}, "change": {}}
    void push(Player& player, const std::string& file) const;
    [[nodiscard]] ReplyFiles::Held atOnce() { return ReplyFiles::Held(replies_); } // many answers follow
    std::string designDataAddress;

private:
    enum Silence { Told, Expected }; // Expected: no file is needed, as a deed has answered.
    Reply withoutDeed(Visit& visit, const std::string& command, Json data, Silence silence);
    Reply fromFile(const Visit& visit, const std::string& command, Json data, Silence silence);
    bool hasDeed(std::string_view name) const;
    Reply act(Player& player, std::string_view name, Json request); // throws Refusal
    void keep(Player& player);                                      // the role remembers what the deed has changed
    void forget(Player& player);
    Reply live(Player& player, std::string_view moment, Json request); // "begin", "day" …; keeps what it changes
    void enter(Player& player, int64_t away);                          // seconds since the player was last there
    Reply getUid(Visit& visit, Json data);
    Reply login(Visit& visit, Json data);
    Reply makeRole(Visit& visit, Json data);
    Reply rename(Visit& visit, Json data);
    Reply version(Visit& visit, Json data);
    Reply notices(Visit& visit, Json data);
    Reply newDay(Visit& visit, Json data);
    void awaitMidnight(Player& player) const;
    Events events() const { return {world_.calendar(), world_.now()}; }
    std::string whyNot(const Visit& visit,
        const std::string& name) const; // why a role can't have this name; empty: it can
    Words words(const Player* player, Json data) const;
    JsonObject roleOf(const Player& player) const; // all that the login tells
    int designVersion() const;

    const PracticeOptions& options_;
    Players& players_;
    World& world_;
    Deeds deeds_ = allDeeds();
    ReplyFiles replies_;
    Refusals refusals_;
    std::string salt_, ticket_;
    Log& log_;
};

} // namespace practice

// Who has played on which server, and who they are there: one small file. What each of them owns is kept in a file of
// its own, within a second after it has changed and beside the running program, so that no answer waits for the disk.
#pragma once
#include "practice/Owned.h"
#include <future>
#include <list>

class Files;

namespace practice {

struct Player {
    int server = 0;
    std::string account, uid;
    int64_t seen = 0;              // when last logged in
    JsonValue role = JsonObject(); // who somebody is
    Owned owned = {};
    Owned changes = {};       // of the deed whose answer is being worked out: it may still be refused
    double kept = 0;          // what they owned at that hour
    double left = 0;          // when the program ended before; 0: they have been here since
    std::string warning = {}; // said once, at the next login
    bool created() const { return role.as_object().contains("role_name"); }
    // How a role begins goes by its server. Reply files ask for it: {"when": {"my.start": "new"}}
    std::string_view start() const;
};
BOOST_DESCRIBE_STRUCT(Player, (), (server, account, uid, seen, role))

class Players {
public:
    enum Memory { Keeps, Forgets }; // what they own
    Players(Files& files, Memory memory);
    ~Players();
    Player& of(int server, std::string_view account); // made when there is none; stays where it is
    bool nameTaken(int server, std::string_view name) const;
    const std::list<Player>& all() const { return all_; }
    void save();
    bool keep();              // what has changed for anybody; often. False: the last time it could not be written
    double last() const;      // hour at which something did
    Player* next(double end); // for whom something is due first, until then; null: for nobody

private:
    void read(); // adds whom it does not know yet: another program may have saved its players meanwhile
    void recall(Player& player);
    Player* find(int server, std::string_view account);
    static constexpr const char* file = "practice.json";
    Files& files_;
    Memory memory_;
    bool alone_; // no other program keeps them
    std::list<Player> all_;
    std::future<bool> writing_;
    bool written_ = true;
};

} // namespace practice

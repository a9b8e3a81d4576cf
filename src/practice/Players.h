// Who has played on which server, and who they are there. One small file.
#pragma once
#include "practice/Owned.h"
#include <list>

class Files;

namespace practice {

struct Player {
    int server = 0;
    std::string account, uid;
    int64_t seen = 0;              // when last logged in
    JsonValue role = JsonObject(); // who somebody is; what they own ends with the program:
    Owned owned = {};
    Owned changes = {}; // of the deed whose answer is being worked out: it may still be refused
    bool created() const { return role.as_object().contains("role_name"); }
    // How a role begins goes by its server. Reply files ask for it: {"when": {"my.start": "new"}}
    std::string_view start() const;
};
BOOST_DESCRIBE_STRUCT(Player, (), (server, account, uid, seen, role))

class Players {
public:
    explicit Players(Files& files);
    Player& of(int server, std::string_view account); // made when there is none; stays where it is
    bool nameTaken(int server, std::string_view name) const;
    const std::list<Player>& all() const { return all_; }
    void save();

private:
    void read(); // adds whom it does not know yet: another program may have saved its players meanwhile
    Player* find(int server, std::string_view account);
    static constexpr const char* file = "practice.json";
    Files& files_;
    std::list<Player> all_;
};

} // namespace practice

// Who has played on which server, with what each role remembers. One small file.
#pragma once
#include "engine/system/Json.h"
#include <list>

class Files;

namespace practice {

struct Player {
    int server = 0;
    std::string account, uid;
    int64_t seen = 0; // when last logged in
    JsonValue role = JsonObject();
    bool created() const { return role.as_object().contains("role_name"); }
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

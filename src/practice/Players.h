// Who has played on which server, who they are there, and what they own: one file each, roles/UID.json. It is written
// within a second after something has changed, whole, and beside the running program, so that no answer waits for the
// disk.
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
    Owned changes = {};   // of the deed whose answer is being worked out: it may still be refused
    double left = 0;      // when something last happened before the program began; 0: they have been here since
    bool unsaved = false; // something has changed since the file was written
    bool created() const { return role.as_object().contains("role_name"); }
    // How a role begins goes by its server. Reply files ask for it: {"when": {"my.start": "new"}}
    std::string_view start() const;
};
BOOST_DESCRIBE_STRUCT(Player, (), (server, account, uid, seen, role))

class Players {
public:
    // Where these keep nothing, for trying things out, players are who they were but own nothing yet.
    explicit Players(Files& files);
    ~Players();
    static constexpr const char* lock = "roles/lock"; // held by the program that keeps them
    // Only one program at a time plays for what is kept. False: another one does. When that has ended, this one goes on
    // from there.
    bool open();
    std::string damaged(int server);                  // a file that could not be read, told once; empty: there is none
    Player& of(int server, std::string_view account); // made when there is none; stays where it is
    bool nameTaken(int server, std::string_view name) const;
    const std::list<Player>& all() const { return all_; }
    double last() const;      // the hour at which something happened
    Player* next(double end); // for whom something is due first, until then; null: for nobody
    // What has changed is written; often. False: the last time it could not be.
    bool save();

private:
    void read();
    void readEarlier(); // what programs kept before everybody had a file
    Player* find(int server, std::string_view account);
    void finish(); // what is being written
    Files& files_;
    std::shared_ptr<void> held_;
    std::list<Player> all_;
    std::vector<std::string> damaged_; // names of files
    std::future<bool> writing_;
    std::vector<Player*> written_; // by that
    bool good_ = true;
    int rest_ = 0; // so many times save() does nothing, as the disk is full
};

} // namespace practice

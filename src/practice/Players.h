// The players of each server, who they are and what they own. What a player was told is kept, at whatever moment the
// program is killed, and a power cut costs the last minute at most; yet no answer waits for the disk. So there are two
// files. told/UID.json is written before each answer, but a power cut may leave it empty. roles/UID.json is brought to
// the disk some seconds later, beside the running program, and then the other one goes.
#pragma once
#include "practice/Owned.h"
#include <chrono>
#include <future>
#include <list>

class Files;

namespace practice {

struct Player {
    int server = 0;
    std::string account, uid;
    int64_t seen = 0; // Unix time at which the player was last there
    Owned owned = {};
    Owned changes = {};                    // a deed is still being worked out, and may be refused
    bool resumed = false, entered = false; // since this program began
    bool unsaved = false, untold = false;  // roles/UID.json, or told/UID.json, lacks a change
    void change() { unsaved = untold = true; }
    bool created() const { return owned.role.contains("role_name"); }
    std::string name() const { return in(owned.role, "role_name").text(); }
    // How a role begins goes by its server. Reply files ask for it: {"when": {"my.start": "new"}}
    std::string_view start() const;
};
BOOST_DESCRIBE_STRUCT(Player, (), (server, account, uid, seen))

class Players {
public:
    // If these files keep nothing, for trying things out, players are who they were but own nothing yet. "clock": the
    // Unix time; 0: the device's.
    Players(Files& files, double clock);
    ~Players();
    static constexpr const char* lock = "roles/lock"; // the program that keeps the players holds this file
    // Only one program at a time plays for kept roles. False: another one does. When that has ended, this one goes on
    // from there.
    bool open();
    struct Aside {
        std::string file;
        int server = 0;    // 0: unknown
        bool copy = false; // it has another name than the file of its role
    };
    // A file that could not be read, or that is a copy, has been set aside. Each is told once.
    std::optional<Aside> nextAside(int server);
    Player& of(int server, std::string_view account); // makes one if there is none; stays where it is
    void see(Player& player, double now);             // the player is there
    bool nameTaken(int server, std::string_view name) const;
    const std::list<Player>& all() const { return all_; }
    double last() const;           // Unix time of the last change
    Player* next(double end);      // the first one for whom something is due until then; null: there is none
    void remember(Player& player); // call it before the player is told anything
    bool save(); // brings what has changed to the disk; call it often. False: the last time that failed

private:
    void read();
    void readTold();    // what an earlier program was killed with
    void readEarlier(); // older programs had one file for all
    void setAside(const std::string& file, int server, bool copy);
    Player* find(int server, std::string_view account);
    void finish(); // waits for the disk
    Files& files_;
    const double clock_;
    std::shared_ptr<void> held_;
    std::list<Player> all_;
    std::vector<Aside> aside_;
    std::future<bool> writing_;
    std::vector<Player*> written_; // the players in those files
    bool good_ = true;
    std::chrono::steady_clock::time_point rests_; // until then save() writes nothing
};

} // namespace practice

// Stand-ins for everything that lies outside the client: the game server, the publisher's web service and the phone
// with the publisher's SDK. Real bytes, over real sockets or within the program; a stage, not a game server.
#pragma once
#include "core/session/Wire.h"
#include "engine/system/Files.h"
#include <memory>
#include <string>
#include <vector>

class HostBridge;
class Log;

namespace practice {
struct DeedRow;
}

struct PracticeOptions {
    std::string assets = besideProgram("assets");          // the client's
    std::string folder = besideProgram("../src/practice"); // replies and pages, where they are edited
    // Where the players are kept with what they own. Empty: in memory, and all events are open at any date.
    std::string data;
    std::string designData; // file with the enciphered design data; empty: there is none
    // The clock of the servers stands at this Unix time until pass() moves it. 0: it is the device's, and goes on.
    double clock = 1750305600; // a Thursday, noon
    double late = 0;           // seconds until an answer goes out; not on a line()
    // What is refused: commands ("Role.register"), methods of the phone ("doLogin") and requests to the web service
    // ("getServers"). With ":2" behind the name only the first two times.
    std::vector<std::string> refuse;
    // Mishaps of single answers: to "Role.logins", or to the second one of that name, "Role.logins#2"
    std::vector<std::string> cut;     // the connection ends
    std::vector<std::string> silence; // the connection stays open, but neither side hears anything more
    std::vector<std::string> lose;    // the answer gets lost
    std::vector<std::string> null;    // the answer is empty
    double away = 0;                  // the game server falls after so many seconds, for ten of them, again and again
    std::vector<std::string> push;    // files with messages that are sent after the login
    int level = 0; // above 0 a role on the newest server begins anew at it, and nothing that is owned is kept
    // Everybody on this machine reaches the sockets: then only the phone's ticket opens a role, unless the settings
    // show the developers' form.
    bool guarded = false;
    const std::vector<practice::DeedRow>* deeds = nullptr; // a test's own, besides those of the features
    unsigned chance = 0;                                   // the same number, the same chance; 0: another each time
};

class Practice {
public:
    // Deletes all that is kept in this folder, also by the client. False: another program plays with it, so it stays.
    static bool forget(const std::string& data);
    explicit Practice(PracticeOptions options = {});
    ~Practice();
    int port(int server = 1) const;     // the game server's; the server list has several, each with roles of its own
    std::string address() const;        // the web service's, "http://127.0.0.1:…"
    std::unique_ptr<HostBridge> host(); // the phone, as the client sees it
    // The way to the game servers without a socket: each request is answered before its send() returns, and nothing
    // else arrives but what pass() brings, so that a test doesn't depend on how busy the machine is:
    //   process.one<GameSocket>().open = practice.line();
    // With clock = 0, what is due comes at its time, on another thread.
    OpenWire line() const;
    Log& log() const; // only what the practice side says

    void stop();  // the game server goes down: its connections end, new ones are refused
    void start(); // it comes back at the same port
    // Lets time pass at once on the game server. What was due has happened when this returns; if it is more than an
    // hour, all happens in the last one, as after a time without the program.
    void pass(double seconds);
    // Tells who is there what stands in samples/NAME.json, if there is such a file: messages as in those for "push".
    void show(const std::string& sample);

private:
    struct Parts;
    struct Line;
    std::shared_ptr<Parts> parts_;
};

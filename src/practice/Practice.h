// Stand-ins for all that lies outside the client: the game server, the publisher's web service and the phone with
// the publisher's SDK. Real sockets, real bytes; a stage, not a game server.
#pragma once
#include <memory>
#include <string>
#include <vector>

class HostBridge;

struct PracticeOptions {
    std::string assets = "assets";
    double late = 0;                 // seconds that every answer waits
    std::vector<std::string> refuse; // commands that are answered with an error
    std::vector<std::string> push;   // files with messages sent after the login
    bool log = false;
};

class Practice {
public:
    explicit Practice(PracticeOptions options = {});
    ~Practice();
    int port() const;                   // of the game server
    std::string address() const;        // of the web service, "http://127.0.0.1:…"
    std::unique_ptr<HostBridge> host(); // the phone, as the client sees it

private:
    struct Parts;
    std::unique_ptr<Parts> parts_;
};

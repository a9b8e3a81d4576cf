// The game server's side of the session: framed, signed requests come in, compressed messages go out. Several doors,
// one for each server of the list. What is answered is decided elsewhere.
#pragma once
#include "practice/Answers.h"
#include <boost/asio/steady_timer.hpp>
#include <memory>

namespace practice {

class GameServer {
public:
    GameServer(boost::asio::io_context& io, int doors, std::string salt, const PracticeOptions& options,
        Answers& answers, Players& players, World& world, Log& log);
    ~GameServer();
    int port(int server) const;

    // Call all these on the thread of io.
    void open();  // takes the same ports as before
    void close(); // ends every connection, too
    // Works out this request, although nobody has sent it, and sends the answer to all players.
    void tell(const std::string& command, const JsonObject& request);
    void warn(const std::string& msg); // shows them a window
    void see();                        // notes who is there
    void pass(double seconds);         // does all that is due until then

private:
    struct Door;
    struct Connection;
    struct Work;
    void answer(Player& player); // does what is due for them
    void wait();                 // sets a timer for the next thing that is due
    struct Mishap;
    Mishap mishapAt(const std::string& command);
    std::map<std::string, int> asked_; // how often each command was
    std::string salt_;
    const PracticeOptions& options_;
    Answers& answers_;
    Players& players_;
    World& world_;
    Log& log_;
    boost::asio::steady_timer next_;
    std::vector<std::unique_ptr<Door>> doors_;
    std::vector<std::weak_ptr<Connection>> connections_;
};

} // namespace practice

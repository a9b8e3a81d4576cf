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

    // On the thread of io.
    void open();  // at the same ports as before
    void close(); // also every connection
    // to everybody who plays: the answer to this request, which nobody sent
    void tell(const std::string& command, const JsonObject& request);
    void warn(const std::string& msg); // the same people, in a window
    void pass(double seconds);         // at once; does what is due until then

private:
    struct Door;
    struct Connection;
    struct Work;
    bool happen(double end);          // what is due first until then; false: nothing is
    void answer(Player& player);      // what is due for them
    void wait(); // for what is due next
    struct Mishap;
    Mishap mishapAt(const std::string& command);
    std::map<std::string, int> asked_; // so often
    std::string salt_;
    const PracticeOptions& options_;
    Answers& answers_;
    Players& players_;
    World& world_;
    Log& log_;
    boost::asio::steady_timer next_;
    std::multimap<double, std::function<void()>> pushes_; // by the hour at which they go out
    std::vector<std::unique_ptr<Door>> doors_;
    std::vector<std::weak_ptr<Connection>> connections_;
};

} // namespace practice

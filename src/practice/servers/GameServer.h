// The game server's side of the session: framed, signed requests come in, compressed messages go out. Several doors,
// one for each server of the list. What is answered is decided elsewhere.
#pragma once
#include "core/session/Wire.h"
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

    // One client.
    struct Connection {
        explicit Connection(int server) : visit{server} {}
        virtual ~Connection() = default;
        virtual void send(std::string frame) = 0;
        virtual void close() = 0;
        virtual bool isOpen() const = 0;
        Visit visit;
        bool silent = false; // neither side hears anything more
    };

    // Call all these on the thread of io.
    void open(); // takes the same ports as before
    // A client without a socket: what it is told has arrived when answer() returns.
    std::shared_ptr<Connection> connect(int port, std::shared_ptr<Wire::User> user);
    void answer(const std::shared_ptr<Connection>& c, const std::string& body);
    void close(); // ends every connection, too
    // Brings what was paid for; whoever isn't there at the moment finds it later.
    void deliver(const JsonObject& payment);
    void push(const std::string& file); // sends them its messages
    void warn(const std::string& msg);  // shows them a window
    void see();                         // notes who is there
    void pass(double seconds);          // does all that is due until then

private:
    struct Door;
    struct Socket;
    struct Direct;
    struct Work;
    void welcome(const std::shared_ptr<Connection>& c);
    void doNext(Player& player); // what is due for them
    void reply(const std::shared_ptr<Connection>& c, const std::string& command, const Reply& reply); // c may be null
    static void post(Connection& c, const std::string& command, const JsonObject& message);
    void wait(); // sets a timer for the next thing that is due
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

// The game server's side of the session: framed, signed requests come in, compressed messages go out. Several doors,
// one for each server of the list. What is answered is decided elsewhere.
#pragma once
#include "practice/Answers.h"
#include <memory>

namespace boost::asio {
class io_context;
}

namespace practice {

class GameServer {
public:
    GameServer(boost::asio::io_context& io, int doors, std::string salt, const PracticeOptions& options,
        Answers& answers, Log& log);
    ~GameServer();
    int port(int server) const;

    // On the thread of io.
    void open();  // at the same ports as before
    void close(); // also every connection
    // to everybody who plays, as the command's file says
    void tell(const std::string& command, const JsonObject& request);

private:
    struct Door;
    struct Connection;
    struct Work;
    std::string salt_;
    const PracticeOptions& options_;
    Answers& answers_;
    Log& log_;
    std::vector<std::unique_ptr<Door>> doors_;
    std::vector<std::weak_ptr<Connection>> connections_;
};

} // namespace practice

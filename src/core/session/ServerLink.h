// One connection to the game server, and what has arrived on it. The wire's thread fills it, and unpacks and parses
// there; the game socket empties it once a frame. Each connection has a new one, so that nothing of an old connection
// reaches the next.
#pragma once
#include "core/session/Frames.h"
#include "core/session/GameSocket.h"
#include <atomic>
#include <mutex>

class ServerLink : public Wire::User {
public:
    struct News {
        std::vector<Message> messages;
        std::string trouble; // for the log
    };
    News take();
    enum State { Connecting, Open, Down };
    std::atomic<State> state = Connecting;
    std::atomic<size_t> heard = 0;    // bytes received
    std::atomic<size_t> held = 0;     // those of a message that has not arrived completely
    std::atomic<int64_t> waiting = 0; // length of all messages that nobody has handled yet

    void connected() override { state = Open; }
    void received(std::string_view bytes) override;
    void closed(const std::string& why) override;

private:
    void end(std::string trouble);
    std::mutex lock_;
    News news_;
    FrameSplitter frames_; // used by the wire's thread only
};

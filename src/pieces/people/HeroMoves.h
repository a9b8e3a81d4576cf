// The moves by which a finger rearranges heroes. Who was set somewhere stands there at once; the server is asked for
// one move after the other, as a quick hand makes several before the first answer.
//
//   HeroMoves moves{this, CMD.RoleTeam_sethero, {this, &Panel::moved}, {this, &Panel::refused}};
//   moves.add({{"pos", pos}, {"pid", pid}});
//   if (moves.empty()) showAll();   // nothing is under way: what the model says is what is seen
//
// When the server says no, all that wait are void too, as they were built on it.
#pragma once
#include "core/session/GameSocket.h"

class HeroMoves {
public:
    HeroMoves(const Living* owner, std::string_view command, GameSocket::SocketCallback moved, Handler<> refused)
        : owner_(owner), command_(command), moved_(std::move(moved)), refused_(std::move(refused)) {}
    bool empty() const { return waiting_.empty(); }
    void add(JsonObject move) {
        waiting_.push_back(std::move(move));
        if (waiting_.size() == 1) send();
    }

private:
    void send() {
        auto done = [this](const Message& msg) {
            waiting_.pop_front();
            const bool more = !empty();
            moved_(msg);
            if (more) send();
        };
        auto lost = [this] {
            waiting_.clear();
            refused_();
        };
        Services::Socket->Ask(command_, waiting_.front(), {owner_, done}, {owner_, lost});
    }
    const Living* owner_;
    std::string_view command_;
    GameSocket::SocketCallback moved_;
    Handler<> refused_;
    std::deque<JsonObject> waiting_; // the first one was sent
};

// Sends what the player does with heroes: moves and meals. The screen shows each at once; the server gets them one
// after the other, as the player can be faster than its answers.
//
//   HeroMoves moves{this, CMD.RoleTeam_sethero, {this, &Panel::moved}, {this, &Panel::refused}};
//   moves.add({{"pos", pos}, {"pid", pid}});
//   if (moves.empty()) showAll();   // nothing is pending: show what the model says
//
// If the server refuses a move, all later ones are dropped too, as they were based on it.
#pragma once
#include "core/session/GameSocket.h"

class HeroMoves {
public:
    HeroMoves(const Living* owner, std::string_view command, GameSocket::SocketCallback moved, Handler<> refused)
        : owner_(owner), command_(command), moved_(std::move(moved)), refused_(std::move(refused)) {}
    bool empty() const { return waiting_.empty(); }
    const std::deque<JsonObject>& waiting() const { return waiting_; } // what the server hasn't confirmed yet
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

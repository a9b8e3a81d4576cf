// Calls a panel after a new sign-in and when a new day begins, while it is shown: what the server has told it may be
// different by now.
//   Anew anew{this, [this] { ask(); }};
// What is asked for by one command needs no such line: Replies::State does that by itself.
#pragma once
#include "core/session/Replies.h"

class Anew : public Replies {
public:
    template <std::invocable Again> Anew(Component* owner, Again again)
        : Anew(owner, GameSocket::SocketCallback(owner, [again](const Message&) { again(); })) {}

private:
    Anew(Component* owner, const GameSocket::SocketCallback& again)
        : Replies(owner, {{Services::CMD.Role_loginr, again}, {Services::CMD.Daily_init, again}}) {}
};

// Calls a panel again after a new sign-in and when a new day begins, while the panel is shown: what the server told it
// may be out of date.
//   Anew anew{this, [this] { ask(); }};
// Panels whose state comes with a single command use Replies::State instead.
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

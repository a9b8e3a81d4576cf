// The messages that a panel handles, listed in its class:
//   Replies replies{this, {
//                             {CMD.Union_getinfo, {this, &KnightPanel::onInfo}, Replies::State},
//                             {CMD.Union_notify, {this, &KnightPanel::onNotify}, Replies::Alive},
//                         }};
//
// State is what the panel shows. The panel need not ask for it: that happens whenever it is shown, after a new sign-in,
// when a new day begins, and after an answer that never came. Until it has arrived, no tap in the panel can spend or
// claim anything. A window over a page needs none for what it was opened with: it closes if an answer doesn't come.
#pragma once
#include "core/session/GameSocket.h"

class Replies : public FieldBase {
public:
    enum Span {
        Shown, // while the panel is shown
        State, // like Shown, and the panel asks for it by itself
        Alive, // as long as the panel exists
    };
    struct Row {
        std::string_view command;
        GameSocket::SocketCallback handler;
        Span span = Shown;
        std::function<JsonObject()> data = {}; // parameters of the request for a State
    };
    Replies(Component* owner, std::vector<Row> rows);
    void ask();                                   // the state again, as when a countdown has ended
    bool told() const { return untold_.empty(); } // the state has arrived since the panel was shown
    void bind(Node& node) override;
    void enabled(bool on) override;

private:
    void listen(Span span, bool on);
    void learn();
    void ask(size_t row);
    void settle(size_t row);
    Component* owner_;
    std::vector<Row> rows_;
    GameSocket::SocketCallback onSignIn_; // empty: no row is a State
    std::vector<size_t> untold_;          // rows of the state without an answer yet
    bool listening_[3] = {};
    int hidden_ = 0; // how often the panel was hidden
};

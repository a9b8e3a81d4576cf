// The commands that a panel answers to, said once in its own class:
//   Replies replies{this, {
//                             {CMD.Union_getinfo, {this, &KnightPanel::onInfo}, Replies::State},
//                             {CMD.Union_notify, {this, &KnightPanel::onNotify}, Replies::Alive},
//                         }};
//
// State is what the panel shows. It is asked for without a line of the panel's own: whenever the panel is shown, after
// a new sign-in, and after an answer that never came. Until it is told, no tap in the panel spends or claims anything.
#pragma once
#include "core/session/GameSocket.h"

class Replies : public FieldBase {
public:
    enum Span {
        Shown, // while the panel is shown
        State, // likewise; and the panel asks for it by itself
        Asked, // only the answer to ask(), unless it was hidden meanwhile: for panels that open with the answer
        Alive, // as long as it exists
    };
    struct Row {
        std::string_view command;
        GameSocket::SocketCallback handler;
        Span span = Shown;
        std::function<JsonObject()> data = {}; // that a State is asked with
    };
    Replies(Component* owner, std::vector<Row> rows);
    void ask();                                                      // for the state once more: a countdown is over
    void ask(std::string_view command, const JsonObject& data = {}); // for an Asked one; the newest question wins
    bool told() const { return untold_.empty(); }                    // the state, since the panel was shown
    void bind(Node&) override { listen(Alive, true); }
    void enabled(bool on) override;

private:
    void listen(Span span, bool on);
    void learn();
    void ask(size_t row);
    void settle(size_t row);
    Component* owner_;
    std::vector<Row> rows_;
    GameSocket::SocketCallback onSignIn_; // empty: there is no state
    std::vector<size_t> untold_;          // rows of the state that nobody has answered
    bool listening_[4] = {};
    int hidden_ = 0; // so many times
};

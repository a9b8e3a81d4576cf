// The commands that a panel answers to, said once in its own class:
//   Replies replies{this, {
//                             {CMD.Union_getinfo, {this, &KnightPanel::onInfo}},
//                             {CMD.Union_notify, {this, &KnightPanel::onNotify}, Replies::Alive},
//                         }};
#pragma once
#include "core/session/GameSocket.h"

class Replies : public FieldBase {
public:
    enum Span {
        Shown, // while the panel is shown
        Asked, // only the answer to ask(), unless it was hidden meanwhile: for panels that open with the answer
        Alive, // as long as it exists
    };
    struct Row {
        std::string_view command;
        GameSocket::SocketCallback handler;
        Span span = Shown;
    };
    Replies(Component* owner, std::vector<Row> rows) : FieldBase(owner, ""), owner_(owner), rows_(std::move(rows)) {}
    void ask(std::string_view command, const JsonObject& data = {}); // the newest question wins
    void bind(Node&) override { listen(Alive, true); }
    void enabled(bool on) override;

private:
    void listen(Span span, bool on);
    Component* owner_;
    std::vector<Row> rows_;
    bool listening_[3] = {};
    int hidden_ = 0; // so many times
};

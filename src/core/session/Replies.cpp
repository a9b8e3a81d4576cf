#include "core/session/Replies.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/Process.h"

static GameSocket& session() { return Process::current().one<GameSocket>(); } // works during the start-up too

Replies::Replies(Component* owner, std::vector<Row> rows)
    : FieldBase(owner, ""), owner_(owner), rows_(std::move(rows)) {
    for (size_t i = 0; i < rows_.size(); ++i) {
        if (rows_[i].span != State) continue;
        auto hear = [this, i, then = rows_[i].handler](const Message& answer) {
            settle(i);
            then(answer);
        };
        rows_[i].handler = {owner, hear};
        if (!onSignIn_) onSignIn_ = {owner, [this](const Message&) { learn(); }};
    }
}

void Replies::bind(Node&) { listen(Alive, true); }

void Replies::listen(Span span, bool on) {
    if (std::exchange(listening_[span], on) == on) return;
    for (auto& row : rows_)
        if (row.span == span)
            on ? session().addCallBack(row.command, row.handler) : session().removeCallBack(row.command, row.handler);
}

void Replies::enabled(bool on) {
    listen(Shown, on);
    listen(State, on);
    if (!on) ++hidden_;
    if (!onSignIn_) return;
    for (auto command : {Services::CMD.Role_loginr, Services::CMD.Daily_init}) // a new day changes the state as well
        on ? session().addCallBack(command, onSignIn_) : session().removeCallBack(command, onSignIn_);
    on ? learn() : session().unknown(*owner_, false);
}

// --- the state ---

void Replies::learn() {
    if (!session().started) return; // the start-up is not over
    untold_.clear();
    for (size_t i = 0; i < rows_.size(); ++i)
        if (rows_[i].span == State) untold_.push_back(i);
    session().unknown(*owner_, true);
    ask();
}

void Replies::ask() {
    for (size_t i = 0; i < rows_.size(); ++i)
        if (rows_[i].span == State) ask(i);
}

void Replies::ask(size_t i) {
    auto missed = [this, i, before = hidden_] {
        if (before != hidden_) return;
        if (session().refused())
            settle(i); // refused: there is no state, and the player knows why
        else if (session().Connected())
            ask(i); // without a connection, the next sign-in asks
    };
    const Row& row = rows_[i];
    const Handler<> lost{owner_, missed};
    row.data ? session().Send(row.command, row.data(), lost) : session().Send(row.command, lost);
}

void Replies::settle(size_t i) {
    if (std::erase(untold_, i) && untold_.empty()) session().unknown(*owner_, false);
}

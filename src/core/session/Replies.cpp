#include "core/session/Replies.h"
#include "engine/Process.h"

static GameSocket& session() { return Process::now().one<GameSocket>(); } // also before the start-up is over

void Replies::listen(Span span, bool on) {
    if (std::exchange(listening_[span], on) == on) return;
    for (auto& row : rows_)
        if (row.span == span)
            on ? session().addCallBack(row.command, row.handler) : session().removeCallBack(row.command, row.handler);
}

void Replies::enabled(bool on) {
    listen(Shown, on);
    if (!on) ++hidden_;
}

void Replies::ask(std::string_view command, const JsonObject& data) {
    auto hear = [this, before = hidden_](const Message& answer) {
        for (auto& row : rows_)
            if (row.span == Asked && row.command == answer.command && before == hidden_) row.handler(answer);
    };
    session().AskNewest(command, data, {owner_, hear});
}

#include "core/panels/AutoRun.h"

void AutoRun::start() {
    if (std::exchange(runs_, true)) return;
    ++times_;
    waits_ = stops_ = false;
    next_();
}

void AutoRun::ask(GameSocket::Command command, const JsonObject& data, GameSocket::SocketCallback then) {
    if (!runs_ || waits_) return;
    waits_ = true;
    auto answered = [this, then, time = times_](const Message& answer) {
        if (!runs_ || time != times_) return; // that run ended when the panel was hidden
        waits_ = false;
        stops_ ? end() : then(answer);
    };
    auto lost = [this, time = times_] {
        if (time == times_) end();
    };
    Services::Socket->Ask(command, data, {owner_, answered}, {owner_, lost});
}

void AutoRun::goOn() {
    if (runs_ && !waits_) next_();
}

void AutoRun::stop() {
    stops_ = true;
    if (!waits_) end();
}

void AutoRun::end() {
    if (std::exchange(runs_, false)) ended_();
}

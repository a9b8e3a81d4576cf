#include "core/panels/CountdownLabel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"

int64_t CountdownLabel::left() const { return std::max<int64_t>(0, end_ - Data->role->now()); }

void CountdownLabel::show(int64_t end, Handler<> over, Format format) {
    end_ = end;
    over_ = std::move(over);
    format_ = format;
    shown_ = -1;
    cancelInvoke(&CountdownLabel::tick);
    cancelInvoke(&CountdownLabel::finish);
    invoke(.1f, &CountdownLabel::tick, .1f); // ten times a second, so that no second is skipped
    tick();
}

void CountdownLabel::stop() {
    cancelInvoke(&CountdownLabel::tick);
    cancelInvoke(&CountdownLabel::finish);
}

void CountdownLabel::finish() {
    auto over = std::move(over_);
    over();
}

void CountdownLabel::tick() {
    int64_t now = left();
    if (shown_ == 0) { // the 0 has been visible for one tick
        stop();
        constexpr float first = 5; // seconds
        const bool again = std::exchange(ended_, end_) == end_;
        patience_ = again ? patience_ * 2 : first / 2;
        if (!again || !Socket) return finish();
        invoke(patience_, &CountdownLabel::finish);
        const bool before = std::exchange(Socket->quiet, true);
        const Handler<> over = over_;
        over();
        if (Socket) Socket->quiet = before;
        return;
    }
    if (now == shown_) return;
    shown_ = now;
    std::string time =
                    StringUtil::timeFormat(double(now), format_ != Minutes, format_ == Days && now >= GameDay::length),
                key = node().dress.key;
    set(process().texts(key).find("{0}") == std::string::npos ? time : tr(key, time));
}

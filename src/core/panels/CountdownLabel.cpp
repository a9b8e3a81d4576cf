#include "core/panels/CountdownLabel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"

int64_t CountdownLabel::left() const { return std::max<int64_t>(0, end_ - Data->role->now()); }

void CountdownLabel::show(int64_t end, Handler<> over, Format format) {
    end_ = end;
    over_ = std::move(over);
    format_ = format;
    shown_ = -1;
    cancelInvoke(&CountdownLabel::tick);
    invoke(.1f, &CountdownLabel::tick, .1f); // often enough never to skip a second
    tick();
}

void CountdownLabel::stop() { cancelInvoke(&CountdownLabel::tick); }

void CountdownLabel::tick() {
    int64_t now = left();
    if (shown_ == 0) { // the end was to be seen
        stop();
        auto over = std::move(over_);
        return over();
    }
    if (now == shown_) return;
    shown_ = now;
    std::string time = StringUtil::timeFormat(double(now), format_ != Minutes, format_ == Days && now >= 86400),
                key = node().dress.key;
    set(process().texts(key).find("{0}") == std::string::npos ? time : tr(key, time));
}

#include "core/panels/CountdownLabel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/RenewHours.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"

int64_t CountdownLabel::left() const { return std::max<int64_t>(0, end_ - Data->role->now()); }

void CountdownLabel::show(int64_t end, Handler<> over, Format format) {
    end_ = end;
    over_ = std::move(over);
    format_ = format;
    shown_ = -1;
    asks_ = false;
    stop();
    invoke(.1f, &CountdownLabel::tick, .1f); // ten times a second, so that no second is skipped
    tick();
}

void CountdownLabel::askAt(int64_t end, Handler<> ask, Format format) {
    show(end, std::move(ask), format);
    asks_ = true;
}

void CountdownLabel::showUntil(int64_t end, Handler<> over, Format format) {
    auto hide = [this, over = std::move(over)] {
        setActive(false);
        over();
    };
    show(end, {this, hide}, format);
    const bool runs = left() > 0;
    setActive(runs);
    if (!runs) stop();
}

void CountdownLabel::set(std::string text) {
    stop();
    Label::set(std::move(text));
}

void CountdownLabel::stop() { cancelInvoke(&CountdownLabel::tick); }

void CountdownLabel::tick() {
    if (shown_ == 0) return end(); // it has been visible for one tick
    const int64_t now = left();
    if (now == shown_) return;
    shown_ = now;
    const std::string key = node().dress.key, over = now ? "" : process().texts(key + ".over");
    const std::string time =
        StringUtil::timeFormat(double(now), format_ != Minutes, format_ == Days && now >= GameDay::length);
    const bool inText = process().texts(key).find("{0}") != std::string::npos;
    Label::set(!over.empty() ? over : inText ? tr(key, time) : time);
}

void CountdownLabel::end() {
    if (!asks_) {
        stop();
        return std::exchange(over_, {})();
    }
    constexpr double again = 5;
    const double now = process().real();
    if (!isActive() || renewedUntil() < end_ || now < rests_) return;
    rests_ = now + again;
    const auto ask = over_; // may show another moment
    ask();
}

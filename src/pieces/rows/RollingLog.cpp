#include "pieces/rows/RollingLog.h"
#include "engine/Process.h"
#include <algorithm>

static constexpr float lineHigh = 26;

size_t RollingLog::room() const { return std::min<size_t>(size_t(node().size.y / lineHigh), most); }

void RollingLog::show(std::vector<std::string> lines) {
    lines_ = std::move(lines);
    write();
    go();
}

void RollingLog::add(const std::string& line) {
    lines_.insert(lines_.begin() + long(std::min(lines_.size(), room())), line);
    lines_.size() > room() ? roll() : write();
    go();
}

void RollingLog::go() {
    cancelInvokes();
    if (lines_.size() > room()) invoke(1, &RollingLog::roll, 1);
}

void RollingLog::roll() {
    std::rotate(lines_.begin(), lines_.begin() + 1, lines_.end());
    write();
    for (auto& one : line)
        process().tween(one->node(), Motion::Shift, Vec2{0, -lineHigh}, Vec2{}, .3f);
    const size_t seen = std::min({room(), lines_.size(), line.size()});
    if (seen) process().tween(line[seen - 1].node(), Motion::Fade, 0, 1, .3f); // the new line fades in at the lower end
}

void RollingLog::write() {
    constexpr float leaving = .55f; // the top line is about to vanish
    const size_t seen = std::min(room(), lines_.size());
    for (size_t i = 0; i < line.size(); ++i) {
        Node& one = line[i].node();
        one.setActive(i < seen);
        if (i >= seen) continue;
        line[i].set(lines_[i]);
        line[i].align = 0;
        one.size = {node().size.x, lineHigh};
        one.moveTo({0, node().size.y / 2 - (float(i) + .5f) * lineHigh});
        one.alpha = i == 0 && lines_.size() > room() ? leaving : 1;
    }
}

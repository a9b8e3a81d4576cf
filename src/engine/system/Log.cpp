#include "engine/system/Log.h"

void Log::write(Kind kind, std::string text) {
    std::lock_guard hold(lock_);
    Line line{kind, std::move(text)};
    lines_.push_back(line);
    bytes_ += line.text.size();
    while (lines_.size() > most || (bytes_ > mostBytes && lines_.size() > 1)) {
        bytes_ -= lines_.front().text.size();
        lines_.pop_front();
    }
    if (telling_) return;
    telling_ = true;
    for (auto l = listeners_.begin(); l != listeners_.end();) { // a listener may remove itself or others
        auto [id, call] = *l;
        call(line);
        l = listeners_.upper_bound(id);
    }
    telling_ = false;
}

int Log::listen(std::function<void(const Line&)> listener) {
    std::lock_guard hold(lock_);
    listeners_.emplace(++ids_, std::move(listener));
    return ids_;
}

void Log::unlisten(int id) {
    std::lock_guard hold(lock_);
    listeners_.erase(id);
}

std::vector<Log::Line> Log::recent() const {
    std::lock_guard hold(lock_);
    return {lines_.begin(), lines_.end()};
}

std::vector<std::string> Log::errors() const {
    std::vector<std::string> out;
    for (auto& line : recent())
        if (line.kind == Error) out.push_back(line.text);
    return out;
}

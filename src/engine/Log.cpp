#include "engine/Log.h"
#include <algorithm>
#include <cstdio>

void Log::write(Kind kind, std::string text) {
    std::vector<std::pair<int, std::function<void(const Line&)>>> listeners;
    Line line{kind, std::move(text)};
    {
        std::lock_guard hold(lock_);
        if (lines_.size() < most)
            lines_.push_back(line);
        else
            lines_[next_] = line, next_ = (next_ + 1) % most;
        listeners = listeners_;
        if (print) std::fprintf(stderr, "%s%s\n", kind == Error ? "error: " : kind == Warning ? "warning: " : "", line.text.c_str());
    }
    for (auto& l : listeners) l.second(line);
}

int Log::listen(std::function<void(const Line&)> listener) {
    std::lock_guard hold(lock_);
    listeners_.emplace_back(++ids_, std::move(listener));
    return ids_;
}

void Log::unlisten(int id) {
    std::lock_guard hold(lock_);
    std::erase_if(listeners_, [&](auto& l) { return l.first == id; });
}

std::vector<Log::Line> Log::recent() const {
    std::lock_guard hold(lock_);
    std::vector<Line> out(lines_.begin() + long(next_), lines_.end());
    out.insert(out.end(), lines_.begin(), lines_.begin() + long(next_));
    return out;
}

std::vector<std::string> Log::errors() const {
    std::vector<std::string> out;
    for (auto& line : recent())
        if (line.kind == Error) out.push_back(line.text);
    return out;
}

#include "engine/tree/Timers.h"
#include <algorithm>

static constexpr double nearby = 1e-5; // float delays are not exact multiples of a frame
static constexpr double least = 1e-4;  // shortest time between repeats

void Timers::push(double at, Key key) {
    queue_.push_back({std::round(at * 1e7) / 1e7, ++count_, key}); // rounded, so that equal sums compare as equal
    std::push_heap(queue_.begin(), queue_.end());
}

void Timers::add(double now, double delay, double every, Handler<> what) {
    if (!what) return;
    double at = now + (delay > 0 ? delay : 0);
    // A timer that asks for "as soon as possible" is called in the next frame.
    if (until_ >= 0 && !(delay >= least)) at = until_ + 2 * nearby;
    if (queue_.size() > 100 + 4 * all_.size()) {
        std::erase_if(queue_, [&](auto& d) { return !all_.contains(d.key); });
        std::make_heap(queue_.begin(), queue_.end());
    }
    Key key{what.owner(), ++count_};
    all_.emplace(key, Timer{std::move(what), every > 0 ? std::max(every, least) : 0});
    push(at, key);
}

void Timers::cancel(const Handler<>& what) {
    if (const Living* owner = what.owner())
        for (auto t = all_.lower_bound({owner, 0}); t != all_.end() && t->first.first == owner;)
            t = t->second.what == what ? all_.erase(t) : ++t;
}

void Timers::cancelAll(const Living* owner) {
    all_.erase(all_.lower_bound({owner, 0}), all_.upper_bound({owner, ~0ull}));
}

bool Timers::next(double& now, double until, Handler<>& what) {
    until_ = until;
    while (!queue_.empty() && queue_.front().at <= until + nearby) {
        Due due = queue_.front();
        std::pop_heap(queue_.begin(), queue_.end());
        queue_.pop_back();
        auto t = all_.find(due.key);
        if (t == all_.end()) continue;
        now = std::max(now, std::min(due.at, until));
        what = t->second.what;
        if (t->second.every > 0 && what)
            push(due.at + t->second.every, due.key);
        else
            all_.erase(t);
        return true;
    }
    now = until;
    until_ = -1;
    return false;
}

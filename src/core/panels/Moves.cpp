#include "core/panels/Moves.h"
#include "engine/Process.h"
#include <algorithm>

static constexpr double nearby = 1e-5; // float durations are not exact multiples of a frame

Moves& Moves::play(Rows rows) {
    stop();
    return then(std::move(rows));
}

void Moves::stop() {
    steps_.clear();
    begin_ = end_ = time_;
    ++stops_;
}

Moves& Moves::add(double at, Rows rows) {
    begin_ = at;
    end_ = std::max(end_, at);
    for (Row& row : rows) {
        double from = at + std::max(row.delay, 0.f);
        end_ = std::max(end_, from + row.length);
        Node* n = row.part.node.get();
        auto same = [&](const Step& s) { return s.row && s.row->part.node == n && s.row->motion == row.motion; };
        if (n && row.from && std::ranges::none_of(steps_, same)) {
            if (Tween* other = process().tweenOf(*n, row.motion)) other->stop();
            setAmount(*n, row.motion, *row.from);
        }
        insert({from, added_++, {}, std::move(row)});
    }
    return *this;
}

Moves& Moves::add(double at, Handler<> call) {
    begin_ = at;
    end_ = std::max(end_, at);
    insert({at, added_++, std::move(call), {}});
    return *this;
}

void Moves::insert(Step step) {
    auto later = std::ranges::upper_bound(steps_, step.at, {}, &Step::at);
    steps_.insert(later, std::move(step));
}

void Moves::onUpdate() {
    if (steps_.empty()) return;
    time_ += Process::frameTime * (realTime ? 1.f : std::clamp(process().timeScale, 0.f, 3.f));
    advance();
}

void Moves::finish() {
    time_ = std::max(time_, end_);
    advance();
}

// A handler, or showing a part, may add steps, start another sequence, or destroy this object. Added steps wait for the
// next frame.
void Moves::advance() {
    unsigned known = added_, stops = stops_;
    auto goesOn = [&] { return stops == stops_ && life()->runs; };
    for (size_t i = 0; i < steps_.size() && steps_[i].at <= time_ + nearby;) {
        if (steps_[i].number >= known) {
            ++i;
            continue;
        }
        begin(steps_[i]);
        if (!goesOn()) return;
        if (!show(steps_[i])) {
            ++i;
            continue;
        }
        Handler<> call = std::move(steps_[i].call);
        steps_.erase(steps_.begin() + long(i));
        process().call(call);
        if (!goesOn()) return;
    }
}

void Moves::begin(Step& step) {
    Node* n = step.row ? step.row->part.node.get() : nullptr;
    if (!n || std::exchange(step.begun, true)) return;
    if (Tween* other = process().tweenOf(*n, step.row->motion)) other->stop();
    if (!step.row->from) step.row->from = amountOf(*n, step.row->motion);
    n->setActive(true);
}

bool Moves::show(const Step& step) const { // returns true when the step is over
    Node* n = step.row ? step.row->part.node.get() : nullptr;
    if (!n) return true;
    const Row& row = *step.row;
    double passed = time_ - step.at;
    bool over = passed + nearby >= row.length;
    float part = over ? 1 : std::max(0.f, float(passed) / row.length);
    setAmount(*n, row.motion, Amount::mix(row.from.value_or(row.to), row.to, eased(row.ease, part)));
    return over;
}

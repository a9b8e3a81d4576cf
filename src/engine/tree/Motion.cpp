#include "engine/Process.h"
#include <algorithm>

float eased(Ease how, float p) {
    float q = 1 - p;
    switch (how) {
    case Ease::Linear: return p;
    case Ease::In: return p * p;
    case Ease::Out: return 1 - q * q * q;
    case Ease::InOut: return p < .5f ? 2 * p * p : 1 - 2 * q * q;
    case Ease::OutBack: return 1 - q * q * (q * 2.7f - 1.7f);
    }
    return p;
}

Amount amountOf(const Node& n, Motion what) {
    switch (what) {
    case Motion::Place: return n.pos();
    case Motion::Shift: return n.shift;
    case Motion::Scale: return n.scale;
    case Motion::Alpha: return n.alpha;
    case Motion::Fade: return n.fade;
    case Motion::Turn: return n.turn;
    case Motion::Press: return n.press;
    case Motion::Tint: return n.tint;
    case Motion::Flash: return n.flash;
    case Motion::Silhouette: return n.silhouette;
    }
    return {};
}

void setAmount(Node& n, Motion what, Amount to) {
    auto byte = [](float v) { return uint8_t(std::clamp(v, 0.f, 255.f) + .5f); };
    const Color color{byte(to.x), byte(to.y), byte(to.z), byte(to.w)};
    switch (what) {
    case Motion::Place: return n.moveTo({to.x, to.y});
    case Motion::Shift: n.shift = {to.x, to.y}; break;
    case Motion::Scale: n.scale = {to.x, to.y}; break;
    case Motion::Alpha: n.alpha = to.x; break;
    case Motion::Fade: n.fade = to.x; break;
    case Motion::Turn: n.turn = to.x; break;
    case Motion::Press: n.press = to.x; break;
    case Motion::Flash: n.flash = to.x; break;
    case Motion::Tint: n.tint = color; break;
    case Motion::Silhouette: n.silhouette = color; break;
    }
}

void Tween::show(Node& n) const {
    float part = 0; // the start value holds during the delay
    if (time >= delay && (time > 0 || !running)) part = length > 0 ? float(time - delay) / length : 1;
    if (play == Play::PingPong && length > 0) {
        part = std::fmod(part, 2.f);
        part = part > 1 ? 2 - part : part;
    }
    if (play == Play::Loop && length > 0) part = std::fmod(part, 1.f);
    setAmount(n, kind, Amount::mix(from, to, eased(ease, std::min(part, 1.f))));
}

bool Tween::run(Node& n, double seconds) {
    time += seconds;
    bool over = play == Play::Once && time + 1e-5 >= delay + length;
    if (over) {
        time = delay + length;
        running = false;
    }
    if (play != Play::Once && time > delay + 2 * length) time -= 2 * length; // keeps the number small, and so precise
    show(n);
    return over;
}

Tween* Process::tweenOf(const Node& node, Motion kind) const {
    for (auto& t : node.tweens_)
        if (t->kind == kind) return t.get();
    return nullptr;
}

Tween& Process::tween(Node& node, Motion kind, Amount from, Amount to, float length, float delay) {
    Tween* t = tweenOf(node, kind);
    if (!t) t = node.tweens_.emplace_back(std::make_unique<Tween>()).get();
    if (!t->listed) tweens_.emplace_back(&node, t);
    *t = {.kind = kind,
        .from = from,
        .to = to,
        .delay = delay,
        .length = length,
        .running = true,
        .listed = true,
        .ends = std::move(t->ends)};
    t->show(node);
    return *t;
}

Tween& Process::tweenTo(Node& node, Motion kind, Amount to, float length, float delay) {
    return tween(node, kind, length + delay > 0 ? amountOf(node, kind) : to, to, length, delay);
}

bool Process::comesIn(const Node& page) const {
    auto counts = [&](const Node* n, Motion kind) {
        return n && (n == &page || n->parent() == &page) && kind <= Motion::Alpha;
    };
    return std::ranges::any_of(tweens_, [&](auto& t) {
        const bool moves = t.second->running && t.second->play == Play::Once && t.second->length > 0;
        return t.first && moves && counts(t.first.get(), t.second->kind);
    });
}

// End handlers may start other motions: these begin in the next frame.
void Process::runMotions(double scaled, double real) {
    for (size_t i = 0, all = tweens_.size(); i < all; ++i) {
        Node* node = tweens_[i].first.get();
        Tween* t = tweens_[i].second;
        if (!node || !node->live() || !t->running || !t->run(*node, t->realTime ? real : scaled)) continue;
        for (auto& end : std::exchange(t->ends, {}))
            call(end);
    }
    std::erase_if(tweens_, [](auto& t) {
        if (t.first && t.second->running) return false;
        if (t.first) t.second->listed = false;
        return true;
    });
}

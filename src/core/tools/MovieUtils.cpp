#include "core/tools/MovieUtils.h"
#include "engine/Process.h"

void MovieUtils::delayCall(Node& object, float delayTime, Handler<> callback) {
    auto& p = object.process();
    Tween* before = p.tweenOf(object, Motion::Alpha);
    bool realTime = before && before->realTime;
    auto& tween = p.tween(object, Motion::Alpha, 1, 1, .01f, delayTime).then(std::move(callback));
    tween.realTime = realTime;
}

void MovieUtils::setObjectAlpha(Node& object, float alpha) {
    auto seek = [](auto& self, Node& n) -> Node* {
        if (n.visual()) return &n;
        for (auto& c : n.children())
            if (Node* found = self(self, *c)) return found;
        return nullptr;
    };
    if (Node* n = seek(seek, object)) n->alpha = alpha;
}

// Moves through the stops one after the other, from the last to the first; each takes "each" seconds.
static void pass(Node& part, Motion what, std::vector<Amount> stops, float each, Ease ease) {
    if (stops.empty()) return;
    Amount to = stops.back();
    stops.pop_back();
    auto next = [=, &part] { pass(part, what, stops, each, ease); };
    part.process().tweenTo(part, what, to, each).with(ease).only({&part, next});
}

void MovieUtils::shake(Node& part, float far, float seconds) {
    constexpr float knock = .05f, turn = 2.4f; // turn: radians between two knocks; no direction repeats
    const int knocks = std::max(2, int(std::round(seconds / knock)));
    std::vector<Amount> stops;
    for (int left = 0; left < knocks; ++left) {
        float aside = far * float(left) / float(knocks - 1), way = turn * float(left);
        stops.push_back(Vec2{std::cos(way), std::sin(way)} * aside);
    }
    pass(part, Motion::Shift, stops, seconds / float(knocks), Ease::Out);
}

void MovieUtils::swing(Node& part, float degrees, float seconds) {
    std::vector<Amount> stops{0};
    for (float share : {-.33f, .33f, -.67f, .67f, -1.f, 1.f})
        stops.push_back(degrees * share);
    pass(part, Motion::Turn, stops, seconds / float(stops.size()), Ease::InOut);
}

void MovieUtils::LookAt(Node& from, Vec2 target) {
    Vec2 way = target - from.onCanvas();
    if (way == Vec2{}) return;
    float angle = std::atan(way.y / way.x) * 57.29578f + (way.x >= 0 ? 90.f : -90.f);
    from.process().tweenTo(from, Motion::Turn, angle, .5f);
}

void MovieUtils::sortY(const std::vector<Ref<Sprite>>& sortList, int initDepth) {
    std::vector<std::pair<float, Node*>> found;
    for (auto& s : sortList)
        if (s) found.emplace_back(s->node().onCanvas().y * 500 + s->node().onCanvas().x, &s->node());
    std::ranges::sort(found, std::greater());
    for (auto& f : found)
        f.second->depth = ++initDepth;
}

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

void MovieUtils::shake(Node& object, int count, float x, float y, int gap, float duration, bool backInit,
    Handler<> shakeBack) {
    auto& p = object.process();
    Vec2 start{x, y}, aside{x - float(gap / 2), y - float(gap)};
    auto next = [=, &p, &object] {
        if (count >= 1) return shake(object, count - 1, x, y, gap, duration, backInit, shakeBack);
        if (backInit) p.tween(object, Motion::Place, aside, start, duration);
        shakeBack();
    };
    p.tween(object, Motion::Place, backInit ? start : object.pos(), aside, duration).then({&object, next});
}

void MovieUtils::LookAt(Node& from, Vec2 target) {
    Vec2 way = target - from.onCanvas();
    if (way == Vec2{}) return;
    float angle = std::atan(way.y / way.x) * 57.29578f + (way.x >= 0 ? 90.f : -90.f);
    from.process().tween(from, Motion::Turn, from.turn, angle, .5f);
}

void MovieUtils::sortY(const std::vector<Ref<Sprite>>& sortList, int initDepth) {
    std::vector<std::pair<float, Node*>> found;
    for (auto& s : sortList)
        if (s) found.emplace_back(s->node().onCanvas().y * 500 + s->node().onCanvas().x, &s->node());
    std::ranges::sort(found, std::greater());
    for (auto& f : found)
        f.second->depth = ++initDepth;
}

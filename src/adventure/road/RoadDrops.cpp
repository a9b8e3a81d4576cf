#include "adventure/road/RoadDrops.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include <numeric>

static constexpr struct {
    const char *picture, *word; // word: its name on the server
    float size;
} kinds[] = {{}, {"goldicons", "coin", 40}, {"expicons1", "exp", 40}, {"expicons2", "heroexp", 38},
    {"caseicons", "box", 46}};

static constexpr Vec2 small{230, 66}, large{330, 124}; // large: enough for a level
static constexpr float foot = -222;

void RoadDrops::onCreate() { heapBtn->onClick = {this, &RoadDrops::collect}; }

int RoadDrops::lying() const { return std::accumulate(lying_.begin(), lying_.end(), 0); }

Vec2 RoadDrops::top() const {
    return {heapBtn->node().rest().x, foot + heap->node().size.y * heap->node().scale.y * .6f};
}

// --- what falls ---

void RoadDrops::restart() {
    begun_ = Data->role->now() - 1;
    ripened_ = 0;
}

void RoadDrops::ripen() {
    const int64_t time = Data->role->now() - begun_, before = std::exchange(ripened_, time);
    size_t kind = 0;
    for (auto& period : StringUtil::Split(Cache->setting("main_drop_period"), ','))
        if (const int every = toNumber(period); ++kind <= Box && every > 0)
            ripe_[kind] |= time / every != before / every;
}

void RoadDrops::fall() {
    for (int kind = Coin; kind <= Box; ++kind)
        if (std::exchange(ripe_[size_t(kind)], false)) create(kind);
}

void RoadDrops::create(int kind) {
    if (lying() > most) return;
    Sprite& drop = pool_.take(node());
    Node& n = drop.node();
    drop.set(kinds[kind].picture);
    n.size = {kinds[kind].size, kinds[kind].size};
    n.depth = 100; // in front of the heap
    n.dress.hint = "free";
    const Vec2 high = start + Vec2{0, 120};
    process().tween(n, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .3f);
    Handler<> landed{&drop, [this, &drop, kind] { land(drop, kind); }};
    Handler<> fall{&drop, [this, &n, landed] {
                       const Vec2 to = top() + Vec2{float(process().chance.between(-50, 50)), 0};
                       process().tween(n, Motion::Place, n.rest(), to, .5f, .8f).with(Ease::In).only(landed);
                   }};
    process().tween(n, Motion::Place, start, high, .3f).only(fall);
}

void RoadDrops::land(Sprite& drop, int kind) {
    pool_.give(drop);
    add(kind);
    process().tween(heap->node(), Motion::Shift, Vec2{0, -4}, Vec2{}, .25f).with(Ease::OutBack);
}

void RoadDrops::add(int kind) {
    ++lying_[size_t(kind)];
    heapBtn->setActive(true);
}

// --- the heap ---

void RoadDrops::show(float worth, bool shines) {
    if (asked_) return;
    const bool enough = worth >= 1 && lying() > 0;
    const float grown = enough ? 1 : .5f + std::floor(std::clamp(worth, 0.f, 1.f) * 10) / 20;
    const Vec2 size = enough ? large : small;
    constexpr float besideNext = 0, nearer = 40; // x; the large one leaves room for who waits next
    heapBtn->node().moveTo({enough ? besideNext : nearer, heapBtn->node().rest().y});
    heap->set(enough ? "roadHeap2" : "roadHeap1");
    heap->node().size = size;
    heap->node().scale = {grown, grown};
    heap->node().moveTo({0, foot + size.y * grown / 2 - heapBtn->node().rest().y});
    rays->setActive(shines);
    if (std::exchange(shines_, shines) == shines) return;
    hand->setActive(shines);
    if (shines) knock();
}

void RoadDrops::knock() {
    const Vec2 from = hand->node().rest(), to = from + Vec2{-16, -20};
    process().tween(hand->node(), Motion::Shift, Vec2{}, to - from, .35f).with(Ease::In).looping(Play::PingPong);
}

void RoadDrops::collect() {
    std::string all;
    for (int kind = Coin; kind <= Box; ++kind)
        if (lying_[size_t(kind)] > 0) all += std::string(kinds[kind].word) + (kind == Box ? "" : ",");
    if (all.empty() || asked_) return;
    auto taken = [this, before = lying_](const Message& msg) {
        asked_ = false;
        for (size_t kind = 0; kind < lying_.size(); ++kind)
            lying_[kind] -= before[kind]; // what came later was not asked for
        onPicked(msg);
    };
    auto lost = [this] {
        if (std::exchange(asked_, false)) onAsk(false); // else nothing has gone out, and all lies there still
    };
    const auto sent = Socket->Ask(CMD.RoleExplore_update, {{"type", all}}, {this, taken}, {this, lost});
    if (sent != Sent::Sent) return;
    asked_ = true;
    onAsk(true);
}

void RoadDrops::clear() {
    if (asked_) return;
    lying_ = {};
    heapBtn->setActive(false);
}

void RoadDrops::hop() {
    rays->setActive(false);
    hand->setActive(false);
    shines_ = false;
    process().tween(heap->node(), Motion::Shift, Vec2{0, 16}, Vec2{}, .1f).with(Ease::In);
}

void RoadDrops::tell(Json gains) {
    constexpr float line = 34, rises = 70, seconds = 1.8f;
    static constexpr struct {
        const char *name, *key, *letters;
    } rows[] = {{"heroExp", "heroExpTip", "ccb4ff"}, {"exp", "expTip", "9fd4ff"}, {"coin", "coinTip", "gold"}};
    Vec2 at = top() + Vec2{0, 30};
    for (auto& row : rows) {
        const int64_t much = gains[row.name].big();
        if (much <= 0) continue;
        Label& word = words_.take(node());
        Node& n = word.node();
        n.dress.hint = "free";
        n.size = {360, line};
        n.depth = 200;
        word.size = 26;
        word.align = 0;
        word.letters = row.letters;
        word.set(tr(std::string("AdventrueMovie.onUpdate.") + row.key, much));
        Handler<> gone{&word, [this, &word] { words_.give(word); }};
        process().tween(n, Motion::Place, at, at + Vec2{0, rises}, seconds).only(gone);
        process().tween(n, Motion::Alpha, 1, 0, .4f, seconds - .4f);
        at.y += line;
    }
}

void RoadDrops::sink(float part) {
    heapBtn->setActive(part < 1 || lying() > 0);
    heap->node().alpha = 1;
    const float left = 1 - .7f * part, high = heap->node().size.y * left;
    heap->node().scale = {left, left};
    heap->node().moveTo({0, foot + high / 2 - heapBtn->node().rest().y});
}

void RoadDrops::send(int kind, Vec2 to, float seconds, Handler<> arrived) {
    Sprite& drop = pool_.take(node());
    Node& n = drop.node();
    drop.set(kinds[kind].picture);
    n.size = {34, 34};
    n.depth = 100;
    n.dress.hint = "free";
    const Vec2 from = top() + Vec2{float(process().chance.between(-40, 40)), 0};
    Handler<> gone{&drop, [this, &drop, arrived] {
                       pool_.give(drop);
                       arrived();
                   }};
    process().tween(n, Motion::Place, from, node().fromCanvas(to), seconds).with(Ease::In).only(gone);
}

#include "core/panels/Diamond.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include <algorithm>

static constexpr Vec2 diamondsStand{26, 540}, goldStands{-168, 540}; // on the bar of the hub

void Diamond::onCreate() {
    // above all panels, below questions
    node().page = true;
    node().depth = 950;
    node().dress.hint = "free";
}

void Diamond::show(int64_t count, int type, const Node* to) {
    if (count <= 0) return;
    SoundUtils::PlaySFX(SoundUtils::levelup);
    Flight f{type == Tickets    ? "ticket"
             : type == Diamonds ? "diamondmark"
                                : "goldicons",
        to                 ? to->onCanvas()
        : type == Diamonds ? diamondsStand
                           : goldStands};
    for (int64_t i = 0; i < std::min<int64_t>(count, 20); ++i)
        process().after(.5f + .2f * process().chance.part(), {this, [this, f] { movie(f); }});
}

void Diamond::movie(const Flight& f) {
    auto& chance = process().chance;
    auto between = [&](float low, float high) { return low + (high - low) * chance.part(); };
    Sprite& s = flying_.take(node());
    Node& n = s.node();
    Vec2 start{between(-250, 250), between(50, 150)}, turn = start + Vec2{between(-50, 50), between(-50, 25)};
    s.set(f.sprite);
    n.size = {44, 44};
    process().tween(n, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .2f).with(Ease::OutBack);
    process()
        .tween(n, Motion::Place, start, turn, .6f)
        .only({&s, [this, &s, turn, end = f.end] {
                   process().tween(s.node(), Motion::Place, turn, end, 1).only({&s, [this, &s] { burst(s); }});
               }});
}

void Diamond::burst(Sprite& s) { // it ends in a spark
    s.set("currencySpark");
    process().tween(s.node(), Motion::Scale, Vec2{.6f, .6f}, Vec2{1.6f, 1.6f}, .25f);
    process().tween(s.node(), Motion::Alpha, 1, 0, .25f).only({&s, [this, &s] { flying_.give(s); }});
}

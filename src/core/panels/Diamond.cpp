#include "core/panels/Diamond.h"
#include "core/panels/Moves.h"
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
    n.need<Moves>()
        .play({
            {n, Motion::Place, start, turn, .6f},
            {n, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .2f, 0, Ease::OutBack},
        })
        .then({{n, Motion::Place, turn, f.end, 1}})
        .then({&s, [&s] { s.set("currencySpark"); }}) // it ends in a spark
        .together({{n, Motion::Scale, Vec2{.6f, .6f}, Vec2{1.6f, 1.6f}, .25f}, {n, Motion::Alpha, 1, 0, .25f}})
        .then({&s, [this, &s] { flying_.give(s); }});
}

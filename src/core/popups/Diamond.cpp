#include "core/popups/Diamond.h"
#include "core/panels/Moves.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include <algorithm>

void Diamond::onCreate() {
    // Above all panels, below questions.
    node().page = true;
    node().depth = 950;
    node().dress.hint = "free";
}

void Diamond::show(const std::string& thing, int64_t count, const Node& to, const Node* from) {
    constexpr int most = 20;
    if (count <= 0) return;
    SoundUtils::PlaySFX(from ? SoundUtils::dingdong : SoundUtils::levelup);
    const float waits = from ? 0 : .5f; // things won at a certain place start at once
    auto& chance = process().chance;
    auto around = [&](Vec2 middle, float x, float y) {
        return middle + Vec2{x * (2 * chance.part() - 1), y * (2 * chance.part() - 1)};
    };
    for (int64_t i = 0; i < std::min<int64_t>(count, most); ++i) {
        Flight f{thing, from ? around(from->onCanvas(), 40, 20) : around({0, 100}, 250, 50), to.onCanvas()};
        process().after(waits + .2f * chance.part(), {this, [this, f] { movie(f); }});
    }
}

void Diamond::movie(const Flight& f) {
    auto& chance = process().chance;
    Sprite& s = flying_.take(node());
    Node& n = s.node();
    const Vec2 turn = f.start + Vec2{100 * chance.part() - 50, 75 * chance.part() - 50};
    s.set(f.thing);
    n.size = {44, 44};
    n.need<Moves>()
        .play({
            {n, Motion::Place, f.start, turn, .6f},
            {n, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .2f, 0, Ease::OutBack},
        })
        .then({{n, Motion::Place, turn, f.end, 1}})
        .then({&s, [&s] { s.set("currencySpark"); }}) // it ends as a spark
        .together({{n, Motion::Scale, Vec2{.6f, .6f}, Vec2{1.6f, 1.6f}, .25f}, {n, Motion::Alpha, 1, 0, .25f}})
        .then({&s, [this, &s] { flying_.give(s); }});
}

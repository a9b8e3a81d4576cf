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
    if (count <= 0) return;
    SoundUtils::PlaySFX(from ? SoundUtils::dingdong : SoundUtils::levelup);
    won_.push_back(from ? Win{thing, count, from->onCanvas(), {40, 20}, to.onCanvas(), 0}
                        : Win{thing, count, {0, 100}, {250, 50}, to.onCanvas(), .5f});
    invoke(0, &Diamond::deal);
}

void Diamond::deal() {
    constexpr int64_t most = 24, ofOne = 20;
    auto& chance = process().chance;
    auto won = std::exchange(won_, {});
    std::ranges::stable_sort(won, {}, &Win::count); // what the few leave free is for the many
    int64_t left = int64_t(won.size());
    for (auto& win : won) {
        const int64_t share = std::clamp<int64_t>((most - flies_) / left--, 1, std::min(win.count, ofOne));
        flies_ += share;
        for (int64_t i = 0; i < share; ++i) {
            const Vec2 apart{win.around.x * (2 * chance.part() - 1), win.around.y * (2 * chance.part() - 1)};
            const Flight f{win.thing, win.from + apart, win.to};
            process().after(win.waits + .2f * chance.part(), {this, [this, f] { movie(f); }});
        }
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
        .then({&s, [this, &s] {
                   flying_.give(s);
                   --flies_;
               }});
}

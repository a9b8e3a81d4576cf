// What the canvas shows, and that it draws no more than it must.
#include "engine/Canvas.h"
#include "engine/Process.h"
#include <gtest/gtest.h>

namespace {

struct Stage {
    Process process{{.width = 320, .height = 568}}; // half size
    Canvas& canvas = process.picture();
    Node& add(Node& under, Vec2 size, Vec2 at) {
        Node& n = under.child("n");
        n.size = size, n.moveTo(at);
        return n;
    }
    template <class T = Sprite> T& put(Node& under, Vec2 size, Vec2 at, const std::string& name = "a") {
        T& t = add(under, size, at).add<T>();
        t.set(name);
        return t;
    }
    Pixels picture() { return canvas.frame(), canvas.snapshot(); }
    Pixels afresh() { return canvas.spoil(), picture(); }
};

int differing(const Pixels& a, const Pixels& b) {
    int n = 0;
    for (size_t i = 0; i < a.argb.size(); ++i) n += a.argb[i] != b.argb[i];
    return n;
}

TEST(Canvas, DrawsOnlyWhatChangedAndNothingElse) {
    Stage s;
    Node& root = s.process.root();
    s.put(root, Process::canvas, {}, "backdrop");
    Node& box = s.add(root, {400, 600}, {30, 20});
    box.clip = true, box.dress.look = "card", box.dress.fixed = true;
    std::vector<Node*> all;
    for (int i = 0; i < 40; ++i) {
        Node& n = i % 3 ? box : root;
        all.push_back(i % 4 ? &s.put(n, {60, 40}, {float(i % 7 * 40 - 120), float(i * 15 - 300)}, "item" + std::to_string(i)).node()
                            : &s.put<Label>(n, {90, 30}, {float(i % 5 * 40 - 120), float(i * 15 - 300)}, "骑士" + std::to_string(i)).node());
    }
    EXPECT_TRUE(s.canvas.frame());
    EXPECT_FALSE(s.canvas.frame());
    all[0]->setActive(false), all[0]->setActive(true), all[1]->shift = {};
    EXPECT_FALSE(s.canvas.frame());
    Chance chance;
    chance.seed(5);
    for (int i = 0; i < 200; ++i) { // whatever happens, the parts drawn anew fit to what stayed
        Node& n = *all[size_t(chance.between(0, 39))];
        switch (chance.between(0, 8)) {
        case 0: n.shift = {float(chance.between(-50, 50)), float(chance.between(-50, 50))}; break;
        case 1: n.alpha = chance.part(); break;
        case 2: n.turn = float(chance.between(0, 3) * 31); break;
        case 3: n.scale = {chance.part() * 2 - 1, chance.part() + .1f}; break;
        case 4: n.tint = {uint8_t(chance.between(0, 255)), 200, 100}; break;
        case 5: n.depth = chance.between(-2, 2); break;
        case 6: n.layer = chance.between(-1, 2); break;
        case 7: n.setActive(!n.active()); break;
        case 8: n.scale = {1, 1}, n.turn = 0; break;
        }
        if (i % 5) continue;
        Pixels part = s.picture();
        ASSERT_EQ(differing(part, s.afresh()), 0) << i;
    }
}

} // namespace

// Whatever the kit paints is seen, and every pixel of it is a colour, from an icon to a whole scene.
#include "engine/paint/kit.h"
#include <gtest/gtest.h>

TEST(Kit, PaintsColorsAtAnySize) {
    struct Thing {
        const char* name;
        void (*paint)(const Pen&, float size);
    };
    static constexpr unsigned c = 0x4f7ac0;
    static const Thing all[] = {
        {"stars", [](const Pen& p, float) { kit::stars(p, 0, 60); }},
        {"sun",
            [](const Pen& p, float s) {
                kit::sun(p, {0, 0}, s / 4, kit::moonlight);
            }},
        {"hills", [](const Pen& p, float s) { kit::hills(p, 0, s / 9, 3, c, c); }},
        {"cloud",
            [](const Pen& p, float s) {
                kit::cloud(p, {0, 0}, s, c);
            }},
        {"fir",
            [](const Pen& p, float s) {
                kit::tree(p, {0, 0}, s / 2, kit::Fir, c);
            }},
        {"blossoms",
            [](const Pen& p, float s) {
                kit::tree(p, {0, 0}, s / 2, kit::Blossoms, c);
            }},
        {"bush",
            [](const Pen& p, float s) {
                kit::bush(p, {0, 0}, s, c);
            }},
        {"grass",
            [](const Pen& p, float s) {
                kit::grass(p, {-s / 2, 0}, {s / 2, 0}, s / 4, c);
            }},
        {"floor", [](const Pen& p, float s) { kit::floor(p, 0, -s / 2, c); }},
        {"bricks",
            [](const Pen& p, float s) {
                kit::bricks(p, {-s / 2, 0}, {s / 2, s / 2}, c);
            }},
        {"a step",
            [](const Pen& p, float s) {
                kit::steps(p, {s / 3, s / 4}, {s / 2, 0}, s / 9, c, c);
            }},
        {"stairs",
            [](const Pen& p, float s) {
                kit::steps(p, {s / 9, s / 4}, {s / 4, -s / 4}, s / 40, c, c, 9);
            }},
        {"rays",
            [](const Pen& p, float s) {
                kit::rays(p, {0, 0}, s / 2, 16, c);
            }},
        {"torch",
            [](const Pen& p, float s) {
                kit::flame(p, {0, 0}, s / 2, kit::Torch);
            }},
        {"pool",
            [](const Pen& p, float s) {
                kit::pool(p, {0, 0}, s, c);
            }},
        {"cone",
            [](const Pen& p, float s) {
                kit::cone(p, {0, s / 2}, {0, -s / 4}, s / 2);
            }},
        {"wave",
            [](const Pen& p, float s) {
                kit::wave(p, {0, 0}, s / 2);
            }},
        {"wings",
            [](const Pen& p, float s) {
                kit::wings(p, {0, 0}, s);
            }},
        {"banner",
            [](const Pen& p, float s) {
                kit::banner(p, {0, s / 2}, s / 2, s * .9f, c, kit::Sun, kit::Split);
            }},
        {"dais",
            [](const Pen& p, float s) {
                kit::dais(p, {0, 0}, s, 3, c);
            }},
        {"shield",
            [](const Pen& p, float s) {
                kit::shield(p, {0, 0}, s, c, kit::Crown);
            }},
        {"crystal",
            [](const Pen& p, float s) {
                kit::crystal(p, {0, -s / 2}, s, c);
            }},
        {"hit",
            [](const Pen& p, float s) {
                kit::hit(p, {0, 0}, s);
            }},
        {"dust",
            [](const Pen& p, float s) {
                kit::dust(p, {0, 0}, s);
            }},
        {"way",
            [](const Pen& p, float s) {
                kit::way(p, {-s / 2, 0}, {0, s}, {s / 2, 0}, s / 9, c);
            }},
    };
    for (int size : {12, 320}) {
        for (auto& thing : all) {
            Picture picture(size, size);
            thing.paint(Pen(picture, {float(size) / 2, float(size) / 2}, 1, 1), float(size));
            float covered = 0;
            for (const Paint& p : picture.px) {
                covered += p.a;
                for (float part : {p.r, p.g, p.b, p.a})
                    ASSERT_TRUE(part >= -.001f && part <= 1.001f) << thing.name << " at " << size << ": " << part;
            }
            EXPECT_GT(covered, .001f * float(size * size)) << thing.name << " at " << size;
        }
    }
}

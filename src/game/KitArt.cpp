#include "engine/paint/feature.h"
#include "game/KitSamples.h"

namespace {
constexpr unsigned c = 0x4f7ac0;
constexpr KitSample all[] = {
    {"stars", [](const Pen& p, float) { kit::stars(p, 0, 60); }},
    {"sun", [](const Pen& p, float s) { kit::sun(p, {0, 0}, s / 4, kit::moonlight); }},
    {"hills", [](const Pen& p, float s) { kit::hills(p, 0, s / 9, 3, c, c); }},
    {"cloud", [](const Pen& p, float s) { kit::cloud(p, {0, 0}, s, c); }},
    {"fir", [](const Pen& p, float s) { kit::tree(p, {0, -s / 2}, s * .9f, kit::Fir, c); }},
    {"blossoms", [](const Pen& p, float s) { kit::tree(p, {0, -s / 2}, s * .9f, kit::Blossoms, c); }},
    {"bush", [](const Pen& p, float s) { kit::bush(p, {0, 0}, s, c); }},
    {"grass", [](const Pen& p, float s) { kit::grass(p, {-s / 2, 0}, {s / 2, 0}, s / 4, c); }},
    {"floor", [](const Pen& p, float s) { kit::floor(p, 0, -s / 2, c); }},
    {"bricks", [](const Pen& p, float s) { kit::bricks(p, {-s / 2, 0}, {s / 2, s / 2}, c); }},
    {"boards", [](const Pen& p, float s) { kit::boards(p, {-s / 2, 0}, {s / 2, s / 2}, s / 6, c, 5); }},
    {"a step", [](const Pen& p, float s) { kit::steps(p, {s / 3, s / 4}, {s / 2, 0}, s / 9, c, c); }},
    {"stairs", [](const Pen& p, float s) { kit::steps(p, {s / 9, s / 4}, {s / 4, -s / 4}, s / 40, c, c, 9); }},
    {"rays", [](const Pen& p, float s) { kit::rays(p, {0, 0}, s / 2, 16, c); }},
    {"torch", [](const Pen& p, float s) { kit::flame(p, {0, -s / 2}, s, kit::Torch); }},
    {"pool", [](const Pen& p, float s) { kit::pool(p, {0, 0}, s, c); }},
    {"cone", [](const Pen& p, float s) { kit::cone(p, {0, s / 2}, {0, -s / 4}, s / 2); }},
    {"wave", [](const Pen& p, float s) { kit::wave(p, {0, 0}, s / 2); }},
    {"wings", [](const Pen& p, float s) { kit::wings(p, {0, 0}, s); }},
    {"banner", [](const Pen& p, float s) { kit::banner(p, {0, s / 2}, s / 2, s * .9f, c, kit::Sun, kit::Split); }},
    {"dais", [](const Pen& p, float s) { kit::dais(p, {0, 0}, s, 3, c); }},
    {"shield", [](const Pen& p, float s) { kit::shield(p, {0, 0}, s, c, kit::Crown); }},
    {"crystal", [](const Pen& p, float s) { kit::crystal(p, {0, -s / 2}, s, c); }},
    {"sword", [](const Pen& p, float s) { kit::sword(p, {0, 0}, s, 20); }},
    {"chest", [](const Pen& p, float s) { kit::chest(p, {0, -s / 2}, s * .9f, c, kit::Full); }},
    {"castle", [](const Pen& p, float s) { kit::castle(p, {0, -s / 4}, s * .8f, c, 3); }},
    {"crowd", [](const Pen& p, float s) { kit::crowd(p, {-s / 3, -s / 3}, {s / 3, -s / 3}, s / 2, 3, 5); }},
    {"shelf", [](const Pen& p, float s) { kit::shelf(p, {-s / 2, -s / 9}, s, 3); }},
    {"curtain", [](const Pen& p, float s) { kit::curtain(p, {-s / 2, s / 2}, s * .7f, s, c); }},
    {"awning", [](const Pen& p, float s) { kit::awning(p, {-s / 2, 0}, {s / 2, s / 4}, 5, c); }},
    {"stall", [](const Pen& p, float s) { kit::stall(p, {0, -s / 2}, s * .95f, c); }},
    {"lantern", [](const Pen& p, float s) { kit::lantern(p, {0, s / 2}, s); }},
    {"garland", [](const Pen& p, float s) { kit::garland(p, {-s / 2, s / 5}, {s / 2, s / 4}, s / 5, c); }},
    {"mast", [](const Pen& p, float s) { kit::mast(p, {0, -s / 2}, s); }},
    {"coins", [](const Pen& p, float s) { kit::heap(p, {0, -s / 3}, {s / 2.4f, s / 2}, s / 16, 5); }},
    {"hit", [](const Pen& p, float s) { kit::hit(p, {0, 0}, s); }},
    {"dust", [](const Pen& p, float s) { kit::dust(p, {0, 0}, s); }},
    {"way", [](const Pen& p, float s) { kit::way(p, {-s / 2, 0}, {0, s}, {s / 2, 0}, s / 9, c); }},
};

void one(const Thing& t) { all[size_t(std::clamp(t.number, 1, int(std::size(all)))) - 1].paint(t.pen, 96); }

constexpr Kind things[] = {{"kitSample", one, Kind::Layer, false, 100}};
} // namespace

std::span<const KitSample> kitSamples() { return all; }
FeatureArt KitArt() { return {.things = things}; }

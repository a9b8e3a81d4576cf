#include "dungeons/board/LoopMap.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"

static constexpr float farRate = .18f, middleRate = .5f;      // relative to the party's speed
static constexpr Vec2 farSize{960, 512}, nearSize{1280, 512}; // size of a picture
static constexpr int flakes = 14;                             // in a window of the usual width
static constexpr float low = -190, high = 250;                // the flakes stay between these heights
static constexpr int kinds = 5; // number of sceneries; higher floors start again with the first

static std::string numbered(const char* name, int mapId) {
    return name + std::to_string(mapId > 0 ? (mapId - 1) % kinds + 1 : 1);
}

std::string LoopMap::sky(int mapId) { return numbered("boardSky", mapId); }

std::string LoopMap::brook(int mapId) { return numbered("boardBrook", mapId); }

std::string LoopMap::glade(int mapId) { return numbered("boardGlade", mapId); }

std::string LoopMap::layer(const char* which, int mapId) { return Res->getMysteryBg(numbered(which, mapId)); }

void LoopMap::initMap(int mapId) {
    if (mapId == mapId_) return; // continues where it is
    mapId_ = mapId;
    node().destroyChildren();
    air_.clear();
    _far = &make(layer("Treasurefar", mapId), 2, farSize, {-60, 16});
    _middle = &make(layer("Treasuremap", mapId), 3, nearSize, {0, 32});
    blow();
}

Panorama& LoopMap::make(const std::string& picture, int depth, Vec2 size, Vec2 at) {
    Node& all = node().child(picture);
    all.depth = depth;
    all.dress.hint = "free";
    all.moveTo(at);
    auto& made = all.add<Panorama>();
    made.show(picture, size);
    return made;
}

void LoopMap::onUpdate() {
    if (mapId_ < 0) return;
    constexpr float stride = 100;
    _far->speed = move ? stride * farRate * speed : 0;
    _middle->speed = move ? stride * middleRate * speed : 0;
    blow();
}

void LoopMap::fillAir() { // as densely in a window of any width
    auto& chance = process().chance;
    const size_t many = size_t(flakes * process().canvasSize().x / Process::canvas.x);
    while (air_.size() < many) {
        Node& one = node().child("flake");
        const float side = float(chance.between(10, 20));
        one.size = {side, side};
        one.depth = 4;
        one.dress.hint = "free";
        one.add<Sprite>().set(numbered("boardFlake", mapId_));
        air_.push_back({&one, {2 * chance.part() - 1, float(chance.between(int(low), int(high)))},
            float(chance.between(0, 628)) / 100});
    }
    for (; air_.size() > many; air_.pop_back())
        air_.back().node->destroy();
}

// The flakes sink in the wind. While the party walks they pass faster.
void LoopMap::blow() {
    constexpr float sinks = 16, wind = 24, met = 220;
    fillAir();
    const float half = process().canvasSize().x / 2 + 10, step = float(Process::frameTime) * process().timeScale;
    for (auto& flake : air_) {
        const float size = flake.node->size.x / 15; // larger ones are nearer
        flake.turn += step * (1.1f + .4f * size);
        flake.at = flake.at - Vec2{(move ? met : wind) / half, sinks} * (size * step);
        if (flake.at.x < -1) flake.at.x += 2;
        if (flake.at.y < low) flake.at.y += high - low;
        flake.node->moveTo(
            Vec2{flake.at.x * half, flake.at.y} + Vec2{9 * std::sin(flake.turn), 5 * std::cos(flake.turn * .7f)});
        flake.node->turn = 50 * std::sin(flake.turn * .8f);
        flake.node->alpha = .65f + .35f * std::sin(flake.turn * 1.3f);
    }
}

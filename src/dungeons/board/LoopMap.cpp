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
    _far = make(layer("Treasurefar", mapId), 2, farSize, {-60, 16}, farRate);
    _middle = make(layer("Treasuremap", mapId), 3, nearSize, {0, 32}, middleRate);
    air_.clear();
    auto& chance = process().chance;
    const int half = int(halfAir()), many = int(flakes * process().canvasSize().x / Process::canvas.x);
    for (int i = 0; i < many; ++i) {
        Node& one = node().child("flake");
        const float side = float(chance.between(10, 20));
        one.size = {side, side};
        one.depth = 4;
        one.dress.hint = "free";
        one.add<Sprite>().set(numbered("boardFlake", mapId));
        air_.push_back({&one, {float(chance.between(-half, half)), float(chance.between(int(low), int(high)))},
            float(chance.between(0, 628)) / 100});
    }
    for (Layer* layer : {&_far, &_middle})
        fill(*layer);
    blow();
}

LoopMap::Layer LoopMap::make(const std::string& picture, int depth, Vec2 size, Vec2 at, float rate) {
    Node& all = node().child(picture);
    all.depth = depth;
    all.dress.hint = "free";
    all.moveTo(at);
    return {.all = &all, .picture = picture, .size = size, .rate = rate};
}

void LoopMap::onUpdate() {
    if (mapId_ < 0) return;
    blow();
    for (Layer* layer : {&_far, &_middle}) {
        if (move) scroll(*layer);
        fill(*layer);
    }
}

float LoopMap::halfAir() const { return process().canvasSize().x / 2 + 10; }

// The flakes sink in the wind. While the party walks they pass faster.
void LoopMap::blow() {
    constexpr float sinks = 16, wind = 24, met = 220;
    const float half = halfAir();
    const float step = float(Process::frameTime) * process().timeScale;
    for (auto& flake : air_) {
        const float size = flake.node->size.x / 15; // larger ones are nearer
        flake.turn += step * (1.1f + .4f * size);
        flake.at = flake.at - Vec2{(move ? met : wind) * size, sinks * size} * step;
        if (flake.at.x < -half) flake.at.x += 2 * half;
        if (flake.at.y < low) flake.at.y += high - low;
        flake.node->moveTo(flake.at + Vec2{9 * std::sin(flake.turn), 5 * std::cos(flake.turn * .7f)});
        flake.node->turn = 50 * std::sin(flake.turn * .8f);
        flake.node->alpha = .65f + .35f * std::sin(flake.turn * 1.3f);
    }
}

void LoopMap::scroll(Layer& layer) const {
    constexpr float stride = 100;
    const float step = stride * std::min(float(Process::frameTime) * process().timeScale * layer.rate * speed, 1.f);
    layer.gone = std::fmod(layer.gone + step, layer.size.x);
}

// Places the pictures side by side from the left edge of the window to the right one.
void LoopMap::fill(const Layer& layer) const {
    const float width = layer.size.x, canvas = process().canvasSize().x, toLeft = canvas / 2 + layer.all->rest().x;
    const float first = std::floor((width / 2 + layer.gone - toLeft) / width); // all before it have left the window
    const size_t count = size_t(std::ceil(canvas / width)) + 1;
    while (layer.all->children().size() < count) {
        Node& one = layer.all->child(layer.picture);
        one.size = layer.size + Vec2{2, 0}; // slightly wider, so that there is no gap
        one.dress.hint = "free";
        one.add<Sprite>().set(layer.picture);
    }
    float x = first * width - layer.gone;
    for (auto& picture : layer.all->children()) {
        picture->moveTo({x, 0});
        x += width;
    }
}

#include "dungeons/board/LoopMap.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"

static constexpr float farRate = .18f, middleRate = .5f;      // of the speed
static constexpr Vec2 farSize{960, 512}, nearSize{1280, 512}; // of one picture
static constexpr int kinds = 5;                               // of scenery; floors beyond begin again

static std::string numbered(const char* name, int mapId) {
    return name + std::to_string(mapId > 0 ? (mapId - 1) % kinds + 1 : 1);
}

std::string LoopMap::sky(int mapId) { return numbered("boardSky", mapId); }

std::string LoopMap::brook(int mapId) { return numbered("boardBrook", mapId); }

std::string LoopMap::glade(int mapId) { return numbered("boardGlade", mapId); }

std::string LoopMap::layer(const char* which, int mapId) { return Res->getMysteryBg(numbered(which, mapId)); }

void LoopMap::initMap(int mapId) {
    if (mapId == mapId_) return; // it goes on where it stands
    mapId_ = mapId;
    node().destroyChildren();
    _far = make(layer("Treasurefar", mapId), 2, 3, farSize, {-60, 16}, farRate);
    _middle = make(layer("Treasuremap", mapId), 3, 2, nearSize, {0, 32}, middleRate);
}

LoopMap::Layer LoopMap::make(const std::string& picture, int depth, int copies, Vec2 size, Vec2 at, float rate) {
    Layer made{.rate = rate, .width = size.x};
    Node& all = node().child(picture);
    all.depth = depth;
    all.dress.hint = "free";
    all.moveTo(at);
    for (int i = 0; i < copies; ++i) {
        Node& one = all.child(picture + (i ? "2" : "1"));
        one.size = size + Vec2{2, 0}; // no seam between them
        one.dress.hint = "free";
        one.moveTo({size.x * float(i), 0});
        one.add<Sprite>().set(picture);
        made.pictures.emplace_back(&one);
    }
    return made;
}

void LoopMap::onUpdate() {
    if (!move) return;
    scroll(_far);
    scroll(_middle);
}

// What has left on the left comes back behind the others.
void LoopMap::scroll(const Layer& layer) const {
    constexpr float stride = 100;
    float step = stride * std::min(float(Process::frameTime) * process().timeScale * layer.rate * speed, 1.f);
    for (auto& picture : layer.pictures) {
        float x = picture->rest().x;
        if (x < -layer.width) x += layer.width * float(layer.pictures.size());
        picture->moveTo({x - step, 0});
    }
}

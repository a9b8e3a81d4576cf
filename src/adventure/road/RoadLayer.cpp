#include "adventure/road/RoadLayer.h"
#include "engine/Process.h"

void RoadLayer::show(const std::string& name) {
    for (auto& picture : pictures) {
        picture->set(name);
        picture->node().size = {wide, node().size.y};
    }
}

void RoadLayer::onUpdate() {
    gone_ = std::fmod(gone_ + speed * float(Process::frameTime) * process().timeScale, wide);
    const float left = process().canvasSize().x / -2;
    for (size_t i = 0; i < pictures.size(); ++i)
        pictures[i].node().moveTo({left + wide * (float(i) + .5f) - gone_, 0});
}

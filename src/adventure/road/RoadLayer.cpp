#include "adventure/road/RoadLayer.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"

void RoadLayer::show(const std::string& name) {
    for (auto& picture : pictures) {
        picture->set(name);
        picture->node().size = RoadLayer::picture;
    }
}

void RoadLayer::prepare(Process& process, std::string_view scene) {
    std::vector<Ahead> pictures;
    for (auto& name : StringUtil::Split(scene, ','))
        if (!name.empty()) pictures.push_back({name, picture});
    process.picture().prepare(pictures);
}

void RoadLayer::onUpdate() {
    gone_ = std::fmod(gone_ + speed * float(Process::frameTime) * process().timeScale, wide);
    const float left = process().canvasSize().x / -2;
    for (size_t i = 0; i < pictures.size(); ++i)
        pictures[i].node().moveTo({left + wide * (float(i) + .5f) - gone_, 0});
}

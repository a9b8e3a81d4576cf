#include "worldwar/map/land/WorldAreas.h"
#include "core/models/DataManager.h"
#include "worldwar/map/land/WorldWarMap.h"

void WorldAreas::ask() {
    const WorldPos middle = map_->middle();
    std::string wanted, known;
    for (WorldPos area : areasAround(middle)) {
        wanted += p2str(area) + ",";
        if (!Data->of<WorldWarData>().checkMapData(area)) known += p2str(area) + ",";
    }
    // While the land moves, areas that the server didn't send are not asked for again from the same place.
    if (known == wanted || std::exchange(asked_, wanted) == wanted) return;
    answered_ = false;
    auto lost = [this, wanted] {
        if (asked_ == wanted) asked_.clear();
    };
    Socket->AskNewest(CMD.WorldWar_load, {{"x", middle.x}, {"y", middle.y}, {"skip", known}}, {}, {this, lost});
}

// When the land stands still again, it asks once more for what an answer has left out.
void WorldAreas::askMissing() {
    if (answered_) asked_.clear();
    ask();
}

void WorldAreas::askAnew() {
    asked_.clear();
    Socket->AskNewest(CMD.WorldWar_load, {{"x", map_->middle().x}, {"y", map_->middle().y}}, {});
}

void WorldAreas::onLoadInfo(const Message& msg) {
    answered_ = true;
    auto& world = Data->of<WorldWarData>();
    world.initInfo(msg.data(), WorldWarData::More);
    world.keepAreas(areasAround(map_->middle()));
    map_->redraw();
    map_->marches->redraw();
}

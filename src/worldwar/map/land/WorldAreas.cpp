#include "worldwar/map/land/WorldAreas.h"
#include "core/models/DataManager.h"
#include "worldwar/map/land/WorldWarMap.h"

void WorldAreas::ask() {
    const WorldPos middle = map_->middle();
    std::string wanted, known;
    for (WorldPos area : areasAround(middle)) {
        wanted += p2str(area) + ",";
        if (Data->of<WorldWarData>().knows(area)) known += p2str(area) + ",";
    }
    // While the land moves, areas that the server didn't send are not asked for again from the same place.
    if (known == wanted || std::exchange(asked_, wanted) == wanted) return;
    Socket->AskNewest(CMD.WorldWar_load, {{"x", middle.x}, {"y", middle.y}, {"skip", known}}, {});
}

// When the land stands still again, it asks once more for what an answer has left out.
void WorldAreas::askMissing() {
    if (!Socket->waitingSince(CMD.WorldWar_load)) asked_.clear();
    ask();
}

void WorldAreas::askAnew() {
    Socket->AskNewest(CMD.WorldWar_load, {{"x", map_->middle().x}, {"y", map_->middle().y}}, {});
}

void WorldAreas::onLoadInfo(const Message& msg) {
    auto& world = Data->of<WorldWarData>();
    world.initInfo(msg.data(), WorldWarData::More);
    world.keepAreas(areasAround(map_->middle()));
    map_->redraw();
}

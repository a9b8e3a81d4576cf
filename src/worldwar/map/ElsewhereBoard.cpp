#include "worldwar/map/ElsewhereBoard.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "worldwar/map/land/WorldWarMap.h"

void ElsewhereBoard::look(const WorldWarMap& map) {
    auto& war = Data->of<WorldWarData>();
    int many = 0;
    int64_t newest = 0;
    for (auto& [tile, since] : war.won.all()) {
        if (map.sees(tile)) continue;
        ++many;
        if (since < newest) continue;
        newest = since;
        tile_ = tile;
    }
    setActive(many);
    numTxt->setActive(many > 1);
    numTxt->set(std::to_string(many));
    if (many) return show(map, "ElsewhereBoard.won", WonMark::gainOf(map.searchMap(tile_)));
    for (auto& [tile, siege] : war.sieges)
        if (war.siegeAt(tile) && !map.sees(tile) && map.marches->storms(tile)) {
            tile_ = tile;
            setActive(true);
            return show(map, "ElsewhereBoard.siege", tr("ElsewhereBoard.left", siege.step, siege.total));
        }
}

void ElsewhereBoard::show(const WorldWarMap& map, const char* word, const std::string& gain) {
    const auto* city = WorldWarData::cityAt(tile_);
    const int terrain = map.searchMap(tile_);
    const auto* field = Cache->WowPersonalBuildingInfoList[terrain];
    const bool won = Data->of<WorldWarData>().won.contains(tile_);
    process().layouts().arrange(*this, "city", city); // keeps the towers below the upper bars
    placeSp->set(city ? won ? "bigCity2" : "bigCity0" : "tile_" + terrainName(terrain));
    flagSp->set(won ? "worldWon" : "attack a city");
    wordTxt->set(tr(won && city ? "CityWon.wordTxt" : word, city ? city->name : field ? field->name : ""));
    gainTxt->set(won && city ? "" : gain);
}

#include "worldwar/economy/WorldWarEconomyData.h"

void WorldWarEconomyData::initScienceList(Json answer) {
    scienceList.emplace();
    for (Json one : answer["list"])
        (*scienceList)[one["id"].number()] = json2info<ScienceInfo>(one);
}

#include "worldwar/economy/WorldWarEconomyData.h"

void WorldWarEconomyData::initUpResInfo(Json answer) { upres = json2info<UpResInfo>(answer); }
void WorldWarEconomyData::initScienceList(Json answer) {
    scienceList.emplace();
    for (Json one : answer["list"])
        (*scienceList)[one["id"].number()] = json2info<ScienceInfo>(one);
}

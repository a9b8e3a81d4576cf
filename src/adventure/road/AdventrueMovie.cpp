#include "adventure/road/AdventrueMovie.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"

bool AdventrueMovie::checkEnterMap(int site) {
    asked_ = site;
    auto* row = Cache->mainList[site];
    return !row || Data->role->cpi >= row->cpi_limit;
}

void AdventrueMovie::sendEnter() {
    if (int site = std::exchange(asked_, 0)) Socket->Send(CMD.RoleExplore_start, {{"id", site}});
}

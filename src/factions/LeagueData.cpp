#include "factions/LeagueData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"

LeagueData::LeagueData() = default;
LeagueData::~LeagueData() = default;

void LeagueData::initPosition(Json data) {
    posList = json2info<std::vector<Position>>(data["list"]);
    fei1.reset();
    fei2.reset();
    for (auto& one : posList) {
        if (one.pos != Position::Consort) continue;
        auto& seat = one.order ? fei2 : fei1;
        auto& other = one.order ? fei1 : fei2;
        if (!seat)
            seat = one;
        else if (!other) // two consorts with the same order fill both seats
            other = one;
    }
}

void LeagueData::initGodness(Json data) {
    godnessList.clear();
    for (auto& [name, one] : data["list"].members()) {
        auto godness = json2info<Godness>(one);
        if (godness.id >= 1 && godness.id <= godnesses)
            godnessList[godness.id] = std::move(godness);
        else
            CacheData::report("League.getGoddess", "there is no goddess " + std::to_string(godness.id));
    }
    for (int id = 1; id <= godnesses; ++id)
        godnessList.try_emplace(id, Godness{.id = id});
}

bool LeagueData::isKing() const { return !owner->empty() && owner.get() == Data->role->uid.get(); }

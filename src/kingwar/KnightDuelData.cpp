#include "kingwar/KnightDuelData.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include <algorithm>

static void oddRace(const std::string& what) { Process::current().log.error("tournament: " + what); }

std::vector<KnightDuelData::RaceInfo> KnightDuelData::matches(const Property<std::vector<JsonValue>>& race,
    size_t most) {
    auto all = listOf<RaceInfo>(race.get());
    if (all.size() > most) {
        oddRace(std::string(race.name()) + " has " + std::to_string(all.size()) + " matches");
        all.resize(most);
    }
    return all;
}

void KnightDuelData::initInfo(Picked picked) {
    race1List = matches(race1, 8);
    race2List = matches(race2, 4);
    race3List = matches(race3, 2);
    race4List = matches(race4, 1);
    memberList.clear();
    for (auto& member : listOf<MemberInfo>(list.get())) {
        if (member.weapon_type < 1 || member.weapon_type > types) {
            oddRace(member.uid + " fights with the unknown weapon " + std::to_string(member.weapon_type));
            continue;
        }
        if (member.pos < 1 || member.pos > fighters) oddRace(member.uid + " has place " + std::to_string(member.pos));
        memberList.push_back(std::move(member));
    }
    if (picked == Kept && !typeList.empty()) return;
    typeList.clear();
    for (int type = 1; type <= types; ++type)
        typeList[type];
    for (auto& member : memberList)
        typeList[member.weapon_type].push_back(member);
}

void KnightDuelData::addList(int type, const MemberInfo& member) { typeList[type].push_back(member); }

void KnightDuelData::removeList(int type, const std::string& uid) {
    std::erase_if(typeList[type], [&](auto& member) { return member.uid == uid; });
}

int KnightDuelData::getTotalCount() const {
    int all = 0;
    for (auto& [type, members] : typeList)
        all += int(members.size());
    return all;
}

int KnightDuelData::getTypeCount(int type) const {
    auto found = typeList.find(type);
    return found == typeList.end() ? 0 : int(found->second.size());
}

bool KnightDuelData::getIsCheck(int type, const std::string& uid) const {
    auto found = typeList.find(type);
    return found != typeList.end() && std::ranges::find(found->second, uid, &MemberInfo::uid) != found->second.end();
}

std::string KnightDuelData::getTotalName() const {
    std::string all;
    for (auto& [type, members] : typeList)
        for (auto& member : members)
            all += member.uid + ",";
    return all;
}

void KnightDuelData::initRaceList(Json data) { racerList = json2info<std::vector<RacerInfo>>(data["list"]); }
void KnightDuelData::initAwardList(Json rows) { awardList = json2info<std::vector<AwardInfo>>(rows); }

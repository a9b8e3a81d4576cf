#include "kingwar/KnightDuelData.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include <algorithm>

static void oddRace(const std::string& what) { Process::current().log.error("tournament: " + what); }

void KnightDuelData::initInfo(Picked picked) {
    for (size_t most = 8; auto* race : {&race1, &race2, &race3, &race4}) {
        if (race->get().size() > most) {
            oddRace(std::string(race->name()) + " has " + std::to_string(race->get().size()) + " matches");
            race->edit().resize(most);
        }
        most /= 2;
    }
    std::erase_if(list.edit(), [](auto& member) {
        const bool armed = member.weapon_type >= 1 && member.weapon_type <= types;
        if (!armed)
            oddRace(member.uid + " fights with the unknown weapon " + std::to_string(member.weapon_type));
        else if (member.pos < 1 || member.pos > fighters)
            oddRace(member.uid + " has place " + std::to_string(member.pos));
        return !armed;
    });
    if (picked == Kept && !typeList.empty()) return;
    typeList.clear();
    for (int type = 1; type <= types; ++type)
        typeList[type];
    for (auto& member : list.get())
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

#include "knights/KnightData.h"
#include "core/models/DataManager.h"
#include "pieces/Faction.h"

KnightData::KnightData() = default;
KnightData::~KnightData() = default;

KnightData::Card KnightData::card() const {
    return {name, short_name, level, exp, next_exp, num, max, owner, owner_name, group, check, notice};
}

void KnightData::initKnitData() {
    landsDic.clear();
    for (auto& [land, state] : Json(lands.get()).members())
        if (int id = toNumber(land)) landsDic.emplace_back(id, Json(state).number());
}

int KnightData::rankOf(const MemberInfo& member, const std::vector<MemberInfo>& all) {
    auto gaveMore = [&](auto& other) { return other.total > member.total; };
    return member.total > 0 ? 1 + int(std::ranges::count_if(all, gaveMore)) : 0;
}

std::string KnightData::getLeagueColor(int leagueId) { return Faction::color(leagueId); }

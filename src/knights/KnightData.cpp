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

void KnightData::initRankInfo(Json data) {
    like.update(data["like"].number());
    rank.update(data["rank"].number());
    rankList = json2info<std::vector<RankInfo>>(data["list"]);
}

void KnightData::initViewInfo(Json data) {
    view = json2info<ViewInfo>(data);
    view.viewList = json2info<std::vector<MemberInfo>>(data["members"]);
}

void KnightData::initMarryInfo(Json data) {
    marryData = json2info<MarryData>(data);
    marryData.mList = json2info<std::vector<MarryInfo>>(data["list"]);
}

int KnightData::rankOf(const MemberInfo& member, const std::vector<MemberInfo>& all) {
    auto gaveMore = [&](auto& other) { return other.total > member.total; };
    return member.total > 0 ? 1 + int(std::ranges::count_if(all, gaveMore)) : 0;
}

std::string KnightData::getLeagueColor(int leagueId) { return Faction::color(leagueId); }

void KnightData::initKnightInfo() { knightList = listOf<KnightInfo>(list.get()); }
void KnightData::initInviteInfo(Json list) { inviteList = json2info<std::vector<InviteInfo>>(list); }
void KnightData::initMemberInfo(Json list) { memberList = json2info<std::vector<MemberInfo>>(list); }
void KnightData::initAddInfo(Json list) { addList = json2info<std::vector<MemberInfo>>(list); }
void KnightData::initShopInfo(Json shop) { shopList = json2info<std::vector<ShopInfo>>(shop); }

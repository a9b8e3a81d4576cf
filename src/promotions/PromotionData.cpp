#include "promotions/PromotionData.h"

PromotionData::PromotionData() = default;
PromotionData::~PromotionData() = default;

void PromotionData::initActGoblin(Json data) {
    actgoblin = {data["num"].number(), data["buy"].number(), {}};
    for (auto& [id, there] : data["list"].members())
        actgoblin.list.push_back({toNumber(id), Json(there).text() == "1"});
}

PromotionData::CardCollectCardInfo::Piece PromotionData::CardCollectCardInfo::piece(int which) const {
    if (which == 0) return daily == 1 ? Taken : Today;
    if (list.contains(std::to_string(which))) return Taken;
    return which < day ? Missed : which == day ? Today : Later;
}

int PromotionData::CardCollectCardInfo::taken() const {
    int pieces = 0;
    for (int which = 1; which <= 7; ++which)
        pieces += piece(which) == Taken;
    return pieces;
}

void PromotionData::initActGoldHero(Json data) {
    actGoldHero = {data["end_time"].number(), json2info<std::vector<ActGoldHeroInfo>>(data["list"])};
}
void PromotionData::initActHeroLimit(Json data) { actHeroLimit = json2info<ActHeroLimit>(data); }
void PromotionData::initActForever(Json data) { actForever = json2info<ActForever>(data); }
void PromotionData::initActRedData(Json data) { actRedInfo = json2info<ActRedData>(data); }
void PromotionData::initActSpecialInfo(Json data) { actSpecialInfo = json2info<ActSpecialInfo>(data); }
void PromotionData::initVoteInfo(Json data) { vote = json2info<VoteData>(data); }
void PromotionData::initInviteInfo(Json data) { inviteInfo = json2info<InviteInfo>(data); }
void PromotionData::initVersionInfo(Json data) { versionInfo = json2info<std::vector<int>>(data["list"]); }
void PromotionData::initShareData(Json data) { shareList = json2info<std::vector<ShareInfo>>(data["list"]); }
void PromotionData::initCardCollect(Json data) { cardCollect = json2info<CardCollect>(data); }

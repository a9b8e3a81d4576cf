#include "arena/ArenaData.h"
#include "core/models/DataManager.h"

void ArenaData::init(int fresh) {
    membersList = listOf<PlayerInfo>(list.get());
    if (!fresh) rewardInfo = reward->is_object() ? json2info<ArenaReward>(reward.get()) : ArenaReward();
}

void ArenaData::rewarded() {
    rewardInfo.done = 1;
    if (reward->is_object()) reward.edit().as_object()["done"] = 1;
}

void ArenaData::initRank(Json all) { rankList = json2info<std::vector<RankList>>(all); }
void ArenaData::initLogs(Json all) { logList = json2info<std::vector<ReplayList>>(all); }
void ArenaData::initContributeList(Json all) { contributeList = json2info<std::vector<ContributeList>>(all); }
void ArenaData::initShopList(Json all) { shopList = json2info<std::vector<ShopList>>(all); }

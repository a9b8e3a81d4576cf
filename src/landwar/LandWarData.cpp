#include "landwar/LandWarData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "knights/KnightData.h"
#include "landwar/LandWarTables.h"

LandWarData::LandWarData() = default;
LandWarData::~LandWarData() = default;

void LandWarData::init() {
    heldList = listOf<Held>(held.get());
    topList = listOf<TopPlayer>(top.get());
    relationList = listOf<relationInfo>(relation.get());
    addCount = int(std::ranges::count(relationList, 1, &relationInfo::alive));
    addPer = Cache->number("union_war_relation_bonus") * addCount;
}

void LandWarData::enter(Json data) {
    initData(data);
    endTime = int(Data->role->now()) + remain;
    initOccupyList(data["list"]);
}

bool LandWarData::isOwn(const std::string& order) const { // the player's order is known from its window or from a land
    return !order.empty() && (order == Data->of<KnightData>().name.get() || order == landInfo.my);
}

bool LandWarData::isAlly(const std::string& order) const {
    return std::ranges::any_of(relationList, [&](auto& one) { return one.name == order && one.pos > rivals; });
}

std::string LandWarData::inkOf(const std::string& order) const {
    if (isOwn(order)) return "[ffe27c][b]";
    if (isAlly(order)) return "[00ff00]";
    return std::ranges::count(relationList, order, &relationInfo::name) ? "[ff5a4a]" : "";
}

std::string LandWarData::badgeOf(const std::string& order) const {
    auto& own = Data->of<KnightData>();
    if (!order.empty() && order == own.name.get()) return own.short_name;
    auto holder = std::ranges::find(heldList, order, &Held::uname);
    return holder == heldList.end() || holder->uname_short.empty() ? order : holder->uname_short;
}

void LandWarData::initLandList(Json list) {
    landInfoList.clear();
    for (Json one : list) {
        auto& land = landInfoList.emplace_back(json2info<LandListInfo>(one));
        land.landTopList = json2info<std::vector<LandTopInfo>>(one["top"]);
    }
}

void LandWarData::initLandInfo(Json data) {
    landInfo = json2info<LandInfo>(data);
    landInfo.gemsList = json2info<std::vector<Gem>>(data["gems"]);
    landInfo.cardLogList = json2info<std::vector<CardLog>>(data["card_logs"]);
    landInfo.land = Cache->of<LandWarTables>().UnionWarLandList[landInfo.id];
    initCard(landInfo.card_id);
}

void LandWarData::initCard(int id) {
    landInfo.card_id = id;
    landInfo.card = Cache->of<LandWarTables>().UnionWarCardList[id];
}

LandWarData::Gem* LandWarData::mineAt(int pos) {
    auto found = std::ranges::find(landInfo.gemsList, pos, &Gem::pos);
    return found == landInfo.gemsList.end() ? nullptr : &*found;
}

void LandWarData::updateLandInfo(Json data) {
    for (Json one : data["gems"]) {
        auto* mine = mineAt(one["pos"].number());
        if (!mine) continue;
        mine->score = one["score"].number();
        mine->gem = one["gem"].number();
    }
}

LandWarData::Gem LandWarData::initOccupy(Json data) {
    Gem made = json2info<Gem>(data);
    if (auto* mine = mineAt(made.pos)) *mine = made;
    return made;
}

void LandWarData::initCardInfo(Json data) {
    cardInfo = json2info<CardInfo>(data);
    cardInfo.targetList = json2info<std::vector<CardTarget>>(data["target"]);
    for (auto& [name, count] : data["cards"].members()) {
        const int id = toNumber(name);
        cardInfo.cardList[id] = {id, Json(count).number(), Cache->of<LandWarTables>().UnionWarCardList[id]};
    }
}

void LandWarData::initUnionInfo(Json data) {
    unionInfo = json2info<UnionInfo>(data);
    unionInfo.unionList = json2info<std::vector<UnionList>>(data["list"]);
}

void LandWarData::initOccupyList(Json list) { occupyList = json2info<std::vector<OccupyInfo>>(list); }
void LandWarData::initPersonRankList(Json list) { personRankList = json2info<std::vector<PersonRankInfo>>(list); }
void LandWarData::initKnightRankList(Json list) { knightRankList = json2info<std::vector<KnightRankInfo>>(list); }
void LandWarData::initLandReport(Json data) {
    reportInfo.reportList = json2info<std::vector<LandReport>>(data["reports"]);
}

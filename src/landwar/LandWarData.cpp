#include "landwar/LandWarData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "knights/KnightData.h"
#include "landwar/LandWarTables.h"

LandWarData::LandWarData() = default;
LandWarData::~LandWarData() = default;

void LandWarData::enter(Json data) {
    initData(data);
    endTime = int(Data->role->now()) + remain;
    occupyList = json2info<std::vector<OccupyInfo>>(data["list"]);
}

bool LandWarData::isOwn(const std::string& order) const { // the player's order is known from its window or from a land
    return !order.empty() && (order == Data->of<KnightData>().name.get() || order == landInfo.my);
}

bool LandWarData::isAlly(const std::string& order) const {
    return std::ranges::any_of(relation.get(), [&](auto& one) { return one.name == order && one.pos > rivals; });
}

std::string LandWarData::inkOf(const std::string& order) const {
    if (isOwn(order)) return "[ffe27c][b]";
    if (isAlly(order)) return "[00ff00]";
    return std::ranges::count(relation.get(), order, &relationInfo::name) ? "[ff5a4a]" : "";
}

std::string LandWarData::badgeOf(const std::string& order) const {
    auto& own = Data->of<KnightData>();
    if (!order.empty() && order == own.name.get()) return own.short_name;
    auto holder = std::ranges::find(held.get(), order, &Held::uname);
    return holder == held->end() || holder->uname_short.empty() ? order : holder->uname_short;
}

void LandWarData::initLandInfo(Json data) {
    landInfo = json2info<LandInfo>(data);
    landInfo.land = Cache->of<LandWarTables>().UnionWarLandList[landInfo.id];
    initCard(landInfo.card_id);
}

void LandWarData::initCard(int id) {
    landInfo.card_id = id;
    landInfo.card = Cache->of<LandWarTables>().UnionWarCardList[id];
}

LandWarData::Gem* LandWarData::mineAt(int pos) {
    auto found = std::ranges::find(landInfo.gems, pos, &Gem::pos);
    return found == landInfo.gems.end() ? nullptr : &*found;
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

#include "worldwar/society/WorldWarSocietyData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/news/Names.h"
#include <algorithm>

WorldWarSocietyData::WorldWarSocietyData() = default;
WorldWarSocietyData::~WorldWarSocietyData() = default;

using Society = WorldWarSocietyData;
enum { Open, Ready, Taken }; // states of a reward

const wow_mission_info* Society::TargetInfo::_info() const { return Cache->WowMissonList[id]; }

void Society::countWaiting(int type, const std::vector<TargetInfo>& targets) {
    auto count = [&](int state) { return int(std::ranges::count(targets, state, &TargetInfo::state)); };
    waiting.erase(type);
    if (count(Open) || count(Ready)) waiting[type] = count(Ready);
}

// --- login rewards ---

void Society::initLoginInfo(Json login) {
    _loginInfo = json2info<LoginInfo>(login);
    auto& all = _loginInfo->reward;
    auto taken = std::stable_partition(all.begin(), all.end(), [](auto& one) { return one.state != Taken; });
    std::reverse(taken, all.end()); // the last one taken comes first
}

void Society::updateLoginRewardInfoList(Json answer) {
    if (!_loginInfo) return;
    const auto news = json2info<LoginRewardInfo>(answer);
    auto& all = _loginInfo->reward;
    if (auto one = std::ranges::find(all, news.id, &LoginRewardInfo::id); one != all.end()) {
        all.erase(one);
        all.push_back(news);
    }
}

std::string Society::faceOf(const std::string& name) const {
    constexpr const char* stock[] = {"yaselan", "keke", "lilisi", "xingyongluna", "bulomu", "anyu_ye", "tobi", "zefei",
        "maerta", "baerda", "rock_lu", "luodelike", "saixili", "leiou"};
    if (name == Services::Data->role->role_name.get()) return Services::Data->role->mod;
    const auto known = faces_.find(name);
    return known == faces_.end() ? one(stock, lotOf(name, 333)) : known->second;
}

// --- the player's alliance ---

std::string Society::ownAlliance() const {
    return allianceInfo && allianceInfo->id == Data->of<WorldWarData>().alliance_id.get() ? allianceInfo->name : "";
}

void Society::learnAlliance(const Handler<>& then) const {
    if (Data->of<WorldWarData>().alliance_id->empty() || !ownAlliance().empty()) return;
    auto told = [then](const Message& msg) {
        Data->of<WorldWarSocietyData>().allianceInfo = msg.as<AllianceInfo>();
        then();
    };
    Socket->AskNewest(CMD.WorldWar_alliance, {}, {then.owner(), told});
}

// --- waiting rewards ---

void Society::initTipList(Json answer) {
    waiting.clear();
    for (auto& [type, count] : answer["list"].members())
        waiting[toNumber(type)] = Json(count).number();
}

int Society::rewardsAt(int type) const {
    if (type == loginTip)
        return _loginInfo ? int(std::ranges::count(_loginInfo->reward, int(Ready), &LoginRewardInfo::state)) : 0;
    const auto known = waiting.find(type);
    return known == waiting.end() ? 0 : known->second;
}

int Society::rewards() const {
    int all = rewardsAt(loginTip);
    for (auto& [type, count] : waiting)
        all += count;
    return all;
}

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

template <class T> static std::vector<T> bestOf(Json answer) {
    constexpr size_t shown = 10;
    auto all = BaseData::listOf<T>(answer["rank"]);
    if (all.size() > shown) all.resize(shown);
    for (size_t i = 0; i < all.size(); ++i)
        all[i].rank = int(i) + 1;
    return all;
}

const wow_mission_info* Society::TargetInfo::_info() const { return Cache->WowMissonList[id]; }

void Society::initTargetInfoList(Json answer) {
    targetInfoList = listOf<TargetInfo>(answer["list"]);
    auto count = [this](int state) { return int(std::ranges::count(targetInfoList, state, &TargetInfo::state)); };
    const int type = answer["type"].number();
    waiting.erase(type);
    if (count(Open) || count(Ready)) waiting[type] = count(Ready);
}

void Society::initMainNewsInfo(Json answer) {
    mainNews = json2info<MainNewsInfo>(answer);
    for (Json key : answer["list"])
        mainNews->newsList.push_back(key.number());
}

void Society::initNewsInfo(Json answer) {
    news = json2info<NewsInfo>(answer);
    const Json more = answer["type" + std::to_string(news->type)];
    switch (news->type) {
    case 2:
    case 3: news->news23 = json2info<News23>(more); break;
    case 4:
        news->num = more["num"].number();
        news->news4List = listOf<News4List>(more["list"]);
        break;
    case 5:
    case 6: news->news56List = listOf<News56List>(more); break;
    default: break;
    }
}

// --- login rewards ---

void Society::initLoginInfo(Json login) {
    _loginInfo = json2info<LoginInfo>(login);
    loginRewardInfoList = listOf<LoginRewardInfo>(login["reward"]);
    auto& all = loginRewardInfoList;
    auto taken = std::stable_partition(all.begin(), all.end(), [](auto& one) { return one.state != Taken; });
    std::reverse(taken, all.end()); // the last one taken comes first
}

void Society::updateLoginRewardInfoList(Json answer) {
    const auto news = json2info<LoginRewardInfo>(answer);
    auto& all = loginRewardInfoList;
    if (auto one = std::ranges::find(all, news.id, &LoginRewardInfo::id); one != all.end()) {
        all.erase(one);
        all.push_back(news);
    }
}

void Society::remember(const auto& people) {
    for (auto& one : people)
        faces_[one.role_name] = one.mod;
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
        Data->of<WorldWarSocietyData>().initAllianceInfo(msg.data());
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
    if (type == loginTip) return int(std::ranges::count(loginRewardInfoList, int(Ready), &LoginRewardInfo::state));
    const auto known = waiting.find(type);
    return known == waiting.end() ? 0 : known->second;
}

int Society::rewards() const {
    int all = rewardsAt(loginTip);
    for (auto& [type, count] : waiting)
        all += count;
    return all;
}

void Society::initAllianceInfo(Json answer) { allianceInfo = json2info<AllianceInfo>(answer); }
void Society::initAllianceList(Json answer) { allianceList = listOf<AllianceCheckInfo>(answer["list"]); }
void Society::initAllianceApplyList(Json answer) { allianceApplyList = listOf<AllianceApplyInfo>(answer["list"]); }
void Society::initAllianceMemberList(Json answer) {
    allianceMemberList = listOf<AllianceMemberInfo>(answer["list"]);
    remember(allianceMemberList);
}
void Society::initAllianceCityList(Json answer) { allianceCityList = listOf<AllianceCityInfo>(answer["list"]); }
void Society::initMailGetmsgList(Json answer) { mailgetmsgList = listOf<MailGetmsgInfo>(answer["list"]); }
void Society::initMailGetMsgReplyList(Json answer) {
    mailgetmsgreplyList = listOf<MailGetMsgReplyInfo>(answer["list"]);
}
void Society::initGetContactList(Json answer) { getContactList = listOf<GetContactInfo>(answer["list"]); }
void Society::initPlayerRankList(Json answer) {
    playerRankList = listOf<PlayerRankInfo>(answer["list"]);
    remember(playerRankList);
}
void Society::initAllianceRankList(Json answer) { allianceRankList = listOf<AllianceRankInfo>(answer["list"]); }
void Society::initCityRnakList(Json answer) { cityRankList = bestOf<CityRankInfo>(answer); }
void Society::initFInfoActionList(Json answer) { fInfoactionList = bestOf<FInfoActionInfo>(answer); }

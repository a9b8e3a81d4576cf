#include "worldwar/society/news/WowSeasonPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/news/WorldNewsTables.h"

namespace {
WorldWarSocietyData& society() { return *Services::Data->worldWarSociety; }

struct Stand {
    const char* model;
    unsigned cloth;
    Vec2 feet;
    float high;
    const char* does;
    BaseAvatar::Direct looks;
};
constexpr float scale = .95f; // of the glass, below the bar
constexpr Vec2 middle{0, 46}; // where it stands
// Who stands for an alliance, by its place: the server names alliances only.
constexpr Stand stands[] = {{"shengqijialeisi", Side::Red, {0, -60}, 210, "cheer", BaseAvatar::Left},
    {"xingyongluna", 0x8a50c0, {-146, -122}, 172, "walk", BaseAvatar::Right},
    {"rock_lu", 0xd9822b, {146, -130}, 172, "walk", BaseAvatar::Left},
    {"keke", 0x2c9a9a, {-60, -262}, 180, "walk", BaseAvatar::Right},
    {"maerta", 0x2c9a7c, {176, -270}, 150, "stand", BaseAvatar::Left}};

std::string told(int id) { // of the season
    auto* row = Services::Cache->of<WorldNewsTables>().wowseasondescList[id];
    return row ? row->desc : "";
}
} // namespace

// --- what cities bring ---

void WowCityPoints::onCreate() {
    const auto pairs = StringUtil::Split(Cache->setting("wow_siege_rank_point"), ';');
    for (size_t i = 0; i < count; ++i) {
        const size_t level = i + lowest;
        const auto fields =
            level <= pairs.size() ? StringUtil::Split(pairs[level - 1], ':') : std::vector<std::string>();
        city[i].set("seasonCity" + std::to_string(level));
        LvTxt[i].set(tr("WowCityRankPanel.LvTxt", level));
        LvGradeTxt[i].set(fields.size() > 1 ? "+" + fields[1] : "");
    }
}

// --- the season ---

void WowSeasonPanel::onCreate() {
    detBtn->onClick = {this, [this] {
                           bg2->setActive(true);
                           scroll->toStart();
                       }};
    returnBtn->onClick = {this, [this] { bg2->setActive(false); }};
    for (int i = 0; i < places; ++i)
        rank[size_t(i)].itself->onClick = {this, [this, i] { tell(i + 1); }};
}

void WowSeasonPanel::onEnable() {
    bg2->setActive(false);
    titleTxt->set(told(wow_season_desc::Title));
    awardTimeTxt->set(told(wow_season_desc::RewardTime));
    MsgTxt->set(told(wow_season_desc::Rules));
    tipTxt->set(told(wow_season_desc::Tip));
    balanceTimeTxt->set(told(wow_season_desc::NoTime));
}

void WowSeasonPanel::OnMsg(const Message& msg) {
    society().initFInfoActionList(msg.data());
    score_ = msg.data()["score"].big();
    showTimes(msg.data()["end_time"].big(), msg.data()["reward_end_time"].big());
    InitValue();
}

void WowSeasonPanel::showTimes(int64_t end, int64_t rewardEnd) {
    if (end < 1) {
        process().log.warning("a season without an end");
        balanceTimeTxt->set(told(wow_season_desc::NoTime));
        cdTxt->stop();
        return cdTxt->set("");
    }
    auto date = [](int64_t time) { return StringUtil::dateText(StringUtil::ConvertIntDateTime(double(time))); };
    balanceTimeTxt->set(fill(told(wow_season_desc::Times), {date(end), date(rewardEnd)}));
    cdTxt->show(end);
    constexpr int64_t day = 86400, step = 6; // what is left of the sand
    glass->set("seasonGlass" + std::to_string(std::clamp<int64_t>(4 - (end - Data->role->now()) / day / step, 0, 4)));
}

int WowSeasonPanel::ownPlace() const {
    if (Data->worldWar->alliance_id->empty()) return 0;
    auto& all = society().fInfoactionList;
    auto& own = society().allianceInfo;
    for (auto& one : all)
        if (own && !own->name.empty() && one.name == own->name) return one.rank;
    for (auto& one : all)
        if (one.score == score_) return one.rank;
    return 0;
}

void WowSeasonPanel::InitValue() {
    auto& all = society().fInfoactionList;
    const int mine = ownPlace();
    auto stand = [](BaseAvatar& who, Vec2 feet, float high, const Stand& as) {
        who.standAt(feet * scale + middle, high * scale);
        who.changeDirect = as.looks;
        who.model->play(as.does);
        who.setActive(true);
    };
    for (size_t i = 0; i < places; ++i) {
        const bool there = i < all.size(), own = int(i) + 1 == mine;
        hero[i].setActive(there);
        rank[i].setActive(there);
        if (!there) continue;
        const Stand& as = stands[i];
        hero[i].show(own ? dressed(Data->role->mod, Side::Blue) : dressed(as.model, as.cloth));
        stand(hero[i], as.feet, as.high, as);
        const std::string name = plain(all[i].name) + " " + std::to_string(all[i].score);
        rank[i].unionName->set(own ? "[FFE27A]" + name + "[-]" : name);
        rank[i].rankLabel->show(int(i) + 1);
        rank[i].node().moveTo((as.feet + Vec2{-6, -16}) * scale + middle);
    }
    const bool outside = !Data->worldWar->alliance_id->empty() && (mine == 0 || mine > places);
    own->setActive(outside);
    mygrade->setActive(outside);
    if (outside) { // at the foot, before the glass
        constexpr Vec2 foot{-236, -372};
        own->show(dressed(Data->role->mod, Side::Blue));
        stand(*own, foot, 150, {"", 0, foot, 150, "walk", BaseAvatar::Right});
        mygrade->set(tr("WowSeasonPanel.mygrade", score_));
    }
    tellNext();
}

void WowSeasonPanel::tellNext() {
    auto& all = society().fInfoactionList;
    const int mine = ownPlace(), next = mine ? std::min(mine - 1, places) : std::min(places, int(all.size()));
    if (all.empty()) {
        showItems(gift, "");
        return nextTxt->set(tr("WowSeasonPanel.none"));
    }
    if (next < 1) {
        tell(1);
        return nextTxt->set(tr("WowSeasonPanel.first"));
    }
    tell(next);
    const int64_t need = all[size_t(next) - 1].score - score_ + 1;
    nextTxt->set(
        Data->worldWar->alliance_id->empty() ? tr("WowSeasonPanel.alone") : tr("WowSeasonPanel.nextTxt", need, next));
}

void WowSeasonPanel::tell(int place) {
    auto* row = Cache->of<WorldNewsTables>().wowseasonrankrewardList[place];
    showItems(gift, row ? row->reward : "");
    nextTxt->set(tr("WowSeasonPanel.placeTxt", place));
}

// --- the sieges ---

void WowCityRankPanel::OnMsg(const Message& msg) {
    society().initCityRnakList(msg.data());
    balanceTimeTxt->set(tr("WowCityRankPanel.balanceTimeTxt", msg.data()["end_time"].text()));
    closeTimeTxt->set(tr("WowCityRankPanel.closeTimeTxt", msg.data()["close_time"].text()));
    InitValue();
}

void WowCityRankPanel::InitValue() {
    constexpr float small = .5f; // the same glass
    constexpr Vec2 at{0, 232};
    auto& all = society().cityRankList;
    for (size_t i = 0; i < hero.size(); ++i) {
        hero[i].setActive(i < all.size());
        if (i >= all.size()) continue;
        const Stand& as = stands[i];
        hero[i].show(dressed(as.model, as.cloth));
        hero[i].standAt(as.feet * small + at, as.high * small);
        hero[i].changeDirect = as.looks;
        hero[i].model->play(i ? "stand" : "cheer");
    }
    const std::string& own = Data->worldWar->alliance_id;
    auto ours = std::ranges::find(all, own, &WorldWarSocietyData::CityRankInfo::id);
    placeTxt->set(own.empty() || ours == all.end() ? "" : tr("WowCityRankPanel.placeTxt", ours->rank));
    noneTxt->setActive(all.empty());
    for (size_t i = 0; i < places; ++i) {
        rank[i].setActive(i < all.size());
        if (i >= all.size()) continue;
        const int place = all[i].rank;
        auto* row = Cache->of<WorldNewsTables>().WowSiegeRankReward[place];
        auto reward = ResInfo::str2info(row ? row->res : "");
        rank[i].rankLabel->show(place);
        const bool mine = !own.empty() && all[i].id == own;
        rank[i].unionName->set(mine ? "[FFE27A]" + plain(all[i].name) + "[-]" : plain(all[i].name));
        rank[i].grade->set(tr("WowCityRankPanel.grade", all[i].score));
        rank[i].rewardImg->set("siegeGift" + std::to_string(place <= 3 ? place : place <= 5 ? 4 : 5));
        rank[i].rewardNum->set(reward ? "x" + std::to_string(reward->num) : "");
    }
}

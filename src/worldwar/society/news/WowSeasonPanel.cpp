#include "worldwar/society/news/WowSeasonPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/news/Names.h"
#include "worldwar/society/news/WorldNewsTables.h"

namespace {

constexpr float scale = .95f; // size of the glass, below the upper bar
constexpr Vec2 middle{0, 46}; // place of the glass

// Places on the heap, by rank.
constexpr BaseAvatar::Pose stands[] = {{{0, -60}, 210, "cheer"}, {{-146, -122}, 172, "walk"},
    {{146, -130}, 172, "walk"}, {{-60, -262}, 180, "walk"}, {{176, -270}, 150}};
constexpr BaseAvatar::Pose outside{{-244, -352}, 140, "walk"}; // below the ranking: before the glass

// The figure of an alliance. The server only tells the alliance's name.
std::string champion(const std::string& alliance, bool own) {
    constexpr const char* models[] = {"shengqijialeisi", "xingyongluna", "rock_lu", "keke", "maerta", "yaselan",
        "zefei", "lilisi", "leiou"};
    constexpr unsigned cloths[] = {Side::Red, 0x8a50c0, 0xd9822b, 0x2c9a7c, 0xb8862c};
    if (own) return dressed(Services::Data->role->mod, Side::Blue);
    const unsigned lot = lotOf(alliance, 71039);
    return dressed(one(models, lot), one(cloths, lot >> 8));
}

BaseAvatar::Pose inGlass(const BaseAvatar::Pose& as) { return {as.feet * scale + middle, as.high * scale, as.does}; }

std::string told(int id) { // text about the season
    auto* row = Services::Cache->of<WorldNewsTables>().wowseasondescList[id];
    return row ? row->desc : "";
}
} // namespace

void turnGlass(Sprite& glass, Sprite& shine) {
    constexpr float seconds = .5f;
    for (Sprite* part : {&glass, &shine})
        part->process().tween(part->node(), Motion::Turn, 180, 0, seconds).with(Ease::OutBack);
    SoundUtils::PlaySFX("glassTurns");
}

constexpr float turned = .35f; // from here on the glass stands nearly upright

static void appear(Node& words, float wait) { words.process().tween(words, Motion::Alpha, 0, 1, .2f, wait); }

// The figures get up one after the other.
static void arise(BaseAvatar& who, int place) {
    constexpr float each = .08f, seconds = .25f;
    who.process()
        .tween(who.node(), Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, seconds, turned + each * float(place))
        .with(Ease::OutBack);
}

// --- points of cities ---

void WowCityPoints::onCreate() {
    const auto points = pairsOf(Cache->setting("wow_siege_rank_point")); // for each level, the lowest first
    for (size_t i = 0; i < count; ++i) {
        const size_t level = i + lowest;
        city[i].set("seasonCity" + std::to_string(level));
        LvTxt[i].set(tr("WowCityRankPanel.LvTxt", level));
        LvGradeTxt[i].set(level <= points.size() ? "+" + points[level - 1].second : "");
    }
}

// --- the season ---

void WowSeasonPanel::onCreate() {
    detBtn->onClick = {this, [this] { bg2->setActive(true); }};
    returnBtn->onClick = {this, [this] { bg2->setActive(false); }};
    for (int i = 0; i < places; ++i)
        rank[size_t(i)].itself->onClick = {this, [this, i] { tell(i + 1); }};
}

void WowSeasonPanel::onEnable() {
    turnGlass(*glass, *shine);
    appear(cityTxt->node(), turned);
    appear(cdTxt->node(), turned);
    bg2->setActive(false);
    titleTxt->set(told(wow_season_desc::Title));
    awardTimeTxt->set(told(wow_season_desc::RewardTime));
    MsgTxt->set(told(wow_season_desc::Rules));
    tipTxt->set(told(wow_season_desc::Tip));
    balanceTimeTxt->set(told(wow_season_desc::NoTime));
    auto known = [this] {
        if (replies.told()) InitValue();
    };
    Data->of<WorldWarSocietyData>().learnAlliance({this, known}); // the ranking names it
}

template <class T> static std::vector<T> bestOf(const Message& msg) {
    constexpr size_t shown = 10;
    auto all = msg.as<std::vector<T>>("rank");
    if (all.size() > shown) all.resize(shown);
    for (size_t i = 0; i < all.size(); ++i)
        all[i].rank = int(i) + 1;
    return all;
}

void WowSeasonPanel::OnMsg(const Message& msg) {
    auto& season = Data->of<WorldWarSocietyData>().fInfoactionList;
    const auto before = std::exchange(season, bestOf<WorldWarSocietyData::FInfoActionInfo>(msg));
    score_ = msg.data()["score"].big();
    showTimes(msg.data()["end_time"].big(), msg.data()["reward_end_time"].big());
    InitValue();
    for (auto& one : before)
        overtake(one.name, one.rank);
}

// Animates the changes in the ranking since the last look.
void WowSeasonPanel::overtake(const std::string& alliance, int from) {
    auto& all = Data->of<WorldWarSocietyData>().fInfoactionList;
    auto now = std::ranges::find(all, alliance, &WorldWarSocietyData::FInfoActionInfo::name);
    if (now == all.end() || now->rank == from || std::max(now->rank, from) > places) return;
    constexpr float wait = 1, seconds = .6f;
    const size_t to = size_t(now->rank) - 1;
    const Vec2 way = (stands[from - 1].feet - stands[to].feet) * scale;
    for (Node* part : {&hero[to].node(), &rank[to].node()})
        process().tween(*part, Motion::Shift, way, Vec2{}, seconds, wait).with(Ease::InOut);
}

void WowSeasonPanel::showTimes(int64_t end, int64_t rewardEnd) {
    if (end < 1) {
        process().log.warning("a season without an end");
        balanceTimeTxt->set(told(wow_season_desc::NoTime));
        return cdTxt->set(tr("WowSeasonPanel.noTime"));
    }
    auto date = GameDay::full;
    balanceTimeTxt->set(fill(told(wow_season_desc::Times), {date(end), date(rewardEnd)}));
    cdTxt->show(end);
    constexpr int64_t step = 6 * GameDay::length; // seconds for each step of the remaining sand
    glass->set("seasonGlass" + std::to_string(std::clamp<int64_t>(4 - (end - Data->role->now()) / step, 0, 4)));
}

int WowSeasonPanel::ownPlace() const {
    auto& society = Data->of<WorldWarSocietyData>();
    const std::string own = society.ownAlliance();
    for (auto& one : society.fInfoactionList)
        if (!own.empty() && one.name == own) return one.rank;
    return 0;
}

void WowSeasonPanel::InitValue() {
    auto& all = Data->of<WorldWarSocietyData>().fInfoactionList;
    const int mine = ownPlace();
    for (size_t i = 0; i < places; ++i) {
        const bool there = i < all.size(), own = int(i) + 1 == mine;
        hero[i].setActive(there);
        rank[i].setActive(there);
        if (!there) continue;
        hero[i].pose(champion(all[i].name, own), inGlass(stands[i]));
        arise(hero[i], int(i));
        const std::string name = plain(all[i].name) + " " + std::to_string(all[i].score);
        rank[i].unionName->set(own ? "[FFE27A]" + name + "[-]" : name);
        rank[i].rankLabel->show(int(i) + 1);
        constexpr Vec2 sign{-6, 46}; // place of the plate at their feet; it can be tapped too
        rank[i].node().moveTo((stands[i].feet + sign) * scale + middle);
        appear(rank[i].node(), turned + .1f * float(i));
    }
    const bool behind = !Data->of<WorldWarData>().alliance_id->empty() && (mine == 0 || mine > places);
    own->pose(behind ? champion("", true) : "", inGlass(outside));
    mygrade->setActive(behind);
    mygrade->set(tr("WowSeasonPanel.mygrade", score_));
    tellNext();
}

void WowSeasonPanel::tellNext() {
    auto& all = Data->of<WorldWarSocietyData>().fInfoactionList;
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
    nextTxt->set(Data->of<WorldWarData>().alliance_id->empty() ? tr("WowSeasonPanel.alone")
                                                               : tr("WowSeasonPanel.nextTxt", need, next));
}

void WowSeasonPanel::tell(int place) {
    auto* row = Cache->of<WorldNewsTables>().wowseasonrankrewardList[place];
    showItems(gift, row ? row->reward : "");
    nextTxt->set(tr("WowSeasonPanel.placeTxt", place));
}

// --- the sieges ---

void WowCityRankPanel::OnMsg(const Message& msg) {
    balanceTimeTxt->set(tr("WowCityRankPanel.balanceTimeTxt", msg.data()["end_time"].text()));
    closeTimeTxt->set(tr("WowCityRankPanel.closeTimeTxt", msg.data()["close_time"].text()));
    show(bestOf<WorldWarSocietyData::CityRankInfo>(msg));
}

void WowCityRankPanel::show(const std::vector<WorldWarSocietyData::CityRankInfo>& all) {
    constexpr float small = .5f; // size of the glass
    constexpr Vec2 at{0, 232};
    const std::string& ours = Data->of<WorldWarData>().alliance_id;
    for (size_t i = 0; i < hero.size(); ++i) {
        hero[i].setActive(i < all.size());
        if (i >= all.size()) continue;
        hero[i].pose(champion(all[i].name, !ours.empty() && all[i].id == ours),
            {stands[i].feet * small + at, stands[i].high * small, i ? "stand" : "cheer"});
        arise(hero[i], int(i));
    }
    auto mine = std::ranges::find(all, ours, &WorldWarSocietyData::CityRankInfo::id);
    placeTxt->set(ours.empty() || mine == all.end() ? tr("WowCityRankPanel.placeTxt.none")
                                                    : tr("WowCityRankPanel.placeTxt", mine->rank));
    noneTxt->setActive(all.empty());
    for (size_t i = 0; i < places; ++i) {
        rank[i].setActive(i < all.size());
        if (i >= all.size()) continue;
        const int place = all[i].rank;
        auto* row = Cache->of<WorldNewsTables>().WowSiegeRankReward[place];
        auto reward = ResInfo::str2info(row ? row->res : "");
        rank[i].rankLabel->show(place);
        const bool own = !ours.empty() && all[i].id == ours;
        rank[i].unionName->set(own ? "[FFE27A]" + plain(all[i].name) + "[-]" : plain(all[i].name));
        rank[i].grade->set(tr("WowCityRankPanel.grade", all[i].score));
        rank[i].rewardImg->set("siegeGift" + std::to_string(place <= 3 ? place : place <= 5 ? 4 : 5));
        rank[i].rewardNum->set(reward ? "x" + std::to_string(reward->num) : "");
    }
}

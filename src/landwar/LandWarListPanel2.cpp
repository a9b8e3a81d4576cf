#include "landwar/LandWarListPanel2.h"
#include "core/models/DataManager.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"
#include "pieces/KnightBadge.h"

float LandFlag::below() const {
    constexpr float leastPole = 54;
    const float share = held / std::max({highest, held, .01f});
    return std::round((node().size.y - leastPole) * (1 - share * share)); // squared, as most are close to each other
}

void LandFlag::draw(Canvas& c) {
    constexpr int nobody = 8, ours = 10;
    const int color = shortName.empty() ? nobody : KnightBadge::colorOf(shortName) + (own ? ours : 0);
    const Vec2 whole = node().size;
    c.sprite("lookoutFlag" + std::to_string(color), {whole.x, whole.y - below()}, {}, {0, below() / 2});
}

Visual* LandFlag::copy() const {
    auto* made = new LandFlag;
    made->held = held;
    made->highest = highest;
    made->shortName = shortName;
    made->own = own;
    return made;
}

void LandWarListItem2::onCreate() {
    goToBtn->onClick = {this, [this] { main->landWar->enterLand(_info.id); }};
}

void LandWarListItem2::show(const LandWarData::LandListInfo& land, News news) {
    _info = land;
    LandView::show(land.id);
    hill->set("lookoutHill" + std::to_string(std::max(land.id, 0)));
    const bool here = news == Here;
    occupyTxt->setActive(here && land.held == 1);
    occupyTxt->set(tr("LandWarListItem2.occupyTxt", plain(land.owner_short), plain(land.owner)));
    goToBtn->setActive(here && land.held != 1);
    myTxt->set(
        !here ? "" : tr(land.rank ? "LandWarListItem2.myTxt" : "LandWarListItem2.myTxt.none", land.percent, land.rank));
    for (size_t i = 0; i < leaders; ++i) {
        progressList[i].node().setActive(here);
        percentList[i].node().setActive(here);
        showProgress(i < land.top.size() ? &land.top[i] : nullptr, i);
    }
}

void LandWarListItem2::showProgress(const LandWarData::LandTopInfo* order, size_t index) {
    auto& war = Data->of<LandWarData>();
    const int percent = order ? order->percent : 0;
    LandFlag& flag = progressList[index];
    flag.held = std::clamp(float(percent) / 100, 0.f, 1.f);
    flag.highest = progressList[0].held;
    flag.shortName = order ? order->short_name : "";
    flag.own = order && war.isOwn(order->name);
    percentList[index].set(std::to_string(percent) + "%");
    percentList[index].node().shift = {0, -flag.below()}; // it is written on the flag
    nameList[index].set(
        order ? war.inkOf(order->name) + tr("LandWarListItem2.nameList", plain(order->short_name), plain(order->name))
              : "");
}

void LandWarListPanel2::onCreate() {
    personBtn->onClick = {this, [this] {
                              setActive(false);
                              onRanking();
                          }};
    std::vector<LandWarData::LandListInfo> lands;
    for (int id = 1; id <= LandView::count(); ++id)
        lands.push_back({.id = id});
    grid->fill(lands, LandWarListItem2::Awaited);
}

void LandWarListPanel2::onList(const Message& msg) {
    rankTxt->set(tr("LandWarListPanel2.rankTxt", msg.data()["rank"].number()));
    grid->update(msg.as<std::vector<LandWarData::LandListInfo>>("list"), LandWarListItem2::Here);
}

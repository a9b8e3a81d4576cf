#include "landwar/LandWarListPanel2.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"

void LandWarListItem2::onCreate() {
    goToBtn->onClick = {this, [this] { main->landWar->enterLand(_info.id); }};
}

void LandWarListItem2::show(const LandWarData::LandListInfo& land) {
    _info = land;
    LandView::show(land.id);
    occupyTxt->setActive(land.held == 1);
    occupyTxt->set(tr("LandWarListItem2.occupyTxt", plain(land.owner_short), plain(land.owner)));
    goToBtn->setActive(land.held != 1);
    myTxt->set(tr("LandWarListItem2.myTxt", land.percent, land.rank));
    for (size_t i = 0; i < leaders; ++i)
        showProgress(i < land.landTopList.size() ? &land.landTopList[i] : nullptr, i);
}

void LandWarListItem2::showProgress(const LandWarData::LandTopInfo* order, size_t index) {
    const int percent = order ? order->percent : 0;
    progressList[index].held = std::clamp(float(percent) / 100, 0.f, 1.f);
    percentList[index].set(std::to_string(percent) + "%");
    nameList[index].set(order ? tr("LandWarListItem2.nameList", plain(order->short_name), plain(order->name)) : "");
}

void LandWarListPanel2::onCreate() {
    personBtn->onClick = {this, [this] {
                              setActive(false);
                              onRanking();
                          }};
}

void LandWarListPanel2::onList(const Message& msg) {
    auto& war = Data->of<LandWarData>();
    war.initLandList(msg.data()["list"]);
    rankTxt->set(tr("LandWarListPanel2.rankTxt", msg.data()["rank"].number()));
    grid->update(war.landInfoList);
}

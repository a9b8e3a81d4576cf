#include "landwar/cards/LandWarEndPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "knights/KnightData.h"
#include "landwar/LandWarHub.h"

void LandWarEndItem::show(const LandWarData::LandReport& land) {
    const bool won = !land.name.empty();
    LandView::show(land.id);
    icon->grey = !won;
    badge->setActive(won);
    badge->show(land.short_name);
    ownerTxt->set(won ? orderName(land.short_name, land.name) : tr("LandWarEndItem.none"));
    shine->setActive(Data->of<LandWarData>().isOwn(land.name));
    setActive(true);
}

void LandWarEndPanel::onCreate() {
    okBtn->onClick = {this, [] { main->landWar->hideLandWarEndPanel(); }};
}

void LandWarEndPanel::show(const LandWarData::LandReportInfo& report) {
    setActive(true);
    tipTxt->set(tr("LandWarEndPanel.tipTxt", Cache->setting("union_war_time")));
    int won = 0;
    for (size_t i = 0; i < txtList.size(); ++i) {
        txtList[i].setActive(false);
        if (i >= report.reports.size()) continue;
        txtList[i].show(report.reports[i]);
        won += Data->of<LandWarData>().isOwn(report.reports[i].name);
    }
    wonTxt->setActive(!Data->of<KnightData>().name->empty() ||
                      !Data->of<LandWarData>().landInfo.my.empty()); // the name of the player's order is known
    wonTxt->set(won ? tr("LandWarEndPanel.wonTxt", won) : tr("LandWarEndPanel.wonTxt.none"));
    celebration->setActive(won);
    if (won) celebration->begin("levelup");
}

#include "knights/KnightCityAwardItem.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "landwar/LandWarTables.h"

void KnightCityAwardItem::onCreate() {
    itself->onClick = {this, &KnightCityAwardItem::tap};
    getBtn->onClick = {this, &KnightCityAwardItem::claim};
}

void KnightCityAwardItem::tap() {
    if (canGet) return claim();
    if (kind_ == Held) return Tip->show(tr("KnightCityAwardItem.none", nameTxt->text()));
    if (kind_ == Locked) return Tip->show(tr("KnightCityAwardItem.locked", limitTxt->text()));
    onVisit();
}

void KnightCityAwardItem::show(Kind kind) {
    kind_ = kind;
    key = canGet = 0;
    showIf(kind == Held, icon, shine, nameTxt);
    limitTxt->setActive(kind == Locked);
    unOccupyTxt->setActive(kind == Open);
    getBtn->setActive(false);
    sp->set(kind == Open ? "orderWindow1" : kind == Locked ? "orderWindow2" : "");
}

void KnightCityAwardItem::showOpen() { show(Open); }

void KnightCityAwardItem::showLimit(const std::string& level) {
    show(Locked);
    limitTxt->set(tr("KnightPanel.nameTxt", level));
}

void KnightCityAwardItem::show(int land, int state) {
    show(Held);
    key = land;
    canGet = state;
    icon->set("minebutton" + std::to_string(land));
    auto* row = Cache->of<LandWarTables>().UnionWarLandList[land];
    nameTxt->set(row ? row->name : "");
    getBtn->setActive(state == 1);
}

void KnightCityAwardItem::claim() {
    if (!canGet) return;
    auto claimed = [this, land = key](const Message&) {
        if (key != land) return; // another land is shown in the meantime
        canGet = 0;
        getBtn->setActive(false);
    };
    Socket->AskInTurn(CMD.UnionWar_reward, {{"id", key}}, {this, claimed});
}

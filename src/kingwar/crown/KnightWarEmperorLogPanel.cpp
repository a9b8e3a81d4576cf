#include "kingwar/crown/KnightWarEmperorLogPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/ResourceManager.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

void KnightWarEmperorLogItem::show(const KingWarData::EmperorLogInfo& info) {
    Res->showHeadIcon(*avatar, info.mod);
    roundTxt->set(tr("KnightWarEmperorLogItem.roundTxt", info.round));
    nameTxt2->set(plain(info.role_name));
    nameTxt1->set(plain(info.server) + "." + plain(info.union_name));
    knightTxt->show(info.union_short);
    cpiTxt->set(std::to_string(info.cpi));
    frame->set(info.uid == Data->role->uid.get() ? "emperorFrame1" : "emperorFrame0");
    itself->onClick = {this, [uid = info.uid] { main->town->showPlayerInfoPanel(uid); }};
}

void KnightWarEmperorLogPanel::show(const std::vector<KingWarData::EmperorLogInfo>& emperors) {
    scrollView->fill(emperors);
    setActive(true);
}

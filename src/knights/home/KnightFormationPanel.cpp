#include "knights/home/KnightFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

void KnightFormationItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void KnightFormationItem::show(const KnightData::MemberInfo& info) {
    uid_ = info.uid;
    icon->show(info.mod, info.quality);
    leaderSign->show(info.pos);
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(tr("KnightFormationItem.levelTxt", info.level));
    numTxt->set(tr("KnightFormationItem.numTxt", StringUtil::formatCount(info.cpi)));
    stateTxt->set(info.online == 1 ? tr("KnightFormationItem.stateTxt")
                                   : StringUtil::ago(std::abs(int64_t(Data->role->now()) - info.time),
                                         "KnightFormationItem.stateTxt"));
}

void KnightFormationPanel::show() {
    auto& order = Data->knight->view;
    head->show(order);
    noticeTxt->set(plain(order.notice));
    scrollView->fill(order.viewList);
}

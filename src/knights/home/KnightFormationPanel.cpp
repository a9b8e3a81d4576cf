#include "knights/home/KnightFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "engine/draw/Text.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"

void KnightFormationItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void KnightFormationItem::show(const KnightData::MemberInfo& info) {
    uid_ = info.uid;
    const bool here = info.online == 1;
    avatar->setActive(here);
    icon->setActive(!here);
    bowl->set(here ? "soupBowl1" : "soupBowl0");
    if (!here)
        icon->show(info.mod, info.quality);
    else if (std::exchange(model_, info.mod) != info.mod)
        avatar->show(holding(info.mod, Tool::Spoon));
    posSign->show(info.pos);
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(tr("MemberRow.levelTxt", info.level));
    totalTxt->set(tr("KnightFormationItem.totalTxt", StringUtil::formatCount(info.cpi)));
    const int64_t away = std::abs(int64_t(Data->role->now()) - info.time);
    timeTxt->set(here ? tr("MemberRow.online") : StringUtil::ago(away));
}

void KnightFormationPanel::onEnable() {
    fire->play("homeFire", 4);
    show();
}

void KnightFormationPanel::show() {
    auto& order = Data->of<KnightData>().view;
    head->show(order);
    head->memberNumTxt->set(tr("KnightFormationPanel.memberTxt", order.num, order.max));
    noticeTxt->set(plainLines(order.notice));
    const auto here = std::ranges::count(order.members, 1, &KnightData::MemberInfo::online);
    onlineTxt->set(tr("KnightHall.onlineTxt", here));
    scrollView->update(order.members);
}

#include "knights/home/KnightFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "engine/system/Utf.h"

void KnightFormationItem::show(const KnightData::MemberInfo& info) {
    showMember({info.uid, info.role_name, info.mod, info.quality, info.level, PostSign::of(info.pos), "", info.cpi, 0,
        info.online == 1, info.time});
    totalTxt->set(tr("KnightFormationItem.totalTxt", StringUtil::formatCount(info.cpi)));
}

void KnightFormationPanel::show() {
    auto& order = Data->knight->view;
    head->show(order);
    head->memberNumTxt->set(tr("KnightFormationPanel.memberTxt", order.num, order.max));
    hall->announce(order.notice);
    hall->show(order.viewList);
    constexpr size_t longestNotice = 60;
    noticeTxt->set(plain(cutTo(order.notice, longestNotice)));
    scrollView->fill(order.viewList);
}

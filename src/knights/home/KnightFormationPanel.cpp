#include "knights/home/KnightFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "engine/draw/Text.h"
#include "knights/KnightRow.h"

void KnightFormationItem::show(const KnightData::MemberInfo& info) {
    showMember(lineOf(info));
    totalTxt->set(tr("KnightFormationItem.totalTxt", StringUtil::formatCount(info.cpi)));
}

void KnightFormationPanel::show() {
    auto& order = Data->of<KnightData>().view;
    head->show(order);
    head->memberNumTxt->set(tr("KnightFormationPanel.memberTxt", order.num, order.max));
    hall->announce(order.notice);
    hall->show(order.viewList);
    noticeTxt->set(plainLines(order.notice));
    scrollView->fill(order.viewList);
}

#include "knights/KnightHead.h"

std::string KnightHead::inOneLine(std::string name) {
    std::ranges::replace(name, '\n', ' ');
    return plain(name);
}

void KnightHead::show(const KnightData::Card& order) {
    shortNameTxt->show(order.short_name);
    knightNameTxt->set(tr("KnightPanel.knightNameTxt", inOneLine(order.name)));
    knightLevelTxt->set(tr("KnightPanel.level", order.level));
    memberNumTxt->set("(" + std::to_string(order.num) + "/" + std::to_string(order.max) + ")");
    LeaderNameTxt->set(tr("KnightPanel.LeaderNameTxt", inOneLine(order.owner_name)));
    const bool top = order.next_exp <= 0;
    expSp->fill(top ? 1 : float(order.exp) / float(order.next_exp));
    expTxt->set(top ? tr("KnightPanel.expTxt") : std::to_string(order.exp) + "/" + std::to_string(order.next_exp));
    examineTxt->set(tr("KnightPanel.examineTxt", CheckToString(order.check)));
    ToloTxt->set(order.group.empty() ? tr("KnightPanel.noGroup") : tr("KnightPanel.toloTxt", inOneLine(order.group)));
}

std::string KnightHead::CheckToString(int check) {
    return tr("KnightPanel.str.Setup" + std::to_string(check >= 1 && check <= 3 ? check : 4));
}

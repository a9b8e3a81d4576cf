#include "landwar/LandWarChoicePanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"

void LandWarChoiceItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(info.id); }};
    toggle1->onChange = {this, [this](bool) { panel_->choose(info.id); }};
}

void LandWarChoiceItem::show(const LandWarData::UnionList& order) {
    info = order;
    badge->show(order.short_name);
    shortNameTxt->set(orderName(order.short_name, order.name));
    countTxt->set(tr("LandWarChoiceItem.countTxt", order.num));
    stateTxt->set(tr("UnionState." + std::to_string(order.state)));
}

void LandWarChoicePanel::onCreate() { okBtn->onClick = {this, &LandWarChoicePanel::confirm}; }

void LandWarChoicePanel::show(LandWarData::Relation type, int pos) {
    setActive(true);
    _pos = pos;
    const bool rival = type == LandWarData::Rival;
    titleTxt->set(tr(rival ? "LandWarChoicePanel.titleTxt" : "LandWarChoicePanel.titleTxt2"));
    descTxt->set(tr(rival ? "LandWarChoicePanel.descTxt" : "LandWarChoicePanel.descTxt2"));
    descTxt1->set(tr(rival ? "LandWarChoicePanel.descTxt1" : "LandWarChoicePanel.descTxt12"));
    chosen_.clear();
    Data->of<LandWarData>().unionInfo = {};
    showList();
    auto told = [this](const Message& msg) {
        Data->of<LandWarData>().initUnionInfo(msg.data());
        showList();
    };
    auto lost = [this] {
        if (Socket->refused()) setActive(false); // the server does not let this player choose
    };
    Socket->AskNewest(CMD.UnionWar_select, {{"type", int(type)}}, {this, told}, {this, lost});
}

void LandWarChoicePanel::showList() {
    scrollView->fill(Data->of<LandWarData>().unionInfo.unionList);
    chosen_.mark(*scrollView);
}

void LandWarChoicePanel::choose(const std::string& id) {
    chosen_.tap(id);
    chosen_.mark(*scrollView);
}

void LandWarChoicePanel::confirm() {
    if (!chosen_.one()) return;
    auto agreed = [this, pos = _pos](const Message&) {
        if (pos == _pos) setActive(false); // otherwise it was opened again for another place
    };
    Socket->Ask(CMD.UnionWar_relation, {{"pos", _pos + 1}, {"unionid", *chosen_.one()}}, {this, agreed});
}

#include "knights/KnightEditPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "knights/KnightData.h"

void KnightEditPanel::onCreate() {
    constexpr int longest = 60;
    for (auto& one : toggle)
        one->group = true;
    descTxt->limit = longest;
    descTxt->lines = true;
    saveBtn->onClick = {this, &KnightEditPanel::save};
}

void KnightEditPanel::show() {
    auto& order = Data->of<KnightData>();
    descTxt->set(order.notice);
    toloTxt->set(order.group);
    setCheckType(order.check);
}

int KnightEditPanel::getCheckType() const { return toggle[1].on() ? 2 : toggle[2].on() ? 3 : 1; }

void KnightEditPanel::setCheckType(int value) { toggle[value == 2 || value == 3 ? size_t(value) - 1 : 0].set(true); }

void KnightEditPanel::save() {
    auto saved = [this](const Message&) {
        setActive(false);
        Socket->Send(CMD.Union_getinfo);
    };
    Socket->Ask(CMD.Union_modify, {{"notice", descTxt->text()}, {"check", getCheckType()}, {"group", toloTxt->text()}},
        {this, saved});
}

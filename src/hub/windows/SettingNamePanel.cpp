#include "hub/windows/SettingNamePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "data/Prices.h"
#include "hub/IndexMain.h"
#include "hub/session/SessionHub.h"

void SettingNamePanel::onCreate() {
    nameTxt->limit = 7;
    saveBtn->onClick = {this, &SettingNamePanel::save};
}

static FreeOrPrice newName() {
    return {.free = Services::Data->role->rename_num < 1, .price = priceOf("change_name_req")};
}

void SettingNamePanel::show() {
    auto& role = *Data->role;
    before_ = role.role_name;
    setActive(true);
    nameTxt->set(role.role_name->empty() ? tr("SettingNamePanel.nameTxt") : role.role_name.get());
    freeTxt->setActive(newName().free > 0);
    reqTxt->setActive(newName().free == 0);
    reqTxt->set(tr("SettingNamePanel.reqTxt", newName().price));
}

void SettingNamePanel::save() {
    Handler<> ask{this,
        [this] { Socket->Ask(CMD.Role_rename, {{"name", nameTxt->text()}}, {this, &SettingNamePanel::onRename}); }};
    newName().take(DiamondsTip::RoleChangeName, "SettingNamePanel.saveBtn.DiamondsDialog", ask);
}

void SettingNamePanel::onRename(const Message& msg) {
    Data->role->rename_num = msg.data()["num"].number();
    Data->role->role_name = msg.data()["name"].text();
    main->session->tellEnd("DialogDefaultTitle", tr("SettingNamePanel.onRename.Dialog"),
        {main->session, &SessionHub::signOut});
}

void SettingNamePanel::onReturn(const Message&) { // the server may have changed the name although its answer was lost
    const std::string& now = Data->role->role_name;
    if (now != before_ && now == nameTxt->text()) setActive(false);
}

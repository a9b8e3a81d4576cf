#include "hub/windows/SettingNamePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "hub/IndexMain.h"
#include "hub/session/SessionHub.h"

void SettingNamePanel::onCreate() {
    nameTxt->limit = 7;
    saveBtn->onClick = SoundUtils::clicked({this, &SettingNamePanel::save});
    closeBtn->onClick = SoundUtils::clicked({this, [this] { setActive(false); }});
}

void SettingNamePanel::show() {
    auto& role = *Data->role;
    setActive(true);
    nameTxt->set(role.role_name->empty() ? tr("SettingNamePanel.nameTxt") : role.role_name.get());
    bool free = role.rename_num < 1;
    freeTxt->setActive(free);
    reqTxt->setActive(!free);
    reqTxt->set(tr("SettingNamePanel.reqTxt", priceOf("change_name_req")));
}

void SettingNamePanel::save() {
    Handler<> ask{this, [this] { Socket->Send(CMD.Role_rename, {{"name", nameTxt->text()}}); }};
    if (Data->role->rename_num < 1) return ask();
    confirmSpend(DiamondsTip::RoleChangeName, tr("SettingNamePanel.saveBtn.DiamondsDialog", priceOf("change_name_req")),
        ask);
}

void SettingNamePanel::onRename(const Message& msg) {
    Data->role->rename_num = msg.data()["num"].number();
    Data->role->role_name = msg.data()["name"].text();
    main->session->tellEnd("DialogDefaultTitle", tr("SettingNamePanel.onRename.Dialog"),
        {main->session, &SessionHub::signOut});
}

#include "hub/windows/SettingSetSignPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"

void SettingSetSignPanel::onCreate() {
    nameTxt->limit = 15;
    saveBtn->onClick = {this, &SettingSetSignPanel::save};
}

void SettingSetSignPanel::onEnable() {
    auto ideas = StringUtil::Split(Cache->setting("personal_sign"), ',');
    const std::string& own = Data->role->sign.get();
    nameTxt->set(!own.empty() || ideas.empty() ? own : process().chance.of(ideas));
}

void SettingSetSignPanel::save() {
    std::string text = nameTxt->text();
    Socket->Ask(CMD.Role_sign, {{"text", text}}, {this, [this, text](auto&) { saved(text); }});
}

void SettingSetSignPanel::saved(const std::string& text) {
    setActive(false);
    Data->role->sign.update(text);
    Tip->show(tr("SettingSetSignPanel.Tip"), 20);
}

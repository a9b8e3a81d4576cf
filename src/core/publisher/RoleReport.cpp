#include "core/publisher/RoleReport.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"

using SDK = PemrixSDK;

static std::string written(std::initializer_list<JsonObject> parts) {
    JsonObject all;
    for (auto& part : parts)
        for (auto& [name, value] : part)
            all[name] = value;
    return boost::json::serialize(all);
}

static JsonObject who(const std::string& name) {
    return {{SDK::ROLE_ID, Services::Data->role->uid.get()}, {SDK::ROLE_NAME, name}};
}

static JsonObject where(const std::string& level, const std::string& party) {
    auto& role = *Services::Data->role;
    auto& setting = Services::Manager->GameSetting;
    return {{SDK::ROLE_LEVEL, level}, {SDK::ZONE_ID, role.zone_id.get()}, {SDK::ZONE_NAME, role.zone_name.get()},
        {SDK::BALANCE, role.gold.text()}, {SDK::VIP, "1"}, {SDK::PARTYNAME, party},
        {SDK::APP_VERSION, SDK::APP_VERSION}, {SDK::APP_RES_VERSION, setting ? setting->GetString("Client") : ""}};
}

std::string RoleReport::unnamed() { return tr("ServerSelectPanel.stone") + " " + Services::Data->role->uid.get(); }

std::string RoleReport::enterServer() {
    auto& role = *Services::Data->role;
    return written(
        {{{SDK::ACTION, SDK::ACTION_ENTER_SERVER}}, who(role.role_name->empty() ? unnamed() : role.role_name.get()),
            {{SDK::CREATE_TIME, role.reg_time.text()}}, where(role.level.text(), tr("ServerSelectPanel.userExtData"))});
}

std::string RoleReport::createRole(const std::string& name) {
    return written({{{SDK::ACTION, SDK::ACTION_CREATE_ROLE}}, who(name), where("1", "无帮派")});
}

std::string RoleReport::levelUp() {
    auto& role = *Services::Data->role;
    return written({who(role.role_name), where(role.level.text(), tr("ServerSelectPanel.userExtData")),
        {{SDK::ACTION, SDK::ACTION_LEVEL_UP}}});
}

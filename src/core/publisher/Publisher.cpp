#include "core/publisher/Publisher.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/TakenTools.h"

static constexpr const char* platform = "Android"; // the service's name for it

// A part of an address is escaped. Signatures are made of the unescaped text.
static std::string part(const std::string& text) { return "/" + Http::escape(text); }

static void report(const std::string& url) { Process::current().http().get(url); }

std::string Publisher::serverList(const std::string& channel, const std::string& user) {
    return PemrixSDK::Instance()->GetChannelUrl() + "/Tool_Version/getServers/pf" + part(channel) + "/name" +
           part(user) + "/g/1";
}

void Publisher::loginReport(const std::string& channel, const std::string& user, const std::string& serverId) {
    report(PemrixSDK::Instance()->GetChannelUrl() + "/Tool_Version/loginServer/pf" + part(channel) + "/name" +
           part(user) + "/serverid" + part(serverId) + "/sign/" + TakenTools::getSign(channel + user + serverId));
}

void Publisher::statistic(const std::string& type, const std::string& channel, const std::string& uid,
    const std::string& signedChannel) {
    report(PemrixSDK::Instance()->GetChannelUrl() + "/Tool_Stat/up/channel" + part(channel) + "/uid" + part(uid) +
           "/type" + part(type) + "/plat" + part(platform) + "/sign/" +
           TakenTools::getSign((signedChannel.empty() ? channel : signedChannel) + uid + type + platform));
}

std::string Publisher::memberPage() {
    auto setting = [](const char* key) { return Services::Manager->GameSetting->find(key).value_or(""); };
    std::string page = setting("MemberPage"), key = setting("MemberKey"), plain;
    if (!page.starts_with("https://") || key.empty()) return ""; // the address contains the player's key
    auto& g = GlobalTools::current();
    auto& role = *Services::Data->role;
    page += '?';
    for (auto& [name, value] :
        {std::pair<std::string, std::string>{"appid", setting("MemberApp")}, {"openid", g.OPEN_ID},
            {"openkey", g.OPEN_KEY}, {"partition", role.server_id.text()}, {"roleid", role.uid}}) {
        plain += name + '=' + value + '&';
        page += name + '=' + Http::escape(value) + '&';
    }
    return page + "signature=" + LoginMsg::GetMD5(plain + "appkey=" + key);
}

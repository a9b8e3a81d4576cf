#include "core/Publisher.h"
#include "core/PemrixSDK.h"
#include "core/TakenTools.h"

static constexpr const char* platform = "Android"; // as the service knows it

// Parts of an address are escaped; what is signed is their plain text.
static std::string part(const std::string& text) { return "/" + Http::escape(text); }

static void report(const std::string& url) { Process::now().http().get(url); }

std::string Publisher::serverList(const std::string& channel, const std::string& user) {
    return PemrixSDK::Instance()->GetChannelUrl() + "/Tool_Version/getServers/pf" + part(channel) + "/name" + part(user) + "/g/1";
}

void Publisher::loginReport(const std::string& channel, const std::string& user, const std::string& serverId) {
    report(PemrixSDK::Instance()->GetChannelUrl() + "/Tool_Version/loginServer/pf" + part(channel) + "/name" + part(user) + "/serverid" +
           part(serverId) + "/sign/" + TakenTools::getSign(channel + user + serverId));
}

void Publisher::statistic(
    const std::string& type, const std::string& channel, const std::string& uid, const std::string& signedChannel, const std::string& url) {
    report((url.empty() ? PemrixSDK::Instance()->GetChannelUrl() : url) + "/Tool_Stat/up/channel" + part(channel) + "/uid" + part(uid) + "/type" +
           part(type) + "/plat" + part(platform) + "/sign/" +
           TakenTools::getSign((signedChannel.empty() ? channel : signedChannel) + uid + type + platform));
}

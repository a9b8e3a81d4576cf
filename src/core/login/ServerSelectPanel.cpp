#include "core/login/ServerSelectPanel.h"
#include "core/login/LoginMain.h"
#include "core/login/NoticePanel.h"
#include "core/login/StartWatch.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/Publisher.h"
#include "core/publisher/RoleReport.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"

void ServerSelectPanel::onCreate() {
    selectBtn->onClick = {this, &ServerSelectPanel::onSelect};
    enterBtn->onClick = {this, &ServerSelectPanel::onEnter};
    testBtn->onClick = {this, &ServerSelectPanel::showTest};
    notice16Btn->onClick = {this, [this] { notice16Content->setActive(true); }};
    static constexpr const char* pages[] = {"agreementUrl", "privacyUrl", "childrenUrl", "sdkUrl"};
    for (size_t i = 0; i < links.size(); ++i)
        links[i].onClick = {this, [i] { ToolKit::browse(PemrixSDK::Instance()->getManifestData(pages[i])); }};
}

void ServerSelectPanel::showTest() {
    logo->setActive(false);
    selectBtn->setActive(true);
}

void ServerSelectPanel::say(std::string_view key) {
    if (login) login->infoTxt->set(key.empty() ? "" : tr(key));
}

// --- the chosen server ---

namespace {
struct Address {
    std::string host;
    int port = 0; // 0: unusable
    explicit Address(const std::string& server) {
        auto parts = StringUtil::Split(server, ':');
        if (parts.size() < 2 || parts[0].empty() || parts[1].size() > 5 ||
            parts[1].find_first_not_of("0123456789") != std::string::npos)
            return;
        int number = toNumber(parts[1]);
        if (number >= 1 && number <= 65535) {
            host = parts[0];
            port = number;
        }
    }
};
} // namespace

void ServerSelectPanel::showServerInfo(const ServerInfo& info) {
    nowInfo = info;
    auto& role = *Data->role;
    role.zone_id = info.id;
    role.zone_name = info.title;
    setActive(true);
    serverList->setActive(false);
    // End whatever is under way with the last server.
    cancelInvokes();
    Socket->Closed();
    entering_ = selected = failed_ = lost_ = false;
    // A server without a usable address is shown with the reason.
    noticeBtn->enable(false);
    enterBtn->enable(true);
    say("");
    Address address(info.server);
    if (!address.port) return Tip->show(tr("ServerSelectPanel.Tip.show4", plain(info.server)), 20);
    role.server_name = info.title;
    ServerMark mark(info);
    serverNumTxt->set(plain(info.short_));
    serverNameTxt->set(mark.name);
    stateIcon->set(mark.icon);
    selected = info.open != "3" && (info.open != "4" || GlobalTools::current().VIP);
    if (!selected) return;
    enterBtn->enable(false);
    say("ServerSelectPanel.connecting");
    GlobalTools::current().GameIP = address.host;
    GlobalTools::current().GamePort = address.port;
    invoke(.5f, &ServerSelectPanel::delayConnect);
}

void ServerSelectPanel::delayConnect() {
    Socket->SocketInit({this, &ServerSelectPanel::onConnected}, failed_ ? GameSocket::Quietly : GameSocket::Aloud);
}

void ServerSelectPanel::onConnected(bool good) {
    say(!good ? "ServerSelectPanel.unreachable" : lost_ ? "ServerSelectPanel.again" : "");
    if (!good) {
        if (!std::exchange(failed_, true)) Tip->show(tr("ServerSelectPanel.Tip.show5"), 20);
        return invoke(3, &ServerSelectPanel::delayConnect);
    }
    failed_ = false;
    process().picture().prepare({{"titlePlain", {640, 0}}}); // a new role begins there at once
    enableButtons();
    StartWatch::Instance()->ready();
    if (std::exchange(entering_, false)) {
        enterBtn->enable(false);
        noticeBtn->enable(false);
        enter();
        return;
    }
    NoticeInfo::requestDaily();
    Socket->Send(CMD.Role_version);
    cancelInvoke(&ServerSelectPanel::delayConnect);
}

void ServerSelectPanel::onSelect() {
    entering_ = false;
    serverList->show();
    if (login) login->renewServers();
    setActive(false);
}

// --- the way in ---

void ServerSelectPanel::explain(const ServerInfo& info) {
    std::string key = info.open == "3"   ? "ServerSelectPanel.Tip.show1"
                      : info.open == "4" ? "ServerSelectPanel.Tip.show2"
                                         : "";
    Tip->show(key.empty() ? tr("ServerSelectPanel.Tip.show3") : info.tips.empty() ? tr(key) : info.tips, 20);
}

void ServerSelectPanel::enableButtons() {
    enterBtn->enable(true);
    noticeBtn->enable(true);
}

void ServerSelectPanel::offerAgain() {
    enableButtons();
    if (login && login->infoTxt->text() == tr("ServerSelectPanel.entering")) say("ServerSelectPanel.again");
}

void ServerSelectPanel::onEnter() {
    if (!selected) return explain(nowInfo);
    enterBtn->enable(false);
    noticeBtn->enable(false);
    cancelInvokes();
    if (Socket->Connected()) return enter();
    entering_ = true; // the connection was lost in the meantime
    say("ServerSelectPanel.connecting");
    delayConnect();
}

void ServerSelectPanel::enter() {
    lost_ = false;
    Socket->Send(CMD.Role_getUid, {{"userName", Manager->loginMsg.userName}});
    say("ServerSelectPanel.entering");
    invoke(5, &ServerSelectPanel::offerAgain);
    Manager->SendLogin({this, &ServerSelectPanel::onLoginLost});
}

void ServerSelectPanel::onLoginLost() {
    if (Socket->refused()) say("ServerSelectPanel.again");
    if (Socket->refused() && login) login->offerSignIn();
    if (Socket->refused() || Socket->Connected()) return; // the connection is there, so the button comes back by itself
    lost_ = true;
    cancelInvokes();
    enterBtn->enable(false);
    noticeBtn->enable(false);
    say("ServerSelectPanel.connecting");
    delayConnect();
}

void ServerSelectPanel::getUidCallBack(const Message& msg) {
    auto& role = *Data->role;
    role.uid = msg.data()["uid"].text();
    role.level = msg.data()["level"].number();
    role.role_name = msg.data()["role_name"].text();
    if (!isFirst) Publisher::statistic("reg", PemrixSDK::Instance()->GetChannel(), role.uid);
    reportPemrix();
}

void ServerSelectPanel::reportPemrix() {
    auto& role = *Data->role;
    if (role.role_name->empty() && !std::exchange(isFirst, true))
        Manager->Game_Register(role.uid, 2, "-1", role.server_id.text(), Manager->loginMsg.channel,
            RoleReport::unnamed());
    if (role.level == 0) role.level = 1;
    Manager->setExtData(RoleReport::enterServer());
}

void ServerSelectPanel::movieImage(Node& target, int count, Vec2 from) {
    target.setActive(true);
    if (size_t(count) >= places_.size()) return;
    auto& tween =
        process().tween(target, Motion::Place, from, places_[size_t(count)], .25f, float(count) * .25f + .125f);
    if (count != 4) return;
    process().tween(target, Motion::Scale, Vec2{0, 0}, Vec2{1, 1}, .25f).inRealTime();
    tween.only({this, [this] {
                    for (auto& p : pictures_)
                        if (p) p->play("stand");
                }});
}

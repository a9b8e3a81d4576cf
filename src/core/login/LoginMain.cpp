#include "core/login/LoginMain.h"
#include "core/aids/Debuger.h"
#include "core/login/StartWatch.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/Publisher.h"
#include "core/session/Packing.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/ResourceManager.h"
#include "engine/draw/Text.h"
#include "engine/system/Desktop.h"
#include "engine/system/Files.h"
#include "engine/system/ForeignJson.h"
#include "engine/system/Preferences.h"

// --- the scene ---

void LoginMain::onCreate() {
    if (!GlobalTools::current().GotoInitDate()) return;
    StartWatch::Instance()->reach(GlobalTools::LoginStage);
    Socket->InitHandler();
    loginBtn->onClick = sdkBtn->onClick = {this, &LoginMain::LoginGame};
    debugBtn->onClick = {this, &LoginMain::onDebug};
    serverSelect->noticeBtn->onClick = {this, &LoginMain::onNotice};
    Tip->removeAllTips();
    Dialog->hide(); // what was asked belonged to the last session
    DiamondsDialog->hide();
    Data->clearAllData();
}

void LoginMain::onEnable() {
    auto& known = process().preferences();
    if (known.has(GlobalTools::UserInfoUsername)) {
        userName->set(known.text(GlobalTools::UserInfoUsername));
        channel->set(known.text(GlobalTools::UserInfoUserpsw));
        address->set(known.text(GlobalTools::UserInfoUserpsw2));
    }
    showVersion(0, 0);
}

void LoginMain::onStart() {
    if (!GlobalTools::current().isUpToDate) return;
    bool developers = !GlobalTools::current().isReviewBuild;
    showIf(developers, debugBtn, channel, address);
    address->hint = "http://…";
    banquan->show({this, &LoginMain::showEnterGame});
}

void LoginMain::showVersion(int cache, int version) {
    versionTxt->set(
        std::string("version：") + GlobalTools::version + "." + std::to_string(cache) + "." + std::to_string(version));
    GlobalTools::current().ClientTime = toNumber(StringUtil::Split(GlobalTools::version, '.').at(1));
}

void LoginMain::getVersion(const Message& msg) {
    showVersion(msg.data()["cache"].number(), msg.data()["version"].number());
}

void LoginMain::onWarn(const Message& msg) { notice(msg.data()["msg"].text()); }

// --- the sign-in ---

void LoginMain::showEnterGame() {
    form->setActive(GlobalTools::current().GameDebug);
    loginBtn->setActive(false);
    if (GlobalTools::current().GameDebug) return;
    GlobalTools::current().HasShare = false;
    invoke(3, &LoginMain::showCheckLogin);
    LoginGame();
}

void LoginMain::showCheckLogin() {
    // the sign-in failed, or the player cancelled it
    if (checkLogin && !PemrixSDK::Instance()->isLogin) loginBtn->setActive(true);
}

void LoginMain::LoginGame() {
    Debuger::enable(false);
    cancelInvoke(&LoginMain::showWaiting);
    invoke(1, &LoginMain::showWaiting, 1);
    waitTxt->set(tr("LoginMain.str"));
    waitTxt->setActive(true);
    infoTxt->set("");
    checkLogin = true;
    Manager->login(userName->text(), {this, &LoginMain::getServerState});
}

void LoginMain::offerSignIn() {
    constexpr Vec2 aboveServer{0, -186};
    loginBtn->node().moveTo(aboveServer);
    loginBtn->node().dress.look = "button"; // blue, as the golden one below it enters the game
    (GlobalTools::current().GameDebug ? *form : loginBtn->node()).setActive(true);
}

void LoginMain::showWaiting() {
    getCount = getCount % 3 + 1;
    waitTxt->set(tr("LoginMain.str") + std::string(size_t(getCount), '.'));
}

void LoginMain::onDebug() {
    if (userName->text().empty() || channel->text().empty()) return infoTxt->set(tr("LoginMain.showInfo"));
    auto& known = process().preferences();
    known.set(GlobalTools::UserInfoUsername, userName->text());
    known.set(GlobalTools::UserInfoUserpsw, channel->text());
    known.set(GlobalTools::UserInfoUserpsw2, address->text());
    PemrixSDK& sdk = *PemrixSDK::Instance();
    sdk.SetChannel(channel->text(), address->text().empty() ? sdk.GetChannelUrl() : address->text());
    Manager->loginMsg = {};
    Manager->loginMsg.userName = userName->text();
    getServerState(channel->text(), userName->text());
}

void LoginMain::getServerState(const std::string& channel, const std::string& userName) {
    cancelInvoke(&LoginMain::showWaiting);
    waitTxt->setActive(false);
    loginBtn->setActive(false);
    userTxt->set(tr("LoginMain.userTxt", plain(userName)));
    checkLogin = false;
    if (userName.empty()) {
        loginBtn->setActive(true);
        infoTxt->set(tr("LoginMain.failed"));
        return;
    }
    channelName = channel;
    userNameStr = userName;
    Manager->loginMsg.channelEx = channel;
    getServerList();
}

// --- the list of servers ---

void LoginMain::getServerList() {
    cancelInvoke(&LoginMain::getServerList);
    if (www) www->cancel();
    infoTxt->set(tr("LoginMain.showInfo6"));
    www = process().http().post(Publisher::serverList(channelName, userNameStr), {{"getServerList", "hehe"}},
        {this, &LoginMain::checkServerList});
}

void LoginMain::renewServers() {
    if (www) www->cancel();
    www = process().http().post(Publisher::serverList(channelName, userNameStr), {{"getServerList", "hehe"}},
        {this, &LoginMain::onNewServers});
}

void LoginMain::onNewServers(const HttpRequest& answer) {
    if (answer.ok() && readServerList(answer.body).empty() && serverList->isActive()) serverList->renew();
}

void LoginMain::checkServerList(const HttpRequest& answer) {
    std::string wrong = answer.ok() ? readServerList(answer.body) : answer.error;
    if (!wrong.empty()) {
        infoTxt->set(tr("LoginMain.showInfo7", plain(wrong)));
        return invoke(3, &LoginMain::getServerList);
    }
    infoTxt->set(tr("LoginMain.showInfo8"));
    form->setActive(false);
    if (!Data->of<ServerLists>().all.empty()) return showServers();
    infoTxt->set(tr("LoginMain.showInfo9"));
    loginBtn->setActive(true); // a tap asks for the list again
}

static std::vector<ServerInfo> serversIn(Json list) {
    std::vector<ServerInfo> out;
    for (auto& [name, entry] : list.members())
        if (entry.is_object()) out.push_back(BaseData::json2info<ServerInfo>(entry));
    return out;
}

std::string LoginMain::readServerList(const std::string& body) try {
    constexpr size_t largest = 4 << 20; // as much as ten thousand servers need
    boost::system::error_code ec;
    JsonValue text = parseForeign(decompression(body, largest), ec);
    if (ec) throw BadData(ec.message());
    Json all = text;
    if (all.has("tolo")) contactTxt->set(all["tolo"].text());
    GlobalTools::current().VIP = all["vip"].text() == "1";
    if (GlobalTools::current().VIP) contactTxt->set(tr("LoginMain.toloTxt"));
    Data->of<ServerLists>() = {.all = serversIn(all["list"]), .own = serversIn(all["self"])};
    return "";
} catch (const std::exception& e) {
    process().log.warning(std::string("the list of servers cannot be read: ") + e.what());
    return tr("LoginMain.unreadable");
}

void LoginMain::showServers() { // chooses the server used last, or the newest one
    loginBtn->setActive(false);
    auto& servers = Data->of<ServerLists>();
    auto latest = std::ranges::max_element(servers.own, {}, &ServerInfo::time);
    serverSelect->showServerInfo(latest != servers.own.end() ? *latest : servers.all.back());
}

// --- notices ---

void LoginMain::onNotice() {
    if (NoticeInfo::request() == Sent::Held) Tip->show(tr("GameSocket.Instance2")); // it is connecting again
}

void LoginMain::getNoticeBack(const Message& msg) { showNotice(msg.as<NoticeInfo>()); }

void LoginMain::showNotice(const NoticeInfo& noticeInfo) {
    if (notice_) notice_->node().destroyNow();
    auto& panel = ToolKit::loadPrefab<NoticePanel>(node(), "NoticePanel");
    notice_ = &panel;
    panel.show(noticeInfo);
}

// --- into the game ---

void LoginMain::loginCallBack(const Message& msg) {
    if (msg.data().empty()) return infoTxt->set(tr("LoginMain.failed")); // no role data: entering is impossible
    if (loading->isActive()) return;                                     // already entering
    dic = msg.data().value();
    Json data = dic;
    auto& g = GlobalTools::current();
    Data->role->record_server_time = StringUtil::GetTimeStamp();
    int64_t version = data["version"].big();
    bool needsSync = (g.CacheVer >= 1 && g.CacheVer != version) || Res->older;
    Publisher::loginReport(channelName, Manager->loginMsg.userName, data["server_id"].text());
    g.ClientVer = data["client"].big();
    g.CacheVer = version;
    g.CacheUrl = data["cache_url"].text();
    if (g.ClientTime < g.ClientVer) return forceUpdate(data["client_url"].text());
    loading->tipTxt->set(tr("LoadingTip." + std::to_string(process().chance.between(0, 4))));
    loading->setActive(true);
    if (!needsSync && Res->hasCache) return SetLoadingPercentage(100);
    Res->syncCache(*loading->cacheTxt, {this, &LoginMain::SetLoadingPercentage});
}

// clientUrl holds an address for each package: "package|address;package|address".
void LoginMain::forceUpdate(const std::string& clientUrl) {
    std::string address = PemrixSDK::Instance()->getManifestData("storeUrl");
    for (auto& entry : StringUtil::Split(clientUrl, ';')) {
        if (auto bar = entry.find('|'); entry.find(LoginMsg::package) != entry.npos && bar < entry.size() - 1) {
            address = entry.substr(bar + 1);
            break;
        }
    }
    infoTxt->set(tr("LoginMain.titleStr2"));
    auto update = [this, address] {
        if (address.empty()) return Manager->exit();
        infoTxt->set(tr("LoginMain.titleStr1"));
        openInBrowser(address);
    };
    notice(tr(address.empty() ? "LoginMain.titleStr1" : "LoginMain.titleStr2"), {this, update});
}

void LoginMain::SetLoadingPercentage(int progress) {
    if (progress < 100) return;
    Manager->Language->errorList = [](std::string_view key) { return Cache->errorText(key); };
    if (!Json(dic).has("create")) {
        const Handler<> enter{this, &LoginMain::enterGame};
        return create_ && create_->isActive() ? create_->leave(enter) : enter();
    }
    loading->setActive(false);
    showMovie({this, &LoginMain::openCreate});
}

void LoginMain::showMovie(Handler<> callback) {
    background->setActive(false);
    moviePlane->setActive(true);
    movie->show({this, [this, callback] {
                     callback();
                     background->setActive(true);
                     movie->setActive(false);
                     moviePlane->setActive(false);
                 }});
}

void LoginMain::openCreate() {
    if (!create_) create_ = &ToolKit::loadPrefab<CreatePanel>(node(), "CreatePanel");
    create_->show(userName->text());
}

void LoginMain::enterGame() {
    auto& role = *Data->role;
    role.initData(dic);
    role.init();
    role.local_time = role.server_time;
    Publisher::statistic("logined", PemrixSDK::Instance()->GetChannel(), userName->text());
    Manager->Game_Login(role.uid, 2, "-1", role.server_id.text(), role.level, role.role_name);
    showRights();
    GlobalTools::current().GotoStage(GlobalTools::IndexStage);
}

void LoginMain::showRights() {
    auto& known = process().preferences();
    auto& role = *Data->role;
    if (known.has(GlobalTools::IsSuper))
        role.isSuper = role.isGm = known.text(GlobalTools::IsSuper) == "1";
    else if (known.has(GlobalTools::IsGM))
        role.isGm = known.text(GlobalTools::IsGM) == "1";
}

// --- replies that no server sends at present ---

void LoginMain::checkServerState(const HttpRequest& answer) {
    boost::system::error_code ec;
    JsonValue all = boost::json::parse(answer.ok() ? answer.body : "", ec);
    if (ec) {
        infoTxt->set(tr("LoginMain.showInfo2", plain(answer.error)));
        return invoke(2, &LoginMain::getServerStateDelay);
    }
    Debuger::Log(tr("LoginMain.showInfo3") + answer.body);
    infoTxt->set(tr("LoginMain.showInfo4"));
    auto state = Json(all).as<ServerState>();
    if (state.ok == 1 && waiting_) waiting_->node().destroy();
    if (state.ok == 1 || state.val == 0) return getServerList();
    invoke(2, &LoginMain::getServerStateDelay);
    if (state.val < 0) return infoTxt->set(tr("LoginMain.showInfo5"));
    if (!waiting_) waiting_ = &ToolKit::loadPrefab<WaitingPanel>(node());
    waiting_->show(state.val);
}

void LoginMain::FixBrokenWord() {
    Vec2 size = process().fonts().lay(process().files().asset("cn_characters").value_or(""), 18, Face::Regular, 0).size;
    process().log.info("texture:" + shown(size.x) + "   " + shown(size.y));
}

void LoginMain::EnterDebug() { GlobalTools::current().GotoStage(GlobalTools::DebugStage); }

#include "core/publisher/GameManager.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/Publisher.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/ForeignJson.h"
#include <fstream>

template <> GameManager* Service<GameManager>::get() const { return GameManager::Instance(); }

static constexpr const char* object = "GameManager"; // the name under which the host calls back
static PemrixSDK& sdk() { return *PemrixSDK::Instance(); }
static bool review() { return GlobalTools::current().isReviewBuild; }

// --- answers of the host ---

void GameManager::onHostCallback(const std::string& callback, const std::string& text) {
    struct Row {
        std::string_view name;
        void (GameManager::*handler)(Json);
    };
    static constexpr Row rows[] = {{"initCallback", &GameManager::initCallback},
        {"loginCallback", &GameManager::loginCallback}, {"payCallback", &GameManager::payCallback},
        {"exitCallback", &GameManager::exitCallback}, {"getServersCallback", &GameManager::getServersCallback},
        {"selectServerCallback", &GameManager::selectServerCallback},
        {"loginCallbackios", &GameManager::loginCallbackios}, {"ZarboAdCallback", &GameManager::ZarboAdCallback}};
    boost::system::error_code ec;
    JsonValue result = parseForeign(text, ec);
    if (ec) return process().log.error("the host's " + callback + " is no JSON: " + ec.message());
    for (auto& row : rows)
        if (row.name == callback) return (this->*row.handler)(result);
    process().log.error("the host calls \"" + callback + "\", which nobody knows");
}

static int codeOf(Json result) { return result["resultCode"].number(); }

// --- start and sign-in ---

void GameManager::initSDK(Handler<bool> initback) {
    initback_ = std::move(initback);
    if (!isInit) sdk().init(object, "initCallback", "loginCallback", "payCallback");
}

void GameManager::initCallback(Json result) {
    sdk().SetChannel(result["channel"].text(), result["url"].text());
    isInit = codeOf(result) == PemrixSDK::Type_Init_Success;
    process().log.info(isInit ? "the publisher's SDK is ready" : "the publisher's SDK did not start");
    initback_(isInit);
}

void GameManager::login(const std::string&, LoginBack callback) {
    if (review()) return;
    if (!isInit) {
        initSDK(initback_);
        invoke(3, &GameManager::checkInitSdk);
    }
    loginback_ = std::move(callback);
    sdk().login("login");
}

void GameManager::checkInitSdk() {
    if (isInit) {
        cancelInvokes();
        return sdk().login("login");
    }
    initSDK(initback_);
    invoke(3, &GameManager::checkInitSdk);
}

void GameManager::loginCallback(Json result) { // the token must never reach a log
    int code = codeOf(result);
    if (code == PemrixSDK::Type_Login_Fail) return process().log.info("登录失败.");
    sdk().isLogin = code == PemrixSDK::Type_Login_Success;
    if (!sdk().isLogin) return GlobalTools::current().load(GlobalTools::LoginStage);
    Json data = result["data"];
    std::string uid = data["uid"].text(), channel = data["channel"].text(), channelUid = data["channelUid"].text();
    if (Json key = data["extendInfo"]["brio_openkey"]) {
        GlobalTools::current().OPEN_ID = channelUid;
        GlobalTools::current().OPEN_KEY = key.text();
    }
    process().log.info("signed in: " + data["nickName"].text() + " " + uid + " " + channel + " " + channelUid + " " +
                       data["customParams"].text());
    loginMsg = {};
    loginMsg.userName = uid;
    loginMsg.channel = channel;
    loginMsg.channelUid = channelUid;
    loginMsg.productId = data["productId"].text();
    loginMsg.setToken(data["accessToken"].text());
    Publisher::statistic("active", sdk().GetChannel(), uid, "zarbo");
    loginback_(channel.empty() ? sdk().GetChannel() : channel, uid);
}

void GameManager::loginCallbackios(Json result) {
    process().http().get(
        sdk().GetChannelUrl() + "/Tool_Version/getInfo/token/" + Http::escape(result["data"].text()) + "/type/2",
        {this, [this](const HttpRequest& answer) {
             boost::system::error_code ec;
             JsonValue all = answer.ok() ? boost::json::parse(answer.body, ec) : JsonValue();
             Json data = Json(all)["data"];
             if (!data) return;
             std::string guid = data["guid"].text();
             sdk().isLogin = true;
             loginMsg = {};
             loginMsg.userName = guid;
             loginMsg.channel = "zarbo";
             loginMsg.channelUid = data["username"].text();
             Publisher::statistic("active", "zarbo", guid);
             loginback_("zarbo", guid);
         }});
}

void GameManager::logout() {
    if (!review()) sdk().logout("");
}

void GameManager::SendLogin(Handler<> lost) {
    loginMsg.channel = sdk().GetChannel();
    Socket->Send(CMD.Role_logins, loginMsg, std::move(lost));
}

// --- payment ---

bool GameManager::paying() const {
    constexpr double longest = 60; // seconds
    return paySince_ && process().real() - *paySince_ < longest;
}

void GameManager::pay(int amount, const std::string& itemName, const std::string& payId, std::string_view brings) {
    if (paying()) return Tip->show(tr("GameManager.paying"));
    auto answer = [=, this, brings = std::string(brings)] { order(amount, itemName, payId, brings); };
    if (sdk().asksToPay()) return answer();
    confirm(tr("GameManager.pay", amount, plain(itemName)), {this, answer});
}

void GameManager::order(int amount, const std::string& itemName, const std::string& payId, const std::string& brings) {
    paySince_ = process().real();
    payBrings_ = brings;
    k5payLoading = true;
    k5Amount = amount;
    k5ItemName = itemName;
    k5pinfo = payId;
    auto& role = *Data->role;
    sdk().pay(std::to_string(amount), itemName, role.server_id.text(), role.role_name, loginMsg.userName,
        role.level.text(), payId);
}

void GameManager::payCallback(Json result) {
    bool paid = codeOf(result) == PemrixSDK::Type_Pay_Success;
    process().log.info(paid ? "payment done" : "payment failed");
    if (!paid) paySince_ = {}; // after a success the game server sends what was bought
}

void GameManager::OnPayOrder(const Message& msg) { // pays for the open purchase only, and only once
    if (!std::exchange(k5payLoading, false) || !paying()) return;
    auto& role = *Data->role;
    sdk().payk5(msg.data()["game_orderid"].text(), msg.data()["game_sign"].text(), std::to_string(k5Amount), k5ItemName,
        role.server_id.text(), role.role_name, loginMsg.userName, role.level.text(), k5pinfo);
}

void GameManager::k5loaingAutoclear() {
    process().after(1, {this, [this] { k5payLoading = false; }});
}

// --- leaving the game ---

void GameManager::exit() {
    if (!review()) sdk().exit(object, "exitCallback");
}

void GameManager::quit(bool yes) {
    if (!yes) return;
    sdk().releaseResource();
    sdk().quitGame();
}

void GameManager::exitCallback(Json result) {
    if (codeOf(result) == PemrixSDK::Type_Exit_Channel) return quit(true); // it has asked the player already
    Dialog->show(tr("GameManager.exitCallback.title"), tr("GameManager.exitCallback.descTxt"),
        {this, &GameManager::quit});
}

// --- the rest ---

void GameManager::setExtData(const std::string& userExtData) { sdk().setExtData(userExtData); }

std::string GameManager::getApplicationContext() { return sdk().call("getApplicationContext"); }

void GameManager::getServersCallback(Json result) {
    if (codeOf(result) != PemrixSDK::Type_GetServers_Success) return process().log.info(result["desc"].text());
    for (const char* list : {"serverList", "userServerList"})
        for (Json s : result["serverInfos"][list])
            process().log.info(s["serverId"].text() + " " + s["productId"].text() + " " + s["serverName"].text());
}

void GameManager::selectServerCallback(Json result) {
    process().log.info(
        codeOf(result) == PemrixSDK::Type_SelectServer_Success ? "server selected" : result["desc"].text());
}

void GameManager::ZarboAdCallback(Json result) { process().log.info("advertisement: " + result["resultCode"].text()); }

static std::string nameOf(int gender) { return gender == 0 ? "gender_m" : gender == 1 ? "gender_f" : "gender_o"; }

void GameManager::Game_Register(const std::string& account, int gender, const std::string& age,
    const std::string& serverId, const std::string& accountType, const std::string& rolename) {
    sdk().call("registerReport", {account, nameOf(gender), age, serverId, accountType, rolename});
}

void GameManager::Game_Login(const std::string& account, int genders, const std::string& age,
    const std::string& serverId, int level, const std::string& rolename) {
    process().log.info("login report");
    sdk().call("loginReport", {account, nameOf(genders), age, serverId, std::to_string(level), rolename});
}

int GameManager::GetBatteryLevel() {
    std::string text;
    std::ifstream in(batteryFile);
    in >> text;
    int level = 0;
    if (readNumber(text, level)) return level;
    process().log.info(
        std::string("Failed to read battery power; ") + (text.empty() ? "there is none" : "it says " + text));
    return 1;
}

#include "hub/SessionHub.h"
#include "core/DataManager.h"
#include "core/DialogManager.h"
#include "core/GameManager.h"
#include "core/GlobalTools.h"
#include "core/PemrixSDK.h"
#include "core/PhoneState.h"
#include "core/RoleData.h"
#include "core/TipsManager.h"
#include "data/CacheData.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"

void SessionHub::onCreate() {
    auto& told = process().onBackground;
    std::erase_if(told, [](auto& h) { return !h; }); // those of earlier sessions
    told.emplace_back(this, &SessionHub::onBackground);
    Cache->InitHeroInfo();
}

void SessionHub::onEnable() {
    if (!Data->hero->Init) getRoleInfo();
}

// --- the bundle ---

void SessionHub::getRoleInfo() {
    gotInfoCount = 0;
    ask();
}

void SessionHub::ask() {
    cancelInvoke(&SessionHub::ask);
    if (gotInfo || !Socket) return;
    if (gotInfoCount > 3) return Tip->show(tr("SessionHub.late"));
    ++gotInfoCount;
    if (Socket->Send(CMD.Role_getInfo) != Sent::Held) invoke(2, &SessionHub::ask); // else after the next login
}

void SessionHub::onGetInfo(const Message& msg) {
    gotInfo = true;
    main->rows().applySections(msg.data());
}

void SessionHub::onChange(const Message& msg) { main->rows().applyChanges(msg["change"]); }

void SessionHub::onDailyInfo(const Message& msg) {
    Data->role->server_day = msg.data()["open_day"].number();
    Cache->flashHeroList();
    Socket->Send(CMD.Role_getInfo);
}

// --- away and back ---

void SessionHub::onBackground(bool away) {
    double now = process().clock.unix(), since = std::exchange(lastTime, away ? now : 0);
    if (away || since == 0) return;
    PhoneState::Instance()->ask();
    if (now - since <= 60 || !Socket) return;
    if (Socket->Connected())
        Socket->Send(CMD.Role_loginr, Manager->loginMsg);
    else
        Socket->showConnect(); // which logs in by itself
}

void SessionHub::onlogin(const Message&) {
    Socket->Send(CMD.RoleExplore_balance);
    if (!gotInfo) invoke(2, &SessionHub::getRoleInfo); // what was held back may bring it
}

// --- the server shows the player out ---

void SessionHub::signOut() {
    if (PemrixSDK::Instance()->isLogin)
        Manager->logout(); // its answer leads to the login
    else
        GlobalTools::now().load(GlobalTools::LoginStage);
}

void SessionHub::onKickInfo(const Message&) {
    Dialog->show(tr("SystemDialogTitle"), tr("IndexMain.onKickInfo.tip"), {this, [this](bool) { signOut(); }}, DialogManager::Yes);
}

void SessionHub::onWarn(const Message& msg) {
    Json data = msg.data();
    bool quits = data["quit"].number() == 1, leaves = !data.has("quit") && data["logout"].number() == 1;
    Dialog->show(tr("DialogDefaultTitle"), data["msg"].text(),
        {this,
            [this, quits, leaves](bool) {
                if (quits) Manager->exit();
                if (leaves) signOut();
            }},
        DialogManager::Yes);
}

// --- the rest ---

void SessionHub::sendMsg() {
    if (sendList.empty()) return;
    Socket->Send(sendList.front());
    sendList.pop_front();
    invoke(.02f, &SessionHub::sendMsg);
}

void SessionHub::onPayOrder(const Message& msg) { Manager->OnPayOrder(msg); }
void SessionHub::onEcho(const Message& msg) { process().log.info(boost::json::serialize(msg.all)); }

#include "hub/session/SessionHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/older/Trials.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/PhoneState.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"

void SessionHub::onCreate() {
    auto& told = process().onBackground;
    std::erase_if(told, [](auto& h) { return !h; }); // of earlier sessions
    told.emplace_back(this, &SessionHub::onBackground);
    Cache->InitHeroInfo();
    if (Socket) Socket->onSignedOut = {this, &SessionHub::signOut};
}

void SessionHub::onEnable() {
    if (Socket && Socket->Connected() && !Socket->signedIn()) Socket->signIn(); // the connection was lost meanwhile
    if (!Data->hero->Init) getRoleInfo();
}

// --- the player's data ---

void SessionHub::getRoleInfo() {
    gotInfoCount = 0;
    ask();
}

void SessionHub::ask() {
    cancelInvoke(&SessionHub::ask);
    if (gotInfo || !Socket) return;
    if (gotInfoCount && main->inBattle()) return invoke(2, &SessionHub::ask); // the answer waits for the end
    constexpr int quick = 4;
    float next = gotInfoCount < quick ? 2 : 30;
    if (gotInfoCount++ == quick) {
        Tip->show(tr("SessionHub.late"));
        return invoke(next, &SessionHub::ask);
    }
    Handler<> lost{this, [] {}}; // With a "lost" handler, a silent connection is noticed.
    if (Socket->Send(CMD.Role_getInfo, lost) != Sent::Held) invoke(next, &SessionHub::ask); // else the login asks
}

void SessionHub::onGetInfo(const Message& msg) {
    gotInfo |= !msg.data().members().empty();
    main->rows().applySections(msg.data());
    if (gotInfo) Socket->unknown(*main, false);
}

void SessionHub::onChange(const Message& msg) {
    changing = msg.command;
    main->rows().applyChanges(msg["change"]);
}

// A list that is open at midnight gets the rows of the new day, which have an order of their own.
static void renewLists(Node& n) {
    if (auto* list = dynamic_cast<List*>(n.touchArea())) list->used = false;
    for (auto& child : n.children())
        renewLists(*child);
}

void SessionHub::onDailyInfo(const Message& msg) {
    Data->role->server_day = msg.data()["open_day"].number();
    Cache->flashHeroList();
    renewLists(main->node());
    Socket->Send(CMD.Role_getInfo);
}

// --- in the background ---

void SessionHub::onBackground(bool away) {
    const int now = Data->role->now(), since = std::exchange(lastTime, away ? now : 0);
    if (away || since == 0) return;
    PhoneState::Instance()->ask();
    if (now - since <= 60 || !Socket) return;
    if (Socket->Connected())
        Socket->signIn();
    else
        Socket->showConnect(); // signs in again by itself
}

// Answers and changes that were lost with the connection are never repeated, so everything is requested again; also
// after a new day has begun.
void SessionHub::onlogin(const Message& msg) {
    const int before = Data->role->server_day;
    if (!msg.data().empty()) {
        Data->role->initData(msg.data().value());
        Data->role->init();
    }
    if (const int today = Data->role->server_day; before && today > before)
        Socket->receive({std::string(CMD.Daily_init), {{"data", {{"open_day", today}}}}});
    Socket->Send(CMD.RoleExplore_balance);
    Socket->unknown(*main, true); // blocks taps until the player's data is known again
    gotInfo = false;
    getRoleInfo();
}

// --- the server ends the session ---

void SessionHub::signOut() {
    if (Socket) Socket->sessionOver();
    if (!PemrixSDK::Instance()->isLogin) return toLogin();
    Manager->logout(); // its callback leads to the login
    invoke(5, &SessionHub::toLogin);
}

void SessionHub::toLogin() {
    PemrixSDK::Instance()->isLogin = false; // also if it hasn't answered, or the login would offer no new sign-in
    GlobalTools::current().load(GlobalTools::LoginStage);
}

void SessionHub::onKickInfo(const Message&) {
    tellEnd("SystemDialogTitle", tr("IndexMain.onKickInfo.tip"), {this, &SessionHub::signOut});
}

void SessionHub::onWarn(const Message& msg) {
    Json data = msg.data();
    if (data["quit"].number() == 1)
        tellEnd("DialogDefaultTitle", data["msg"].text(), {this, [] { Manager->exit(); }});
    else if (!data.has("quit") && data["logout"].number() == 1)
        tellEnd("DialogDefaultTitle", data["msg"].text(), {this, &SessionHub::signOut});
    else
        warn(data["msg"].text());
}

void SessionHub::warn(const std::string& why) {
    if (!Dialog->isActive()) return notice(why);
    process().after(.2f, {this, [this, why] { warn(why); }}); // the player is being asked something
}

void SessionHub::tellEnd(const char* title, const std::string& why, Handler<> then) {
    notice(why, std::move(then), {.title = tr(title)});
}

// --- the rest ---

void SessionHub::sendMsg() {
    if (sendList.empty()) return;
    Socket->Send(sendList.front());
    sendList.pop_front();
    invoke(.02f, &SessionHub::sendMsg);
}

void SessionHub::onPayOrder(const Message& msg) { Manager->OnPayOrder(msg); }
void SessionHub::SendTestMessage() { Socket->Send(CMD.Test_Echo, Player{12, "xx"}); }
void SessionHub::onEcho(const Message& msg) { process().log.info(boost::json::serialize(msg.all)); }

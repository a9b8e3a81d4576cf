// Start and end of a session: requests all data of the player and hands it to the features, signs in again after a long
// time in the background, and tells the player if the server ends the session.
#pragma once
#include "hub/HubPart.h"

class SessionHub : public HubPart {
public:
    void getRoleInfo(); // repeated until there is an answer; at first quickly, then every 30 seconds
    void signOut();     // back to the login scene
    void tellEnd(const char* title, const std::string& why, Handler<> then); // tells the player that it has ended
    void onCreate() override;
    void onEnable() override;

    std::string changing; // command of the message that brought the newest change

    // Commands without data; one is sent every 0.02 s.
    std::deque<std::string> sendList;
    void sendMsg();

    // For buttons of the developers.
    void SendTestMessage();
    void SendTest2Message() { Socket->Send(CMD.Test_Combat, {{"id", 11307}, {"type", 1}}); }

private:
    void onChange(const Message& msg);
    void onGetInfo(const Message& msg);
    void onDailyInfo(const Message& msg);
    void onlogin(const Message& msg);
    void onKickInfo(const Message& msg);
    void onWarn(const Message& msg);
    void warn(const std::string& why);
    void onPayOrder(const Message& msg);
    void onEcho(const Message& msg);
    Replies replies{this, {
                              {CMD.Change, {this, &SessionHub::onChange}},
                              {CMD.Role_getInfo, {this, &SessionHub::onGetInfo}},
                              {CMD.Daily_init, {this, &SessionHub::onDailyInfo}},
                              {CMD.Role_loginr, {this, &SessionHub::onlogin}},
                              {CMD.Role_kick, {this, &SessionHub::onKickInfo}},
                              {CMD.Role_warn, {this, &SessionHub::onWarn}},
                              {CMD.K5Pay_order, {this, &SessionHub::onPayOrder}},
                              {CMD.Test_Echo, {this, &SessionHub::onEcho}},
                          }};
    void ask();
    void toLogin();
    void onBackground(bool away);
    bool gotInfo = false;
    int gotInfoCount = 0;
    int lastTime = 0; // when the game went into the background; 0: it is visible
};

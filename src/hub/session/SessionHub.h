// How a session starts and ends: asks for the bundle with all that the player has, hands it to the features, logs in
// again after a long absence, and tells the player when the server shows them out.
#pragma once
#include "hub/HubPart.h"

class SessionHub : public HubPart {
public:
    void getRoleInfo(); // until an answer has come, at last every half a minute
    void signOut();     // to the login
    void tellEnd(const char* title, const std::string& why, Handler<> then); // says that the session is over
    void onCreate() override;
    void onEnable() override;

    // Commands without data, one every 0.02 s
    std::deque<std::string> sendList;
    void sendMsg();

    // For buttons of the developers
    void SendTestMessage();
    void SendTest2Message() { Socket->Send(CMD.Test_Combat, {{"id", 11307}, {"type", 1}}); }

private:
    void onChange(const Message& msg);
    void onGetInfo(const Message& msg);
    void onDailyInfo(const Message& msg);
    void onlogin(const Message& msg);
    void onKickInfo(const Message& msg);
    void onWarn(const Message& msg);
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
    double lastTime = 0; // of the device, when the player went away; 0: is here
};

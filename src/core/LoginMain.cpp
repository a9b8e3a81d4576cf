#include "core/LoginMain.h"
#include "core/DataManager.h"
#include "core/GameManager.h"
#include "core/GlobalTools.h"

void LoginMain::onCreate() {
    if (!GlobalTools::now().GotoInitDate()) return;
    Data->clearAllData();
    Socket->InitHandler();
    loginBtn->onClick = {this, &LoginMain::LoginGame};
}

void LoginMain::onStart() { LoginGame(); }

void LoginMain::LoginGame() {
    stateTxt->set("登录中……");
    Manager->login("", {this, &LoginMain::onSignedIn});
}

void LoginMain::onSignedIn(const std::string& channel, const std::string& user) {
    stateTxt->set("连接服务器……");
    Manager->loginMsg.channelEx = channel;
    answerTxt->set(user);
    ConnectSocket({this, &LoginMain::onConnected});
}

void LoginMain::onConnected(bool good) {
    stateTxt->set(good ? "已连接，正在进入……" : "连接失败，请重试");
    if (good) Manager->SendLogin();
}

void LoginMain::loginCallBack(const Message& msg) {
    stateTxt->set("服务器的回复：");
    answerTxt->set(plain(compact(msg.data().value())));
}

// The first screen of each day: a server, chosen already, and the button to enter it. It connects as soon as a server
// is shown, so that entering is quick.
#pragma once
#include "core/login/ServerInfo.h"
#include "core/session/Replies.h"

class LoginMain;
class ServerListPanel;

// The ages for which the game is meant.
class Notice16Panel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> contentTxt{this, "contentTxt"};
};

class ServerSelectPanel : public BaseBehaviour {
public:
    Field<Node> logo{this, "logo"};
    Field<Button> selectBtn{this, "selectBtn"};
    Field<Sprite> stateIcon{this, "selectBtn/stateIcon"};
    Field<Label> serverNumTxt{this, "selectBtn/serverNumTxt"}, serverNameTxt{this, "selectBtn/serverNameTxt"},
        clickTxt{this, "selectBtn/clickTxt"};
    Field<Button> enterBtn{this, "enterBtn"}, noticeBtn{this, "noticeBtn"}, testBtn{this, "testBtn"};
    Field<Label> notice{this, "noticeBtn/notice"}, Intranet{this, "testBtn/Intranet"};
    Field<Button> notice16Btn{this, "notice16Btn"};
    Fields<Button> links{this, "link#Btn", 4};
    Field<Notice16Panel> notice16Content{this, "notice16Content", Hidden};
    Link<ServerListPanel> serverList{this};
    Around<LoginMain> login{this};
    Replies replies{this, {
                              {CMD.Role_getUid, {this, &ServerSelectPanel::getUidCallBack}},
                              {CMD.Role_version, {this, [](const Message&) {}}},
                          }};

    ServerInfo nowInfo;    // the server shown
    bool selected = false; // nowInfo can be entered

    void onCreate() override;
    void onStart() override { showTest(); }
    void showServerInfo(const ServerInfo& info);
    static void explain(const ServerInfo& info); // tells the player why it cannot be entered
    void delayConnect();
    void getUidCallBack(const Message& msg);
    void reportPemrix();

    // Nothing comes here at present.
    void movieImage(Node& target, int count, Vec2 from); // lets a picture fly in
    void showRing() {}
    void checkSend() {}
    void onClick4() {}

private:
    void onSelect();
    void onEnter();
    void onConnected(bool good);
    void enter();
    void onLoginLost();
    void showTest(); // for developers, who may choose any server
    void enableButtons();
    void offerAgain();
    void say(std::string_view key);
    bool isFirst = false;                  // a new role was reported to the publisher
    bool entering_ = false;                // enter as soon as there is a connection
    bool failed_ = false;                  // the player was told that connecting failed
    bool lost_ = false;                    // the connection broke while the player was entering
    std::vector<Vec2> places_;             // used by movieImage
    std::vector<Ref<Animation>> pictures_; // they start to move when all have arrived
};

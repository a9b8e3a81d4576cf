// The first screen that a player sees each day: the server chosen for them, and the way in. Showing a server connects
// to it at once, so that entering is quick.
#pragma once
#include "core/login/ServerInfo.h"
#include "core/session/Replies.h"

class LoginMain;
class ServerListPanel;

// For which ages the game is meant.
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

    ServerInfo nowInfo;    // the entry shown
    bool selected = false; // it can be entered

    void onCreate() override;
    void onStart() override { showTest(); }
    void showServerInfo(const ServerInfo& info);
    static void explain(const ServerInfo& info); // why it cannot be entered
    void delayConnect();
    void getUidCallBack(const Message& msg);
    void reportPemrix();

    // Nothing comes here at present.
    void movieImage(Node& target, int count, Vec2 from); // an entrance
    void showRing() {}
    void checkSend() {}
    void onClick4() {}

private:
    void onSelect();
    void onEnter();
    void onConnected(bool good);
    void enter();
    void onLoginLost();
    void showTest(); // servers may be chosen
    void enableButtons();
    void offerAgain();
    void say(std::string_view key);
    bool isFirst = false;                  // a new role was reported
    bool entering_ = false;                // as soon as the connection is there again
    bool failed_ = false;                  // the player knows that there is none
    bool noticed_ = false;                 // the notices have come up; those of another server are the same
    std::vector<Vec2> places_;             // of movieImage
    std::vector<Ref<Animation>> pictures_; // that move once all have come
};

// Signs the player in and shows what the game server answers.
#pragma once
#include "core/Replies.h"

class LoginMain : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, stateTxt{this, "stateTxt"}, answerTxt{this, "answerTxt"};
    Field<Button> loginBtn{this, "loginBtn"};
    Replies replies{this, {{CMD.Role_logins, {this, &LoginMain::loginCallBack}}}};

    void onCreate() override;
    void onStart() override;

private:
    void LoginGame();
    void onSignedIn(const std::string& channel, const std::string& user);
    void onConnected(bool good);
    void loginCallBack(const Message& msg);
};

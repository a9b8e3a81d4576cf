// A new player chooses one of five classes and a name here.
#pragma once
#include "core/session/Replies.h"

class LoginMain;

class CreatePanel : public BaseBehaviour {
public:
    Field<Label> branchTxt{this, "Container/majorImg/txt"}, tipTxt{this, "Container/nameBg/tipTxt"};
    Field<Animation> avatarImg{this, "Container/avatarImg"}; // figure of the chosen class
    Field<Sprite> majorImg{this, "Container/majorImg"};      // the emblem of the class
    Field<Label> nameTxt{this, "Container/majorImg/nameTxt"}, placeTxt{this, "Container/majorImg/placeTxt"};
    Field<Label> majorTxt{this, "Container/majorTxt"};
    Fields<Button> heroBtns{this, "Container/heroBtn#", 5};
    Fields<Animation> strangers{this, "Container/heroBtn#/figure", 5}; // on the hill; the chosen one walks down
    Fields<Sprite> majors{this, "Container/major#", 3};                // the jobs to which the class can rise
    Fields<Label> majorTxts{this, "Container/majorTxt#", 3};
    Field<Input> username{this, "Container/nameBg/username"};
    Field<Button> randomBtn{this, "Container/nameBg/randomBtn"}, goBtn{this, "Container/goBtn"};
    Field<Button> serverBtn{this, "serverBtn"}; // back to the choice of a server
    Around<LoginMain> login{this};
    Replies replies{this, {{CMD.Role_register, {this, &CreatePanel::regCallBack}}}};

    void onCreate() override;
    void onStart() override;
    void show(const std::string& nameStr);
    void leave(
        Handler<> enter); // The account has a role. If it isn't the chosen one, the player reads why, then enters.
    void showMajorInfo(int major);
    void enterMovie(Node& target); // the widget slides in from the left
    void getRandomName();
    void regCallBack(const Message& msg);

private:
    void go();
    JsonObject choice() const;
    void enrol();
    void onEnrolLost();
    void onLost();
    void offerAgain();
    void onConnected(bool good);
    void signIn();
    void onSignInLost();
    void leaveServer();
    void comeDown(const Node& from);
    Vec2 front_;           // place of the chosen figure
    std::string _username; // the account
    int _selectMajor = 1;
    bool again_ = false; // register as soon as the sign-in is done
    JsonObject sent_;    // the choice that was sent and not refused: this role may exist
    std::vector<std::string> nameFirst, nameSecond;
};

// The king gives the two seats beside him to friends of his faction. A consort stays until the next court is called.
#pragma once
#include "core/session/Replies.h"
#include "pieces/people/Seat.h"
#include "social/friends/FirendPanel.h"

class LeagueSetPositionPanel;

// The list from which the king chooses a friend.
class FirendPrincessPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> defaultTxt{this, "defaultTxt"};
    Field<FirendScrollView> list{this, "list"};
    void show(int side); // 0: the left seat, 1: the right one
    void onEnable() override;

private:
    void showFriends();
    Around<LeagueSetPositionPanel> panel_{this};
    int selectIndex_ = 0;
};

class LeagueSetPositionPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt{this, "defaultTxt"};
    Fields<Seat> seat{this, "seat#", 2};
    Fields<Button> selectBtn{this, "seat#/selectBtn", 2};
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    Field<FirendPrincessPanel> fiendPanel{this, "fiendPanel", Hidden};
    void show();
    void choose(int side, const FirendData::FirendInfo& who); // ignored if they already have the other seat
    void onCreate() override;

private:
    void showSeat(size_t side, const std::string& uid, const std::string& name, const std::string& mod, int quality);
    void save();
    Around<class LeagueHonorPanel> court_{this};
    std::string names_[2];
};

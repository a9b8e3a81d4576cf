// The square of the town: friends who are in the game stand about, with others who pass by, and live a little.
#pragma once
#include "core/session/Replies.h"
#include "social/friends/CityAvatar.h"
#include "social/friends/FirendData.h"

class CityPanel : public BaseBehaviour {
public:
    Field<Node> crowd{this, "crowd"};
    Field<Label> title{this, "title"}, countTxt{this, "countTxt"};
    Field<Button> btn3{this, "btn3"}; // to the events
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onOnlineBack(const Message& msg);
    void creatHeros(const FirendData::Online& info);
    void showRun(); // each second one of them does something
    std::string getRandomName();
    Replies replies{this, {{CMD.Friend_online, {this, &CityPanel::onOnlineBack}}}};
    std::vector<Ref<CityAvatar>> heroList;
    bool crowded = false; // which was told
    std::vector<std::string> nameFirst, nameSecond;
    Template<CityAvatar> heroPrefab{"CityAvatar"};
};

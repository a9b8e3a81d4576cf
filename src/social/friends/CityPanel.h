// The square of the town: friends who are online stand there among passers-by, talk and move.
#pragma once
#include "core/session/Replies.h"
#include "social/friends/CityAvatar.h"
#include "social/friends/FirendData.h"

class CityPanel : public BaseBehaviour {
public:
    Field<Node> crowd{this, "crowd"};
    Field<Label> title{this, "title"}, countTxt{this, "countTxt"};
    Field<Button> btn3{this, "btn3"}; // leads to the events
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onOnlineBack(const Message& msg);
    void creatHeros(const FirendData::Online& info);
    void showRun(); // once a second: one figure does something
    std::string getRandomName();
    std::vector<std::string> namesOfStrangers() const;
    Replies replies{this, {{CMD.Friend_online, {this, &CityPanel::onOnlineBack}}}};
    std::vector<Ref<CityAvatar>> heroList;
    Ref<CityAvatar> greeted_; // the last passer-by in the back to whom the player has said hello
    bool crowded = false;     // the log has a warning that not all friends fit on the square
    std::vector<std::string> nameFirst, nameSecond;
    std::vector<std::string> names_; // those that nobody on the square has yet
    Template<CityAvatar> heroPrefab{"CityAvatar"};
};

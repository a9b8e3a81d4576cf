// The world map: the areas that the player has reached, and the sites in each.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"

struct main;

class WorldItem : public BaseBehaviour { // a site
public:
    Field<Button> itself{this, ""};
    Field<Sprite> sign{this, "sign"}, aSign{this, "aSign", Hidden}; // aSign: marks the heroes' site
    Field<Label> title{this, "title"};
    Field<Label> starTxt{this, "starTxt"};
    int id = 0;
    bool isGray = false; // not open yet
    void show(const ::main& site);
    void showGray();
    void showStar(const std::string& value); // value: numbers of the lit stars, separated by ","
};

class WorldSelectPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the landscape behind the sites
    Field<Label> title{this, "title"}, levelTxt{this, "levelTxt"};
    Field<Button> backBtn{this, "backBtn"};
    Fields<WorldItem> worldItems{this, "worldItem#", 10};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // to the previous and the next area
    void show(int area);
    void onCreate() override;

private:
    void choose(const WorldItem& item);
    void toRoad();
    void onList(const Message& msg);
    Replies replies{this, {{CMD.RoleExplore_start, {this, [this](const Message&) { toRoad(); }}}}};
    int nowCount = 0; // id of the shown area
};

class WorldArea : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> sign{this, "sign"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Sprite> fight{this, "fight", Hidden}; // marks the heroes' area
    void show(const ::main& first, bool here);
};

class WorldPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Fields<WorldArea> maps{this, "m#", 9, Hidden};
    Field<WorldSelectPanel> selectPanel{this, "selectPanel", Hidden};
    void onCreate() override;
    void onEnable() override;
};

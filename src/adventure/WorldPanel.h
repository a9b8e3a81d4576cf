// The world map: the areas that the player has reached, and the sites of each.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"

struct main;

class WorldItem : public BaseBehaviour { // a site
public:
    Field<Button> itself{this, ""};
    Field<Sprite> sign{this, "sign"}, aSign{this, "aSign", Hidden}; // aSign: the heroes are there
    Field<Label> title{this, "title"};
    Field<Label> starTxt{this, "starTxt"};
    int id = 0;
    bool isGray = false; // still shut
    void show(const ::main& site);
    void showGray();
    void showStar(const std::string& value); // list "," of the stars that are lit
};

class WorldSelectPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the land through which they lie
    Field<Label> title{this, "title"}, levelTxt{this, "levelTxt"};
    Field<Button> backBtn{this, "backBtn"};
    Fields<WorldItem> worldItems{this, "worldItem#", 10};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // to the area before, to the next one
    void show(int area);
    void onCreate() override;

private:
    void choose(const WorldItem& item);
    void onList(const Message& msg);
    Replies replies{this, {{CMD.RoleExplore_getlist, {this, &WorldSelectPanel::onList}}}};
    int nowCount = 0; // the area
};

class WorldArea : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> sign{this, "sign"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Sprite> fight{this, "fight", Hidden}; // the heroes are there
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

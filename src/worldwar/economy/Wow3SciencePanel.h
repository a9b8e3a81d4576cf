// The sciences of the main city are stars, on three skies with two constellations each. Lines lead from known sciences
// to those that they open. Two sciences can be researched at a time, so there are two telescopes; an idle one is
// lowered. The troops stand at the bottom.
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "worldwar/army/troops/Troop.h"
#include "worldwar/economy/Science.h"
#include "worldwar/economy/SciencePopups.h"
#include "worldwar/economy/ScienceStrip.h"

class Wow3ScienceDetailItem : public BaseBehaviour {
public:
    enum State { None, Known, Top, Runs, Open, Closed };
    Field<Button> itself{this, ""};
    Field<Sprite> flash{this, "flash", Hidden}, star{this, "star"}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Sprite> clock{this, "clock", Hidden};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden};
    Field<Sprite> lock{this, "lock", Hidden}; // falls when the science opens
    Field<Moves> moves{this, "star"};
    std::vector<int> ids; // one science, or several that share the star
    void show(const Sciences& all);
    void flare();  // a level is reached
    void unfold(); // the science has opened
    State state() const { return state_; }

private:
    State state_ = None;
};

// A telescope and its scholar.
class ScienceScope : public BaseBehaviour {
public:
    Field<Sprite> tripod{this, "tripod"}, tube{this, "tube"};
    Field<Animation> scholar{this, "scholar"};
    void aim(const Vec2* at, Sprite& beam); // at: the star on the canvas; null: the telescope is idle
    void onCreate() override;

private:
    float turn_ = 0;
};

class Wow3ScienceTroop : public Wow3MainItem {
public:
    Field<Sprite> camp{this, "camp"}, tag{this, "tag"};
    Field<Label> setTxt{this, "setTxt", Hidden};
    int troop = 0; // 0: locked
    void show(const WorldWarArmyData::Troop* info);
};

class Wow3SciencePanel : public BaseBehaviour {
public:
    static constexpr int exchange = 29; // this science opens the exchange of resources
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn{this, "tabBtn#", {"page1", "page2", "page3"}};
    Fields<Sprite> beam{this, "beam#", 2, Hidden};
    Fields<Node> lines{this, "page#/lines", 3};
    Fields<Wow3ScienceDetailItem> Grid1{this, "page1/Grid1/item#", 7}, Grid2{this, "page1/Grid2/item#", 7},
        Grid3{this, "page2/Grid3/item#", 4}, Grid4{this, "page2/Grid4/item#", 3}, Grid5{this, "page3/Grid5/item#", 3},
        Grid6{this, "page3/Grid6/item#", 3};
    Field<Wow3ScienceDetailItem> item4567{this, "page1/item4567"};
    Fields<Label> armyTxt{this, "page1/armyTxt#", 2}, resTxt{this, "page2/resTxt#", 2},
        baseTxt{this, "page3/baseTxt#", 2};
    Fields<ScienceScope> scope{this, "scope#", 2};
    Field<Label> listTxt{this, "listTxt"}; // number of running researches
    Fields<Wow3ScienceTroop> mainList{this, "downGrid/mainItem#", 4};
    Fields<Sprite> spark{this, "spark#", 4, Hidden};
    Field<Moves> moves{this, "stage"};
    Field<Sprite> kuang{this, "kuang", Hidden}; // marks the science that the player was sent to
    Field<Wow3ScienceMissionPanel> missionPanel{this, "missionPanel"};
    Field<Wow3ScienceAllpopupPanel> popupAllPanel{this, "popupAllPanel", Hidden};
    Field<Wow3SciencePopupPanel> popupPanel{this, "popupPanel", Hidden};

    int skipId = 0;                  // framed by the next answer: a science; 0: none; -1: the same as before
    int opens = 0;                   // the next answer opens the window of this science; 0: none
    void look(int tab, int science); // tab: 1 to 3
    Sciences sciences() const;       // empty until the server has told them
    std::string starOf(const std::vector<int>& ids) const; // name of the star's picture
    void research(int id);
    void hurry(int id); // finishes at once, after a confirmation
    void techDone(const std::vector<int>& changed);
    void renew() { replies.ask(); }
    Wow3ScienceDetailItem* itemOf(int science) const; // null: the science has no star
    void onCreate() override;
    void onUpdate() override;
    void onDisable() override;

private:
    struct Line {
        Ref<Sprite> picture;
        int from, to; // ids of sciences; from 0: the city's beacon
    };
    void open(Wow3ScienceDetailItem& item);
    int pageOf(const Wow3ScienceDetailItem& item) const; // counted from 0
    void onTech(const Message& msg);
    void onTroop(const Message&);
    void onUpgradeTech(const Message& msg);
    void askTroops(const Message&) { Socket->Send(CMD.WorldWar_troop, {{"go", 0}}); }
    void showScience();
    void showWork(); // updates telescopes, lines and running researches
    void drawLines();
    void redrawPopups();
    void closePopups();
    float runLight(const std::vector<int>& changed); // along the opening lines; returns the seconds that it takes
    std::vector<Ref<Wow3ScienceDetailItem>> itemList_;
    std::vector<Line> lines_;
    float aimed_ = 0; // height of the canvas for which the telescopes were aimed; 0: they were not
    Replies replies{this, {
                              {CMD.WorldWar_tech, {this, &Wow3SciencePanel::onTech}, Replies::State},
                              {CMD.WorldWar_troop, {this, &Wow3SciencePanel::onTroop}},
                              {CMD.WorldWar_conscriptdone, {this, &Wow3SciencePanel::askTroops}},
                              {CMD.WorldWar_finish, {this, &Wow3SciencePanel::askTroops}},
                          }};
};

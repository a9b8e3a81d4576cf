// What the war is worth fighting for: targets, login days, the ranking of the sieges, and the season. Each is a page in
// one hall, around an hourglass; the tabs under the thumb stay.
//
//   main->worldSociety->showWow3TargetPanel();
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "hub/Bars.h"
#include "pieces/rows/TaskList.h"
#include "worldwar/society/news/WowSeasonPanel.h"

class Wow3TargetTab : public BaseBehaviour {
public:
    Field<Toggle> itself{this, ""};
    Field<Label> txt{this, "txt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
};

// What stays while the pages change.
class Wow3TargetTabsPanel : public BaseBehaviour {
public:
    Field<ResBar> res{this, "res"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Wow3TargetTab> tabBtn1{this, "tabs/tabBtn1"}, tabBtn10{this, "tabs/tabBtn10"},
        tabBtn13{this, "tabs/tabBtn13"}, tabBtn14{this, "tabs/tabBtn14"}; // targets, by type
    Field<Wow3TargetTab> tabBtn4{this, "tabs/tabBtn4"}, tabBtn5{this, "tabs/tabBtn5"}, tabBtn6{this, "tabs/tabBtn6"},
        tabBtn3{this, "tabs/tabBtn3"};
    static constexpr int count = 8;
    std::array<Wow3TargetTab*, count> all() const; // in the order in which they stand
    void place();                                  // those that are there
    void caption();
};

// What was reached is a chest that has come through the neck of the glass: those lie on the sand until they are opened.
using WarChests = Fields<Sprite>;

// The targets of one type.
class Wow3WonderfulRankPanel : public BaseBehaviour {
public:
    enum Type { Personal = 1, Alliance, World, Limited };
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Label> timeTxt{this, "timeTxt"}, closeTimeTxt{this, "closeTimeTxt"};
    Field<Label> countTxt{this, "countTxt"}; // how many rewards wait
    WarChests chest{this, "chest#", 3, Hidden};
    Field<TaskList> list{this, "list"};
    void turnTo(int type); // empty until the server tells them
    int type() const { return type_; }
    Handler<> changed; // where rewards wait

private:
    void show(const Message& msg);
    void ask();
    int type_ = Personal;
    Replies replies{this, {
                              {CMD.WorldWar_getTargetList, {this, &Wow3WonderfulRankPanel::show}, Replies::State,
                                  [this] {
                                      return JsonObject{{"type", type_}};
                                  }},
                          }};
};

class Wow3RuleMsgPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Scroll> scroll{this, "scroll"};
    Field<Label> MsgTxt{this, "scroll/MsgTxt"};
    Field<BaseAvatar> reader{this, "reader"}; // who has written them
    void onEnable() override;
};

// For so many days with a city of one's own.
class WowLoginRewardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, closeTimeTxt{this, "closeTimeTxt"};
    Field<Label> countTxt{this, "countTxt"}; // days until now
    WarChests chest{this, "chest#", 3, Hidden};
    Field<TaskList> list{this, "list"};
    Handler<> changed;
    void onEnable() override;

private:
    std::vector<Task> tasks();
    void renew();
    Replies replies{this, {{CMD.WorldWar_getinfo, {this, [this](const Message&) { renew(); }}}}}; // a day has passed
};

class Wow3TargetPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Wow3TargetTabsPanel> tabs{this, "Wow3TargetTabsPanel"};
    Field<Wow3WonderfulRankPanel> wonderPanel{this, "wonderPanel", Hidden};
    Field<Wow3RuleMsgPanel> ruleMsgPanel{this, "ruleMsgPanel", Hidden};
    Field<WowCityRankPanel> cityRankPanel{this, "cityRankPanel", Hidden};
    Field<WowLoginRewardPanel> loginRewardPanel{this, "loginRewardPanel", Hidden};
    Field<WowSeasonPanel> SeasonPanel{this, "SeasonPanel", Hidden};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void turnTo(Wow3TargetTab& tab);
    void showPanel(Node& page);
    void showTabs();
    void showTips();
    Replies replies{this, {{CMD.WorldWar_getinfo, {this, [this](const Message&) { showTabs(); }}}}};
};

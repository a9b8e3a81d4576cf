// The goals of the world war: targets, login days, the ranking of sieges, and the season. Their pages share one hall
// with an hourglass; the tabs at the bottom stay.
//
//   main->worldSociety->showWow3TargetPanel();
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "hub/Bars.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/TaskList.h"
#include "worldwar/society/news/WowSeasonPanel.h"

class Wow3TargetTab : public BaseBehaviour {
public:
    Field<Toggle> itself{this, ""};
    Field<Label> txt{this, "txt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
};

// The tabs below all pages.
class Wow3TargetTabsPanel : public BaseBehaviour {
public:
    Field<ResBar> res{this, "res"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Wow3TargetTab> tabBtn1{this, "tabs/tabBtn1"}, tabBtn10{this, "tabs/tabBtn10"},
        tabBtn13{this, "tabs/tabBtn13"}, tabBtn14{this, "tabs/tabBtn14"}; // types of targets
    Field<Wow3TargetTab> tabBtn4{this, "tabs/tabBtn4"}, tabBtn5{this, "tabs/tabBtn5"}, tabBtn6{this, "tabs/tabBtn6"},
        tabBtn3{this, "tabs/tabBtn3"};
    static constexpr int count = 8;
    std::array<Wow3TargetTab*, count> all() const; // in the order on the screen
    void place();                                  // places the visible tabs
    void caption();
};

// A reached target is a chest that has fallen through the neck of the hourglass. It lies on the sand until it is
// opened.
using WarChests = Fields<Sprite>;

// What makes a row of these lists a place in the sand: the chest comes out as far as the target is reached.
class WarTarget : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays"}, chest{this, "chest"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, countTxt{this, "countTxt"};
    Field<Node> rewards{this, "rewards", Hidden}; // they lie in a line of their own
    Field<GiftLine> gifts{this, "gifts"};
    void show(const Task& task);
};

// The targets of one type.
class Wow3WonderfulRankPanel : public BaseBehaviour {
public:
    enum Type { Personal = 1, Alliance, World, Limited };
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Label> timeTxt{this, "timeTxt"}, closeTimeTxt{this, "closeTimeTxt"};
    Field<Label> countTxt{this, "countTxt"}; // number of waiting rewards
    WarChests chest{this, "chest#", 3, Hidden};
    Field<TaskList> list{this, "list"};
    void turnTo(int type); // the page is empty until the server has answered
    int type() const { return type_; }
    Handler<> changed; // the places of waiting rewards have changed

private:
    void show(const Message& msg);
    void ask();
    void onCreate() override;
    int type_ = Personal;
    Replies replies{this, {
                              {CMD.WorldWar_getTargetList, {this, &Wow3WonderfulRankPanel::show}, Replies::State,
                                  [this] { return JsonObject{{"type", type_}}; }},
                          }};
};

class Wow3RuleMsgPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Scroll> scroll{this, "scroll"};
    Field<Label> MsgTxt{this, "scroll/MsgTxt"};
    Field<BaseAvatar> reader{this, "reader"}; // the figure that explains the rules
    void onEnable() override;
};

// A reward for a number of days with a city.
class WowLoginRewardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, closeTimeTxt{this, "closeTimeTxt"};
    Field<Label> countTxt{this, "countTxt"}; // days so far
    WarChests chest{this, "chest#", 3, Hidden};
    Field<TaskList> list{this, "list"};
    Handler<> changed;
    void onCreate() override;
    void onEnable() override;

private:
    std::vector<Task> tasks();
    void renew();
    Replies replies{this, {{CMD.WorldWar_getinfo, {this, [this](const Message&) { renew(); }}}}}; // a new day has begun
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

// What the player can still do today. The player's figure wakes up under a quilt. Each patch of it leads to a game
// mode; a cat sleeps on the first one with nothing left to do. The sun rises with the points of today's tasks, and
// chests stand on the window sill. The second tab lists the tasks.
#pragma once
#include "core/lists/Tabs.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/TaskList.h"

struct act_active_box;
struct act_active_day;

// A patch of the quilt: a game mode, and how often it can still be played today.
class DailyActiveItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> icon{this, "icon"}, cat{this, "cat", Hidden};
    Field<Button> goBtn{this, "goBtn"};
    Field<Label> nameTxt{this, "goBtn/Label"}, countTxt{this, "countTxt"}, timeTxt{this, "timeTxt"};
    struct State {
        int left = 0;          // how often it can still be played
        std::string count;     // the text for it
        std::string over = {}; // why it can't be played now; empty: it can
    };
    void show(const act_active_day& record, const State& state);
    bool open() const { return open_; }
    void sleep(bool on); // shows the cat instead of the icon
    void onCreate() override;

private:
    void go();
    Around<class DailyPanel> panel_{this};
    const act_active_day* record_ = nullptr;
    bool open_ = false;
};

class DailyActiveBox : public BaseBehaviour { // a chest on the window sill
public:
    Field<Button> itself{this, ""};
    Field<Sprite> roundLight{this, "roundLight", Hidden}, chest{this, "chest"};
    Field<Label> countTxt{this, "countTxt"}, getTxt{this, "getTxt", Hidden};
    void show(const act_active_box* row);
    void showPoint(int points);
    void showOpen() { isOpen = true; }
    bool isOpen = false;
    const act_active_box* info = nullptr;
};

class DailyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> sun{this, "sun"}, sill{this, "sill"};
    Field<Label> pointTxt{this, "sun/pointTxt"};
    Fields<DailyActiveBox> box{this, "box#", 5};
    Field<BaseAvatar> girl{this, "girl"};
    Field<Label> sayTxt{this, "sayTxt"};

    Tabs btn{this, "btn#", {"modes", "tasks"}};
    Field<TipSign> tipActive{this, "tipActive", Hidden};
    Field<Node> modes{this, "modes"};
    Field<Sprite> quilt{this, "modes/quilt"};
    Fields<DailyActiveItem> activeItem{this, "modes/activeItem#", 6};
    Field<Node> tasks{this, "tasks"};
    Field<TaskList> list{this, "tasks/list"};

    Field<Node> resTip{this, "resTip", Hidden}; // explains a chest or a mode
    Field<Label> needTxt{this, "resTip/needTxt"};
    Fields<ItemBox> rewards{this, "resTip/item#", 4, Hidden};

    void showTasks(); // opens the panel with the tab of the tasks
    void showDesc(const act_active_day& record);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onQuick(const Message& msg);
    void onInfo(const Message& msg);
    void onReward(const Message& msg);
    void onBox(const Message& msg);
    void showActive();
    void showLeft(); // in the title: how many modes or whether tasks are left today, whichever the player looks at
    void showPoint();
    void tapBox(size_t i);
    void tell(const std::string& what, std::string_view res, ItemBox::Number number);
    void hideTip() { resTip->setActive(false); }
    void speak();
    void turn(int side);
    Replies replies{this, {
                              {CMD.Role_quick, {this, &DailyPanel::onQuick}, Replies::State},
                              {CMD.ActActive_getinfo, {this, &DailyPanel::onInfo}, Replies::State},
                              {CMD.ActActive_reward, {this, &DailyPanel::onReward}},
                              {CMD.ActActive_box, {this, &DailyPanel::onBox}},
                          }};
    int points_ = -1; // points that the panel shows; -1: none yet
    int open_ = -1;   // modes that can still be played today; -1: not known yet
};

// Today's tasks for a list, as the server told them. Those with a reward to claim come first.
std::vector<Task> tasksOfToday();

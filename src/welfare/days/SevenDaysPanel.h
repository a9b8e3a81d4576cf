// The newcomer's week: a road of seven days from the mill to the old capital. It is morning as far as one has come.
// Below stands what the chosen day brings: its tasks, and its bargain.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/TaskList.h"
#include "welfare/days/WeekRoad.h"

struct act_seven_new;

class SevenDaysTab : public BaseBehaviour { // a stone on the road
public:
    Field<Button> itself{this, ""};
    Field<Sprite> flag{this, "flag", Hidden};
    Field<Label> dayTxt{this, "dayTxt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
};

class SevenDaysPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> night{this, "night"}, lights{this, "lights"}, light{this, "light"}, banner{this, "banner"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"}; // until the tasks end
    Field<Label> timeEndTxt{this, "timeEndTxt"};    // when their rewards are gone
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<SevenDaysTab> days{this, "day#", WeekRoad::days};
    Fields<BaseAvatar> walker{this, "walker#", 3};
    Field<BaseAvatar> prize{this, "prize", Hidden}; // who waits at the end
    Field<Label> prizeTxt{this, "prizeTxt", Hidden};
    Field<ItemBox> tomorrow{this, "tomorrow", Hidden}; // what the next day brings, over its place

    Field<Label> dayTxt{this, "dayTxt"};
    Field<TaskList> list{this, "list"};
    Field<Node> sale{this, "sale", Hidden};
    Field<ItemBox> saleBox{this, "sale/box"};
    Field<Label> saleTxt{this, "sale/saleTxt"}, nameTxt{this, "sale/nameTxt"};
    Field<TipSign> tipNum{this, "sale/tipNum", Hidden}; // nobody has seen it yet
    Field<Button> buyBtn{this, "sale/buyBtn"};
    Field<Label> priceTxt{this, "sale/buyBtn/Label"};
    Field<Label> getedTxt{this, "sale/getedTxt", Hidden};
    void onCreate() override;
    void onEnable() override { beginAnew(); }
    void onDisable() override;
    void onUpdate() override;

private:
    struct TipNumData {        // of a day
        bool welfarre = false; // a reward waits that the player hasn't looked at
        bool sale = false;     // nobody has seen its bargain
    };
    void ask(int day);
    JsonObject wanted() const;
    void onInfo(const Message& msg);
    void beginAnew(); // the next answer says which day it is
    void begin();
    void showLand(int day);
    void setOut(); // to a day that is seen for the first time
    void arrive(int today);
    void stand(float day);
    void showGoals();
    void showDay();
    void showSale(const act_seven_new& row);
    void showTips();
    void showTime();
    std::vector<Task> tasks() const;
    std::vector<const act_seven_new*> rowsOf(int day) const; // the last one is the bargain
    void buy();
    void forget();
    Replies replies{this,
        {
            {CMD.ActCrazy7_getinfo, {this, &SevenDaysPanel::onInfo}, Replies::State, [this] { return wanted(); }},
            {CMD.Daily_init, {this, [this](const Message&) { forget(); }}},
        }};
    std::array<TipNumData, WeekRoad::days> tipDataList;
    Field<Moves> moves_{this, ""};
    double setsOut_ = 0;         // while they walk
    int from_ = 0;               // that day
    int nowDay = 0, markDay = 0; // the day that is seen; today, 0 until it is known
};

// A new player's first week: a road of seven days from the mill to the old capital. The land is bright as far as the
// player has come. Below it is a street with a house for each task of the chosen day, whose windows light up as the
// task proceeds, and a stall with the special offer.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/TaskList.h"
#include "welfare/days/WeekRoad.h"

struct act_seven_new;

class SevenDaysTab : public BaseBehaviour { // a day on the road
public:
    Field<Button> itself{this, ""};
    Field<Sprite> flag{this, "flag", Hidden};
    Field<Label> dayTxt{this, "dayTxt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
};

// What makes a row of the list a house of the street. The widgets of the row stand on its front.
class WeekHouse : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"}, house{this, "house"};
    Field<Label> countTxt{this, "countTxt"}, titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<GiftLine> gifts{this, "gifts"};
    void show(const Task& task, int place, int count); // count: of houses in the street
};

class SevenDaysPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> night{this, "night"}, lights{this, "lights"}, light{this, "light"}, banner{this, "banner"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"}; // first until the tasks end, then until the rewards expire
    Field<Label> timeEndTxt{this, "timeEndTxt"};    // when the rewards expire
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<SevenDaysTab> days{this, "day#", WeekRoad::days};
    Fields<BaseAvatar> walker{this, "walker#", 3};
    Field<BaseAvatar> prize{this, "prize", Hidden}; // the hero who can be won on the last day
    Field<Label> prizeTxt{this, "prizeTxt", Hidden};
    Field<ItemBox> tomorrow{this, "tomorrow", Hidden}; // a reward of the next day, above its place on the road

    Field<Sprite> street{this, "street"};
    Field<Label> dayTxt{this, "dayTxt"};
    Field<TaskList> list{this, "list"};
    Field<Node> sale{this, "sale", Hidden};
    Field<ItemBox> saleBox{this, "sale/box"};
    Field<Label> saleTxt{this, "sale/saleTxt"}, nameTxt{this, "sale/nameTxt"}, countTxt{this, "sale/countTxt"};
    Field<TipSign> tipNum{this, "sale/tipNum", Hidden}; // the player hasn't seen this offer
    Field<Button> buyBtn{this, "sale/buyBtn"};
    Field<Label> priceTxt{this, "sale/buyBtn/Label"};
    Field<Label> getedTxt{this, "sale/getedTxt", Hidden};
    void onCreate() override;
    void onEnable() override { beginAnew(); }
    void onDisable() override;
    void onUpdate() override;

private:
    struct TipNumData {        // the dots of one day
        bool welfarre = false; // a reward can be claimed
        bool sale = false;     // the player hasn't seen the special offer
    };
    void ask(int day);
    JsonObject wanted() const;
    void onInfo(const Message& msg);
    void beginAnew(); // after midnight: the next reply tells the new day
    void begin();
    void showLand(int day);
    void setOut(); // the figures walk to a day that the player sees for the first time
    void arrive(int today);
    void stand(float day);
    void showGoals();
    void showDay();
    void build(TaskItem& row, const Task& task);
    void showMorning();
    void showSale(const act_seven_new& row);
    void showTips();
    void showTime();
    std::vector<Task> tasks() const;
    std::vector<const act_seven_new*> rowsOf(int day) const; // the last row is the special offer
    void buy();
    void forget();
    Replies replies{this,
        {
            {CMD.ActCrazy7_getinfo, {this, &SevenDaysPanel::onInfo}, Replies::State, [this] { return wanted(); }},
            {CMD.Daily_init, {this, [this](const Message&) { forget(); }}},
        }};
    std::array<TipNumData, WeekRoad::days> tipDataList;
    Field<Moves> moves_{this, ""};
    double setsOut_ = 0;         // time at which the figures started to walk; 0: they stand
    int from_ = 0;               // the day from which they walk
    int houses_ = 0;             // in the street
    int nowDay = 0, markDay = 0; // the day that is shown, and today. 0: not known yet
};

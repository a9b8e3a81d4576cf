// The meals of the day, seen from the player's own chair: what can be eaten now stands there, what comes later lies
// under its cover, and who stays a while gets a piece of cake. Friends keep the place free.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/GoodsItem.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

struct act_meal;

struct Meal {
    enum State { Open, Later, Over, Eaten };
    const act_meal* row = nullptr;
    State state = Later;
    std::string when; // its state in words
    bool operator==(const Meal&) const = default;
    std::string name() const; // by its hour
};

// Another meal of today, further away on the table. A tap brings it before the player.
class MealScrollItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> dish{this, "dish"};
    Field<Label> titleTxt{this, "titleTxt"};
    void show(const Meal& meal);
    void onCreate() override;

private:
    Around<class MealPanel> panel_{this};
    int id_ = 0;
};

class MealPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Fields<BaseAvatar> friends{this, "friend#", 5};
    Field<Sprite> table{this, "table"}, bowl{this, "bowl"}, steam{this, "steam", Hidden};
    Field<Sprite> lid{this, "lid", Hidden};                   // lifts when a meal is served
    Fields<GoodsItem> item{this, "item#", 6, Hidden};         // what the meal brings
    Fields<MealScrollItem> others{this, "other#", 4, Hidden}; // further away
    Field<Balloon> talk{this, "talk", Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};
    Field<Label> descTxt{this, "descTxt"};

    void choose(int meal) { // by its row; 0: what can be eaten now
        chosen_ = meal;
        show();
    }
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    std::vector<Meal> meals() const; // of today
    void show();
    void showMain(const Meal& meal);
    void look(); // each second: hours come and go
    void seatFriends();
    void claim();
    void eaten(int id);
    Replies replies{this, {
                              // the hub has taken it in
                              {CMD.ActMeal_getinfo, {this, [this](const Message&) { show(); }}, Replies::State},
                          }};
    std::vector<Meal> shown_;
    int chosen_ = 0, main_ = 0; // rows; main_: the one before the player
};

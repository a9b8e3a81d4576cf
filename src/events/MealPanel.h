// Today's meals, seen from the player's chair. The meal that can be eaten now is in front of the player, and later ones
// are covered. Players who stay online get snacks. Friends sit around the table.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

struct act_meal;

struct Meal {
    enum State { Open, Later, Over, Eaten };
    const act_meal* row = nullptr;
    State state = Later;
    std::string when; // the state as a text
    bool operator==(const Meal&) const = default;
    std::string name() const; // depends on the hour
};

// Another meal of today, farther back on the table. A tap moves it in front of the player.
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
    Field<Sprite> lid{this, "lid", Hidden};                   // lifts when the meal is served
    Fields<LooseItem> item{this, "item#", 6, Hidden};         // rewards of the meal
    Fields<MealScrollItem> others{this, "other#", 4, Hidden}; // the other meals
    Field<Balloon> talk{this, "talk", Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};
    Field<Label> descTxt{this, "descTxt"};

    void choose(int meal) { // meal: id of its row; 0: the one that can be eaten now
        chosen_ = meal;
        show();
    }
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    std::vector<Meal> meals() const; // today's meals
    void show();
    void showMain(const Meal& meal);
    void look(); // once a second, as the time changes the states
    void seatFriends();
    void claim();
    void eaten(int id);
    Replies replies{this, {
                              // EventsHub has already updated the data.
                              {CMD.ActMeal_getinfo, {this, [this](const Message&) { show(); }}, Replies::State},
                          }};
    std::vector<Meal> shown_;
    int chosen_ = 0, main_ = 0; // ids of rows; main_ is the meal in front of the player
};

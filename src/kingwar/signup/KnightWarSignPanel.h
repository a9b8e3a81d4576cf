// Signing up for the king war. A coach for each land leaves for the theatre on the hill, with those who have signed up
// inside. Signs along the road explain the way from elector to emperor. Below are the three areas, each with its hero,
// and the lands of the chosen area. After the coaches have left, the square is empty and the player can only watch.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "kingwar/signup/LandCoach.h"

struct hero_info;

class KnightWarFirstPlayer : public BaseBehaviour { // the hero of an area, on the coach; a tap opens the hero's card
public:
    Field<Button> itself{this, ""};
    Field<Sprite> classSign{this, "classSign"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const hero_info* hero); // null: the place is empty
    void onCreate() override;

private:
    const hero_info* _hInfo = nullptr;
};

class KnightWarAreaItem : public BaseBehaviour { // the card of an area
public:
    Field<Button> itself{this, ""};
    Field<Sprite> paper{this, "paper"}, landSp{this, "landSp"}, head{this, "pane/head"};
    Field<Label> nameTxt{this, "nameTxt"}, numTxt{this, "numTxt"}, heroTxt{this, "heroTxt"};
    void show(int num, const std::string& res); // num: players who have signed up; res: a reward text with the hero
    void select(bool on);
    const hero_info* hero() const { return hero_; }
    void onCreate() override;

private:
    Around<class KnightWarSignPanel> panel_{this};
    const hero_info* hero_ = nullptr;
};

class KnightWarSignItem : public BaseBehaviour { // the ticket for a land
public:
    Field<Button> itself{this, ""};
    Field<Sprite> paper{this, "paper"};
    Field<Label> nameTxt{this, "nameTxt"}, starTxt{this, "starTxt"}, numTxt{this, "numTxt"};
    void show(const KingWarData::AreaListInfo& info);
    void select(bool on);
    int star() const { return star_; }
    void onCreate() override;

private:
    Around<class KnightWarSignPanel> panel_{this};
    int star_ = 0;
};

class KnightWarTickets : public DynamicScrollView<KnightWarSignItem> { // tickets side by side
public:
    void show(const std::vector<KingWarData::AreaListInfo>& lands);
};

class KnightWarSignPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Field<LandCoach> coach{this, "coach"};
    Field<BaseAvatar> self{this, "self"};
    Field<Moves> leaving{this, "leaving"};

    Field<Node> before{this, "before"}; // visible until the coaches leave
    Field<Label> untilTxt{this, "before/untilTxt"};
    Field<Label> electorTxt{this, "before/electorTxt"}, crownTxt{this, "before/crownTxt"}; // signs along the road
    Field<KnightWarFirstPlayer> player{this, "before/player"};
    Field<Label> landTxt{this, "before/landTxt"}, countTxt{this, "before/countTxt"};
    Fields<KnightWarAreaItem> btn{this, "before/btn#", KingWarData::areas};
    Field<KnightWarTickets> items{this, "before/items"};
    Field<Button> signBtn{this, "before/signBtn"};
    Field<Label> signBtnTxt{this, "before/signBtn/Label"};

    Field<Node> after{this, "after", Hidden}; // visible after the coaches have left
    Field<Label> goneTxt{this, "after/goneTxt"};
    Field<CountdownLabel> nextTxt{this, "after/nextTxt"}; // until the coaches of the next war wait
    Field<Button> lookBtn{this, "after/lookBtn"};

    void show(); // also called when the war has moved on
    void askArea(int area);
    void choose(int star);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    bool gone() const; // true if the coaches have left
    void draw();
    void showTime();
    void showPlaces();
    void showChoice();
    void showPassengers();
    const KingWarData::AreaListInfo* land() const; // the chosen land; null: not known yet
    void onArea(int area, const Message& msg);
    void sign();
    void signedUp();
    void miss();
    void lookAfterIt();
    void rollAway(Handler<> then);
    Around<class KnightWarPanel> knightWarPanel{this};
    int area_ = 1, star_ = 0;
    std::vector<KingWarData::AreaListInfo> lands_; // those of the chosen area
};

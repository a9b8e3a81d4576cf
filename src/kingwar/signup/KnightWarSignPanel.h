// Signing up for the king war: for each land a coach leaves for the theatre on the hill. Who has signed up sits in it
// already; who wants to come along gets in. Signs along the road tell what happens there: the first of a land is its
// elector, and electors race for the crown. Below stand the three areas with the hero whom each gives, and the lands of
// the chosen one, the highest first. When they have left, the square is empty, and one can go and look on.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "kingwar/signup/LandCoach.h"

struct hero_info;

class KnightWarFirstPlayer : public BaseBehaviour { // the hero whom an area gives; a tap opens the card
public:
    Field<Button> itself{this, ""};
    Field<Sprite> classSign{this, "classSign"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const std::string& res); // a reward text; without a hero in it nobody is shown
    const hero_info* hero() const { return _hInfo; }
    void onCreate() override;

private:
    const hero_info* _hInfo = nullptr;
};

class KnightWarSignItem : public BaseBehaviour { // the ticket to a land
public:
    Field<Button> itself{this, ""};
    Field<Sprite> paper{this, "paper"};
    Field<Label> nameTxt{this, "nameTxt"}, starTxt{this, "starTxt"}, numTxt{this, "numTxt"};
    void show(const KingWarData::AreaListInfo& info);
    void select(bool on);
    int id() const { return star_; }
    void onCreate() override;

private:
    Around<class KnightWarSignPanel> panel_{this};
    int star_ = 0;
};

class KnightWarTickets : public DynamicScrollView<KnightWarSignItem> { // side by side
public:
    void show(const std::vector<KingWarData::AreaListInfo>& lands);
};

class KnightWarSignPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Field<Label> untilTxt{this, "untilTxt"};
    Field<LandCoach> coach{this, "coach"};
    Field<BaseAvatar> self{this, "self"}; // on the steps
    Field<KnightWarFirstPlayer> player{this, "player", Hidden};
    Field<Moves> leaving{this, "leaving"};

    Field<Label> landTxt{this, "landTxt"}, countTxt{this, "countTxt"};
    Field<KnightWarTickets> items{this, "items"};
    Fields<Button> btn{this, "btn#", KingWarData::areas};
    Fields<Label> areaTxt{this, "btn#/Label", KingWarData::areas}, numTxt{this, "btn#/numTxt", KingWarData::areas};
    Fields<Sprite> paper{this, "btn#/paper", KingWarData::areas}, head{this, "btn#/pane/head", KingWarData::areas};
    Fields<Label> heroTxt{this, "btn#/heroTxt", KingWarData::areas}; // whom an area gives
    Field<Node> dock{this, "dock"}, band{this, "band"};              // on which all that lies
    Field<Button> signBtn{this, "signBtn"};
    Field<Label> actTxt{this, "signBtn/actTxt"};

    Field<Label> electorTxt{this, "electorTxt"}, crownTxt{this, "crownTxt"}; // along the road
    Field<Sprite> tracks{this, "tracks", Hidden};
    Field<Label> goneTxt{this, "goneTxt", Hidden}, nextTxt{this, "nextTxt", Hidden};
    Field<Button> lookBtn{this, "lookBtn", Hidden};
    Field<Label> lookTxt{this, "lookBtn/lookTxt"};

    void choose(int star);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    bool gone() const; // the coaches have left
    void showSquare();
    void rollAway();
    void showArea(int area);
    void askArea(int area);
    void onArea(int area, const Message& msg);
    void showLand();
    void sign();
    void getIn();
    const KingWarData::AreaListInfo* land() const; // the chosen one; null: none is known
    Around<class KnightWarPanel> knightWarPanel{this};
    int area_ = 1, star_ = 0;
};

// The state of all lands, opened from one of them and seen from the lookout: the pennants of the leading orders, the
// share of the player's order, and a button to go there.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandView.h"
#include "landwar/LandWarData.h"

class LandFlag : public Gauge { // of an order; the more of the land it holds, the higher
public:
    std::string shortName;
    bool own = false;
    float highest = 1;   // the share of the first one
    float below() const; // how far it hangs below the top of its node
    void draw(Canvas&) override;
    Visual* copy() const override;
};

class LandWarListItem2 : public LandView {
public:
    static constexpr size_t leaders = 3;
    enum News { Awaited, Here };
    Field<Sprite> hill{this, "hill"};
    Fields<LandFlag> progressList{this, "progress#", leaders};
    Fields<Label> nameList{this, "nameTxt#", leaders}, percentList{this, "percentTxt#", leaders};
    Field<Label> myTxt{this, "myTxt"};                 // share of the player's order
    Field<Label> occupyTxt{this, "occupyTxt", Hidden}; // the winner, once the land is decided
    Field<Button> goToBtn{this, "goToBtn"};
    void show(const LandWarData::LandListInfo& land, News news);            // Awaited: the land alone is known
    void showProgress(const LandWarData::LandTopInfo* order, size_t index); // null: the place is free
    void onCreate() override;

private:
    LandWarData::LandListInfo _info;
};

class LandWarListPanel2 : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Label> rankTxt{this, "rankTxt"}; // rank of the player's order
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<LandWarListItem2>> grid{this, "grid"};
    Field<Button> personBtn{this, "personBtn"}; // opens the ranking of the players
    Handler<> onRanking;                        // called by personBtn, after this panel has closed
    void onCreate() override;

private:
    void onList(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_warlist, {this, &LandWarListPanel2::onList}, Replies::State}}};
};

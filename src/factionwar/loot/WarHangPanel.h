// The automatic war: the player's hero fights on while the player is away. Here it is started and stopped, its rewards
// are collected, and its bonus is raised step by step. The war map opens this panel and follows the model's "auto" and
// "paynum", which it updates.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

class WarHangPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};

    // The outpost: the hero fights there or rests by the fire.
    Field<Sprite> cart{this, "cart"}; // full if there are rewards to collect
    Field<BaseAvatar> fighter{this, "fighter"};
    Field<Node> hangSp{this, "hangSp", Hidden}, freeSp{this, "freeSp", Hidden};
    Field<BaseAvatar> foe{this, "hangSp/foe"};
    Field<Sprite> hit{this, "hangSp/hit", Hidden}, booty{this, "hangSp/booty", Hidden};
    Fields<Sprite> point{this, "hangSp/points/point#", 3};
    Field<Label> fightTxt{this, "fightTxt"};

    Field<Label> nullRewardTxt{this, "nullRewardTxt", Hidden};
    Field<GiftLine> grid{this, "grid"};
    Field<Button> getBtn{this, "getBtn"};

    Field<Gauge> forceBar{this, "forceBar"};
    Field<Label> thumbTxt{this, "thumbTxt"};
    Field<Button> addPayBtn{this, "addPayBtn"};
    Field<PriceTag> goldTxt{this, "addPayBtn/goldTxt"};
    Fields<Label> desc{this, "desc#Txt", 5};
    Field<Button> startBtn{this, "startBtn"}, stopBtn{this, "stopBtn"};

    void show() { setActive(true); }
    void onCreate() override;
    void onEnable() override;

private:
    LeagueWarData::HangInfo& info() const;
    void ask() { replies.ask(); }
    void onInfo(const Message& msg);
    void draw();
    void drawBonus();
    void run(bool on);
    void collect();
    void start();
    void stop();
    void raise();

    void live();
    void nextFoe();
    void strike();
    void land();
    void fall();
    void blink();

    Field<Moves> fight{this, "hangSp"}, carry{this, "hangSp/booty"};
    int pointIndex = 0, blows_ = 0, foes_ = 0;
    Replies replies{this, {
                              {CMD.League_getAutoinfo, {this, &WarHangPanel::onInfo}, Replies::State},
                          }};
};

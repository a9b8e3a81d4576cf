// The tournament of the orders, at a fair by day: sixteen tents, strings of pennants that lead to the winners, and in
// the middle the two riders of the final, with horses of cloth. KingWarHub opens it.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/Bracket.h"
#include "kingwar/KnightDuelData.h"
#include "kingwar/tournament/KnightDuelAwardPanel.h"
#include "kingwar/tournament/KnightDuelMemberPanel.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

class DuelOrder : public BaseBehaviour { // one of the sixteen orders with its tent
public:
    Field<Sprite> tent{this, "tent"};
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    enum State { In, Out, Own };
    void show(const std::string& order, State state); // an empty name: the place is open
};

class DuelTeam : public BaseBehaviour { // an order in the final
public:
    Field<KnightBadge> badge{this, "badge"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> winSp{this, "winSp", Hidden};
    void show(const std::string& order, bool own);
};

// The rider of an order, who wears the horse around the waist.
class DuelRider : public BaseBehaviour {
public:
    Field<Sprite> mount{this, "mount"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> lance{this, "lance"}, cloth{this, "cloth"};
    enum Side { Left, Right }; // side of the field
    void mountUp(const std::string& model, int color, Side side);
    void charge(); // rides at full speed
    void wins();   // breaks the lance on the rival
    void falls();

private:
    void sit(float high, float up);
    int color_ = 0;
    float side_ = 1;
};

class DuelMember : public BaseBehaviour { // a fighter of the player's order
public:
    Field<Sprite> majorSp{this, "majorSp", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const KnightDuelData::MemberInfo* member); // null: the place is free
};

class KnightDuelPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, stateTxt{this, "stateTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Button> closeBtn{this, "closeBtn"};

    Field<Bracket> bracket{this, "bracket"};
    Fields<DuelOrder> upList{this, "upOrder#", 8}, downList{this, "downOrder#", 8};
    Fields<Label> vsTxtList{this, "vsTxt#", 6, Hidden}; // the next pairs: 4 of the second round, 2 of the third

    Field<DuelRider> leftRider{this, "leftRider"}, rightRider{this, "rightRider"};
    Field<BaseAvatar> boy{this, "boy", Hidden}; // shown before the first fight
    Field<Sprite> clash{this, "clash", Hidden};
    Field<Moves> joust{this, "joust"};
    Field<DuelTeam> leftTeam{this, "leftTeam"}, rightTeam{this, "rightTeam"};
    Field<ReplayButton> redPlay{this, "redPlay", Hidden};
    Field<Button> good1Btn{this, "good1Btn", Hidden}, good2Btn{this, "good2Btn", Hidden}; // likes for both orders

    Field<Label> teamTxt{this, "teamTxt"}, timeTxt{this, "timeTxt"}, rewardTxt{this, "rewardTxt"};
    Fields<DuelMember> memberList{this, "member#", KnightDuelData::fighters};
    Field<Button> changeBtn{this, "changeBtn"}, boxBtn{this, "boxBtn"}, onceBtn{this, "onceBtn"};
    Field<TipSign> roundLight{this, "boxBtn/roundLight", Hidden};

    Field<KnightDuelMemberPanel> changePanel{this, "KnightDuelMemberPanel", Hidden};
    Field<KnightDuelAwardPanel> awardPanel{this, "KnightDuelAwardPanel", Hidden};

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onInfo(const Message& msg);
    void onPicked(const Message& msg);
    void onAuto(const Message& msg);
    void show();
    void showBracket();
    void showPairs();
    void showFinal();
    void showLists();
    void showLikes();
    void showMembers();
    void checkSelectState();
    void showCdTime();
    void play();
    void ride(bool leftWins);
    void blow(bool leftWins);
    void like(Button& flower, DuelRider& to);
    void tellPicked(const Message& msg);
    std::string seen_; // combatid of the fight shown
    Replies replies{this, {
                              {CMD.UnionRace_getinfo, {this, &KnightDuelPanel::onInfo}, Replies::State},
                              {CMD.UnionRace_auto, {this, &KnightDuelPanel::onAuto}},
                              {CMD.UnionRace_save, {this, &KnightDuelPanel::onPicked}},
                          }};
};

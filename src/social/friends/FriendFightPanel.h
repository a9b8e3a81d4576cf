// The friendship challenge, in the yard of an inn. Up to seven times a round the player fights one of six opponents, or
// lets all fights run automatically. Each win lights a star on the board, and some stars open a chest.
#pragma once
#include "core/panels/AutoRun.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/Rival.h"
#include "social/friends/FirendFightData.h"

struct friendship_award;

// An opponent. Beaten ones are marked with a stamp.
class PlayerItem1 : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Rival> rival{this, "rival"};
    Field<Label> levelTxt{this, "levelTxt"};
    Field<Moves> blow{this, "blow", Hidden}, fightSign{this, "fightSign", Hidden}, loseSign{this, "loseSign", Hidden};
    void show(const FirendFightData::FightList& who);
    void showDead(bool dead);
    void fought(bool won, Handler<> then); // shows the result of an automatic fight

private:
    void stamp(Moves& sign);
};

class FriendFightPanel : public BaseBehaviour {
public:
    static constexpr int chests = 3;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Label> friendshipTxt{this, "friendshipTxt"};

    Fields<Sprite> WinItem{this, "WinItem#", FirendFightData::opponents};
    Fields<Sprite> sign{this, "WinItem#/sign", FirendFightData::opponents, Hidden};
    Fields<Sprite> round{this, "round#", chests, Hidden};
    Fields<Button> box{this, "box#", chests};
    Fields<Label> boxTxt{this, "box#Txt", chests};

    Fields<PlayerItem1> playerItem{this, "playerItem#", FirendFightData::opponents};
    // The player's figure, which jumps from one opponent to the next during automatic fights.
    Field<BaseAvatar> self{this, "self", Hidden};

    Field<Label> countTxt{this, "countTxt"};
    Fields<Sprite> numItem{this, "numItem#", FirendFightData::fights}; // one sword for each fight of the round
    Fields<Sprite> gray{this, "numItem#/gray", FirendFightData::fights, Hidden};
    Field<Button> freshBtn{this, "freshBtn"}, inspireBtn{this, "inspireBtn"}, exchangeBtn{this, "exchangeBtn"},
        autoBtn{this, "autoBtn"};
    Field<Label> freshTxt{this, "freshBtn/freshTxt"}, inspireTxt{this, "inspireBtn/inspireTxt"};

    void show();
    void showFreshTime();
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void showWins();
    const friendship_award* award(int chest) const;
    void open(int chest);
    int64_t price() const; // diamonds for new opponents
    void refresh();
    void inspire();
    void fight(int opponent);
    void begin();
    void next();
    void strike();
    void fought(const Message& msg);
    void ended();
    void checkHour();
    int cdHour = 0;     // hour at which the next opponents come
    int autoIndex = -1; // opponent of the current automatic fight
    AutoRun run{this, {this, &FriendFightPanel::next}, {this, &FriendFightPanel::ended}};
    Replies replies{this, {
                              {CMD.FriendWar_getinfo, {this, &FriendFightPanel::onInfo}, Replies::State},
                              {CMD.FriendWar_refresh, {this, &FriendFightPanel::onInfo}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

// The arena: the player among five opponents of the same tier. The winner of a fight takes the better of the two
// places, and each evening the places are rewarded. Buttons around them lead to the arena's other windows.
#pragma once
#include "arena/Arena2ContributePanel.h"
#include "arena/Arena2ShopPanel.h"
#include "arena/ArenaBoxPanel.h"
#include "arena/ArenaRankPanel.h"
#include "arena/Award2Panel.h"
#include "arena/FightLog.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Anew.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "pieces/ChatButton.h"
#include "pieces/Settlement.h"
#include "pieces/people/Rival.h"

// An opponent. A tap on the figure opens the card.
class Arena2PlayerItem : public BaseBehaviour {
public:
    Field<Rival> rival{this, "rival"};
    Field<Button> lookBtn{this, "lookBtn"}, atkBtn{this, "atkBtn"};
    Field<Sprite> logoSign{this, "logoSign", Hidden};
    Field<Moves> moves{this, ""};
    void show(const ArenaData::PlayerInfo& who);
    void showShake(); // an animation: the player has won this one's place
    void onCreate() override;

private:
    Around<class Arena2Panel> panel_{this};
    std::string uid_;
};

// The player on a golden drum. Changes of place since the last visit are announced once: a better one by a leap with
// stars, a worse one by a short text.
class Arena2SelfItem : public BaseBehaviour {
public:
    Field<Rival> rival{this, "rival"};
    Field<Sprite> beam{this, "beam"}, logoSign{this, "logoSign", Hidden};
    Field<Label> placeTxt{this, "place/placeTxt"};
    Field<Moves> change{this, "change", Hidden};
    Field<Label> changeTxt{this, "change/changeTxt"};
    Fields<Sprite> mark{this, "mark#", 4, Hidden};
    Field<Sprite> ring{this, "burst/ring", Hidden};
    Fields<Sprite> spark{this, "burst/spark#", 8, Hidden};
    Fields<Sprite> paper{this, "burst/paper#", 18, Hidden}; // confetti thrown by the spectators
    void show(const ArenaData::PlayerInfo& who);
    void tell(int from, int to); // announces a change of place; 0: no place before
    void onDisable() override;

private:
    void rise(int from, int to);
    void burst();
    int telling_ = 0; // the place that is being announced; 0: none
};

class ReplayListPanel : public FightLog {
public:
    ReplayListPanel() : FightLog(CMD.Arena_logs) {}
};

class Arena2Panel : public BaseBehaviour {
public:
    static constexpr int opponents = 5, tiers = 5;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Label> scoreTxt{this, "scoreTxt"}, honerTxt{this, "honerTxt"}; // scoreTxt: arena points; honerTxt: glory

    // The board with the tiers
    Field<Sprite> titlebg{this, "titlebg"};
    Field<Label> titleTxt{this, "titleTxt"}, tipTxt{this, "tipTxt"}; // tipTxt: what the next tier needs
    Fields<Button> btn{this, "btn#", tiers};                         // show the evening rewards of each tier

    Fields<Arena2PlayerItem> player{this, "player#", opponents, Hidden};
    Field<Arena2SelfItem> selfPlayer{this, "selfPlayer", Hidden};

    Field<Label> countTxt{this, "countTxt"}, prizeTxt{this, "prizeTxt"}; // free fights left; price of the next one
    Field<Label> luckTxt{this, "luckTxt"};
    Field<Button> refreshBtn{this, "refreshBtn"};
    Field<Settlement> settlement{this, "settlement"};
    Field<Button> listBtn{this, "listBtn"}, rankBtn{this, "rankBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Button> scoreBtn{this, "scoreBtn"}, contributeBtn{this, "contributeBtn"}, shopBtn{this, "shopBtn"};
    Field<TipSign> reportTip{this, "listBtn/reportTip", Hidden}, allTip{this, "rankBtn/allTip", Hidden};
    Field<TipSign> tipNum{this, "contributeBtn/tipNum", Hidden};

    Field<ReplayListPanel> replayPanel{this, "replayPanel", Hidden};
    Field<Award2Panel> awardPanel{this, "awardPanel", Hidden};
    Field<RankAwardShowPanel> rankShowPanel{this, "rankShowPanel", Hidden};
    Field<ArenaBoxPanel> boxPanel{this, "boxPanel", Hidden};
    Field<ArenaRankPanel> rankPanel{this, "rankPanel", Hidden};
    Field<Arena2ContributePanel> contributePanel{this, "contributePanel", Hidden};
    Field<Arena2ShopPanel> shopPanel{this, "shopPanel", Hidden};

    void show();
    void fight(const std::string& uid); // asks first if the fight has a price
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void ask();
    void askWindow();
    void onInfo(const Message& msg);
    void onNew(const Message& msg);
    void onRank(const Message& msg);
    void onAchievement(const Message& msg);
    void onShop(const Message& msg);
    void showTier();
    void showPlayers();
    void showSettlement();
    std::string price() const; // price of the next paid fight as a reward text; empty: unknown
    FreeOrPrice cost() const;
    bool unranked_ = false; // the player had no place when the panel was last updated
    Replies replies{this, {
                              {CMD.Arena_getinfo, {this, &Arena2Panel::onInfo}, Replies::State},
                              {CMD.Arena_fight, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_refresh, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_box, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_new, {this, &Arena2Panel::onNew}},
                              {CMD.Arena_getrank, {this, &Arena2Panel::onRank}},
                              {CMD.Arena_achievement, {this, &Arena2Panel::onAchievement}},
                              {CMD.Arena_shop, {this, &Arena2Panel::onShop}},
                          }};
    Anew anew{this, [this] { askWindow(); }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

// The arena: on its sand the player stands among five opponents of the same tier. Whoever wins takes the better of the
// two places, and in the evening the places are rewarded. Around the sand are the doors to all that belongs to it.
#pragma once
#include "arena/Arena2ContributePanel.h"
#include "arena/Arena2ShopPanel.h"
#include "arena/ArenaBoxPanel.h"
#include "arena/ArenaRankPanel.h"
#include "arena/Award2Panel.h"
#include "arena/FightLog.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "pieces/ChatButton.h"
#include "pieces/Settlement.h"
#include "pieces/people/Rival.h"

// An opponent. A tap on the figure opens the player's card.
class Arena2PlayerItem : public BaseBehaviour {
public:
    Field<Rival> rival{this, "rival"};
    Field<Button> lookBtn{this, "lookBtn"}, atkBtn{this, "atkBtn"};
    Field<Sprite> logoSign{this, "logoSign", Hidden};
    Field<Moves> moves{this, ""};
    void show(const ArenaData::PlayerInfo& who);
    void showShake(); // the player has lost their place
    void onCreate() override;

private:
    Around<class Arena2Panel> panel_{this};
    std::string uid_;
};

// The player, on a golden drum. What has changed since they last looked is told once: a place that was won in a leap
// with stars, one that was lost in a few words.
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
    Fields<Sprite> paper{this, "burst/paper#", 18, Hidden}; // thrown from the seats
    void show(const ArenaData::PlayerInfo& who);
    void tell(int from, int to); // places; 0: they had none

private:
    void rise(int from, int to);
    void burst();
    int telling_ = 0; // of this place
};

class ReplayListPanel : public FightLog {
public:
    ReplayListPanel() : FightLog(CMD.Arena_logs) {}

protected:
    const Fights& read(Json list) override;
};

class Arena2Panel : public BaseBehaviour {
public:
    static constexpr int opponents = 5, tiers = 5;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Label> scoreTxt{this, "scoreTxt"}, honerTxt{this, "honerTxt"}; // arena points, glory

    // The board with the tiers
    Field<Sprite> titlebg{this, "titlebg"};
    Field<Label> titleTxt{this, "titleTxt"}, tipTxt{this, "tipTxt"}; // tipTxt: what the next tier asks for
    Fields<Button> btn{this, "btn#", tiers};                         // what each of them brings in the evening

    Fields<Arena2PlayerItem> player{this, "player#", opponents, Hidden};
    Field<Arena2SelfItem> selfPlayer{this, "selfPlayer", Hidden};

    Field<Label> countTxt{this, "countTxt"}, prizeTxt{this, "prizeTxt"}; // free fights; what the next one costs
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
    void fight(const std::string& uid); // asks first when it costs something
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void onNew(const Message& msg);
    void onRank(const Message& msg);
    void onAchievement(const Message& msg);
    void onShop(const Message& msg);
    void showTier();
    void showPlayers();
    void showSettlement();
    std::string price() const; // of a fight beyond the free ones: a reward text; empty: nobody says it
    FreeOrPrice cost() const;
    bool unranked_ = false; // so the player was last seen
    Replies replies{this, {
                              {CMD.Arena_getinfo, {this, &Arena2Panel::onInfo}, Replies::State},
                              {CMD.Arena_fight, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_refresh, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_box, {this, &Arena2Panel::onInfo}},
                              {CMD.Arena_new, {this, &Arena2Panel::onNew}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

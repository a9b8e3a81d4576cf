// The ladder: sixteen players on a staircase, places 1 to 8 above the others. Players fight for places and play cards
// on each other. Only the player's own place is lit. Changes since the last visit are shown as an animation. ArenaHub
// opens the panel.
#pragma once
#include "arena/ladder/ArenaPlayerItem.h"
#include "arena/ladder/LadderCards.h"
#include "arena/ladder/LadderWindows.h"
#include "core/panels/Cooldown.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
#include "pieces/Settlement.h"

class ArenaPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> ground{this, "ground"}; // the area around the players; a tap closes the menu
    Field<Sprite> beam{this, "beam", Hidden};
    Fields<ArenaPlayerItem> player{this, "player#", 8}, losePlayer{this, "losePlayer#", 8}; // places 1 to 8, 9 to 16
    Field<Label> restTxt{this, "restTxt"};

    Field<Button> tipBtn{this, "tipBtn"}, backBtn{this, "backBtn"};
    Field<Sprite> titlebg{this, "titlebg"};
    Field<Label> titleTxt{this, "titleTxt"};

    // The animation of the player's new place
    Field<Moves> news{this, "news"};
    Field<Label> movedTxt{this, "movedTxt", Hidden};
    Field<Sprite> climb{this, "climb", Hidden};
    Field<Button> cover{this, "cover", Hidden}; // a tap ends the animation

    Field<Moves> thrown{this, "thrown", Hidden}; // a card that flies to its target
    Field<Sprite> thrownCard{this, "thrown"};

    // The menu for a player
    Field<Node> menu{this, "menu", Hidden};
    Field<Button> atkBtn{this, "menu/atkBtn"}, lookBtn{this, "menu/lookBtn"}, cardBtn{this, "menu/cardBtn"};

    // The table with the player's cards
    Field<EventListScrollView> list{this, "list"};
    Field<Label> eventTxt{this, "eventTxt", Hidden};
    Field<Button> hisBtn{this, "hisBtn"}, cardListBtn{this, "cardListBtn"};
    Field<CardInHand> card{this, "card"}; // the next one to play
    Field<Label> cardTxt{this, "card/cardTxt"}, restCardTxt{this, "restCardTxt", Hidden},
        useTimeTxt{this, "useTimeTxt"};
    Field<Settlement> settlement{this, "settlement"};
    Field<Cooldown> cd{this, "cd", Hidden};

    Field<ArenaEventPanel> arenaEventPanel{this, "arenaEventPanel", Hidden};
    Field<CardOKPanel> cardOKPanel{this, "cardOKPanel", Hidden};
    Field<ArenaCardListPanel> arenaCardListPanel{this, "arenaCardListPanel", Hidden};
    Field<ArenaReplayListPanel> replayPanel{this, "replayPanel", Hidden};
    Field<RankListPanel> rankPanel{this, "rankPanel", Hidden};
    Field<ArenaResultPanel> arenaResultPanel{this, "arenaResultPanel", Hidden};

    void show();
    void showEvents();
    void showTalkMsg(); // lets a player say something
    void throwCard(const std::string& member, const played_card& card);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void onCard(const Message& msg);
    void onReward(const Message& msg);
    void onRank(const Message& msg);
    ArenaPlayerItem& place(int rank) const;
    int ownPlace() const; // 0: the player is not in this group
    void showMembers();
    void showReward();
    void showCardInfo();
    void showCooldown();
    void showTired();
    void clearCooldown();
    void tick();
    void showUseTime();

    int behind(int rank) const;
    void moveLight(int rank, float seconds);
    void endNews();
    void showMove(int from);
    void leap(int from);
    void tellMove();
    void hangNews(); // shows the change of place until the panel is closed

    void select(int rank);
    void closeMenu();
    void attack();
    void bindGuide();
    void bindPlaces();
    LadderData::Member chosen_; // the player whose menu is open
    int from_ = 0;              // own place at the last visit; 0: there is no change to show
    int lastHour_ = -1;         // hour of the next new cards, when last checked
    Replies replies{this, {
                              {CMD.Ladder_getinfo, {this, &ArenaPanel::onInfo}, Replies::State},
                              {CMD.Ladder_card, {this, &ArenaPanel::onCard}},
                              {CMD.Ladder_reward, {this, &ArenaPanel::onReward}},
                              {CMD.Ladder_getrank, {this, &ArenaPanel::onRank}},
                          }};
};

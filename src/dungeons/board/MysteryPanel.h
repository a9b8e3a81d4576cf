// The dice board: the party walks as many cells as the die says, through scenery that passes by, and meets the event of
// the cell where it stops. BoardHub opens the board.
//
// This class enters floors and lets the party walk. BoardBars tells what floor and dice there are, BoardDie falls,
// CellEvents serves the events, and FloorRuns plays whole floors by itself.
#pragma once
#include "core/session/Replies.h"
#include "data/ResInfo.h"
#include "dungeons/board/AutoPanel.h"
#include "dungeons/board/BoardBars.h"
#include "dungeons/board/BoardDie.h"
#include "dungeons/board/BoardWindows.h"
#include "dungeons/board/CellEvents.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MiniMap.h"
#include "dungeons/board/Party.h"
#include "engine/widgets/Stage.h"
#include "pieces/ChatButton.h"

class MysteryPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the sky
    Field<LoopMap> map{this, "map"};
    Field<Sprite> brook{this, "brook"}; // the brook behind the track
    Field<Party> avatarGrid{this, "avatarGrid"};
    Field<EventCard> mapEvent{this, "mapEvent", Hidden};
    Field<MiniMap> events{this, "events"};
    Field<BoardBars> bars{this, ""};
    Field<BoardDie> die{this, ""};

    Field<Button> returnBtn{this, "returnBtn"}, freshBtn{this, "freshBtn"}, onceBtn{this, "onceBtn", Hidden};
    Field<Button> leftBtn{this, "leftBtn"}, RightBtn{this, "RightBtn"};
    Field<Button> diceBtn{this, "diceBtn"};
    Field<Button> autoBtn{this, "autoBtn"}, quickAutoBtn{this, "quickAutoBtn"}, goldBtn{this, "goldBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Button> cover{this, "cover", Hidden}; // blocks all taps while the party moves

    Field<DicePanel> dicePanel{this, "dicePanel", Hidden};
    Field<FloorSelectPanel> selectPanel{this, "selectPanel", Hidden};
    Field<CellEvents> cell{this, "cell"};
    Field<FloorRuns> runs{this, "runs"};
    Field<QuickAutoPanel> quickAutoPanel{this, "quickAutoPanel", Hidden};
    Field<CurtainPanel> shading{this, "shading", Hidden};
    Field<LootPanel> loot{this, "loot", Hidden};

    void enter(int floor); // floor 0: the current one
    void drawBoard();      // as the server has told it last; what was going on ends
    void checkRecover();
    void showerCoins();               // coins fly to the player's amount of coins
    void roll(const JsonObject& how); // {"id": 0}: a free die; {"point": "3"}: a die with this face
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { halt(); }

private:
    void look(); // enters the current floor, unless a caller names one
    void halt(); // ends the throw, the walk and the event
    void bindGuide();

    void onInfo(const Message& msg);
    void onEnter(const Message& msg);
    void drawScenery();
    void showFloorsGifts(); // shows everything that the floor has brought
    void askNextFloor();
    void onEvent(const Message& msg);
    void onNewDay(const Message& msg);
    std::vector<ResInfo> got_; // won on this floor

    void onPlay(const Message& msg);
    void hold(bool on); // the die is thrown again and again while a finger holds it
    void keepRolling();
    void moveParty();
    void cardEnters();
    void partyStands();
    void arrive();
    void wait(bool on); // true: blocks the buttons while the die rolls and the party walks

    void tryOnce();
    int testCount = 0;
    int startCount = 0; // number of floors entered
    bool held_ = false; // all moves are twice as fast meanwhile
    int idle_ = 0;      // seconds without a roll
    Replies replies{this, {
                              {CMD.Rich_getinfo, {this, &MysteryPanel::onInfo}},
                              {CMD.Rich_reset, {this, &MysteryPanel::onInfo}},
                              {CMD.Rich_enter, {this, &MysteryPanel::onEnter}},
                              {CMD.Rich_back, {this, &MysteryPanel::onEnter}},
                              {CMD.Rich_play, {this, &MysteryPanel::onPlay}},
                              {CMD.Rich_event, {this, &MysteryPanel::onEvent}, Replies::Alive}, // also behind a fight
                              // the connection was lost, and perhaps an answer with it
                              {CMD.Role_loginr, {this, [this](const Message&) { enter(0); }}},
                              {CMD.Daily_init, {this, &MysteryPanel::onNewDay}},
                          }};
};

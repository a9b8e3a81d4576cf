// The dice board: the party walks through passing scenery, as far as the die says, and meets what waits on the cell
// where it stops. BoardHub opens it.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/AutoRun.h"
#include "core/session/Replies.h"
#include "data/ResInfo.h"
#include "dungeons/board/AutoPanel.h"
#include "dungeons/board/BoardWindows.h"
#include "dungeons/board/EventScreens.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MiniMap.h"
#include "dungeons/board/Party.h"
#include "engine/widgets/Stage.h"
#include "pieces/ChatButton.h"

class MysteryPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the sky
    Field<LoopMap> map{this, "map"};
    Field<Sprite> brook{this, "brook"}; // in which the track lies
    Field<Party> avatarGrid{this, "avatarGrid"};
    Field<EventCard> mapEvent{this, "mapEvent", Hidden};
    Field<MiniMap> events{this, "events"};
    Field<Sprite> state{this, "state", Hidden}; // a boon or a weakness
    Field<Button> stateBtn{this, "state"};      // tells which

    // Above: what the floor is and how much of it lies behind
    Field<Button> returnBtn{this, "returnBtn"}, freshBtn{this, "freshBtn"}, onceBtn{this, "onceBtn", Hidden};
    Field<Label> coinTxt{this, "coinTxt"}, moneyTxt1{this, "moneyTxt1"}, moneyTxt2{this, "moneyTxt2"};
    Field<Button> leftBtn{this, "leftBtn"}, RightBtn{this, "RightBtn"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Gauge> per{this, "per"};
    Field<Sprite> runner{this, "runner"}; // the leader's head on it
    Field<Label> percentTxt{this, "percentTxt"};
    Fields<Sprite> descSp{this, "descSp#", 3};
    Fields<Label> descTxt{this, "descTxt#", 3};

    // Under the thumb
    Field<Node> bowl{this, "bowl"};
    Field<Button> diceBtn{this, "diceBtn"};
    Field<Button> autoBtn{this, "autoBtn"}, quickAutoBtn{this, "quickAutoBtn"}, goldBtn{this, "goldBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Label> diceNum{this, "diceNum"}, CDTxt{this, "CDTxt"}, diceTxt{this, "diceTxt"};
    Field<PriceTag> goldTxt{this, "goldTxt"};

    // The throw
    Field<Sprite> black{this, "black", Hidden};
    Field<Button> cover{this, "cover", Hidden}; // takes the taps that are not meant for now
    Field<Moves> diceMovie{this, "diceMovie"};
    Field<Sprite> ring{this, "diceMovie/ring", Hidden}, diceImage2{this, "diceMovie/diceImage2"},
        diceImage1{this, "diceMovie/diceImage1"};

    Field<DicePanel> dicePanel{this, "dicePanel", Hidden};
    Field<AutoRulePanel> autoRulePanel{this, "autoRulePanel", Hidden};
    Field<FloorSelectPanel> selectPanel{this, "selectPanel", Hidden};
    Field<DigPanel> digPanel{this, "digPanel", Hidden};
    Field<ClickGamePanel> clickGamePanel{this, "clickGamePanel", Hidden};
    Field<NpcGivePanel> givePanel{this, "givePanel", Hidden};
    Field<BuffPanel> buffPanel{this, "buffPanel", Hidden};
    Field<CaravanPanel> caravanPanel{this, "caravanPanel", Hidden};
    Field<MonsterPanel> monsterPanel{this, "monsterPanel", Hidden};
    Field<AutoPanel> autoPanel{this, "autoPanel", Hidden};
    Field<AutoReportPanel> autoReportPanel{this, "autoReportPanel", Hidden};
    Field<QuickAutoPanel> quickAutoPanel{this, "quickAutoPanel", Hidden};
    Field<CurtainPanel> shading{this, "shading", Hidden};
    Field<LootPanel> loot{this, "loot", Hidden};

    void enter(int floor); // 0: the one that is being played
    void checkRecover();
    void showBagDice();
    // What the player did with what waits on the cell. answered hears the server's yes. After a no it waits there
    // again.
    void report(int params, Handler<> answered = {});
    void showerCoins();               // they fly to where the player's stand
    void roll(const JsonObject& how); // {"id": 0}: a free die; {"point": "3"}: this face

    enum Next { Here, NextFloor, SameFloor };
    void runOn(Next next); // another automatic run begins there
    void leaveRun();       // no more of them: on to the next floor
    void endRun();         // no more of them: back to where the party is
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void look(); // at the board, unless somebody has sent us there
    void bindGuide();
    void follow(Bindings& bind);
    void leave();

    void onInfo(const Message& msg);
    void onEnter(const Message& msg);
    void drawBoard();
    void drawFloor();
    void drawProgress();
    void drawEffect();
    void invite();
    void drawPrice();
    void showFloorsGifts(); // all that its cells have brought
    void askNextFloor();
    void serve();              // what is on the cell
    std::vector<ResInfo> got_; // on this floor

    void onPlay(const Message& msg);
    void throwDie(int point);
    void shuffle();
    void showFace(int point);
    void dieLies();
    void moveParty();
    void cardEnters();
    void partyStands();
    void arrive();
    void wait(bool on); // while the die rolls and the party walks nothing else can be done

    void onEvent(const Message& msg);
    void onNewDay(const Message& msg);
    void beginRun();
    void nextRun();
    void runEnded();
    void hideRun();
    void onAutoPlay(const Message& msg);
    AutoRun run{this, {this, &MysteryPanel::nextRun}, {this, &MysteryPanel::runEnded}};
    Next next_ = Here;

    void tryOnce();
    int testCount = 0;
    int startCount = 0; // floors entered
    bool asked_ = false;
    int face_ = 1;
    int idle_ = 0;             // seconds
    Ref<EventScreen> serving_; // the screen that shows what is on the cell
    int refused_ = 0;          // so often the server would not hear of what was done there
    Replies replies{this, {
                              {CMD.Rich_getinfo, {this, &MysteryPanel::onInfo}},
                              {CMD.Rich_reset, {this, &MysteryPanel::onInfo}},
                              {CMD.Rich_enter, {this, &MysteryPanel::onEnter}},
                              {CMD.Rich_back, {this, &MysteryPanel::onEnter}},
                              {CMD.Rich_play, {this, &MysteryPanel::onPlay}},
                              {CMD.Rich_event, {this, &MysteryPanel::onEvent}},
                              // the line was lost, and with it perhaps an answer
                              {CMD.Role_loginr, {this, [this](const Message&) { enter(0); }}},
                              {CMD.Daily_init, {this, &MysteryPanel::onNewDay}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
};

// The battlefield of a city: two crowds that leap at each other's crystals. What one side gains is seen at once in the
// digits, on the bar and on the ground. The war map opens it whenever the player has entered a city, also from another:
//   battleWar->show();   // Data->of<LeagueWarData>() has the answer by then
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/WarCities.h"
#include "factionwar/loot/LeagueWarScorePanel.h"
#include "factionwar/results/LeagueWarStone.h"
#include "factionwar/results/LeagueWarWinPanel.h"
#include "factionwar/siege/WarInfoItem.h"
#include "factionwar/siege/WarPlayerItem.h"
#include "pieces/ChatButton.h"
#include "pieces/people/BaseAvatar.h"

// One of the five best of the war, up on the wall.
class WarTopAvatar : public BaseAvatar {
public:
    Field<Button> look{this, "look"};
    Field<Sprite> posSign{this, "posSign", Hidden}; // of their post at the court
    Field<Label> nameTxt{this, "nameTxt"}, leagueTxt{this, "leagueTxt"}, scoreTxt{this, "scoreTxt"};
    void show(const LeagueWarData::RankPlayerInfo& info);
    void onCreate() override;

private:
    std::string uid_;
};

class LeagueBattleWar : public BaseBehaviour {
public:
    // The place
    Field<Stage> battleBg{this, "battleBg"};
    Field<Sprite> ground{this, "ground"}; // in the colours of both sides; its border moves
    Fields<WarTopAvatar> rankAvatar{this, "rankAvatar#", 5, Hidden};
    Field<LeagueWarStone> stone1{this, "stone1"}, stone2{this, "stone2"}; // of who attacks, on the left; of who defends
    Fields<Sprite> standard{this, "standard#", 6};                        // the first half on the left
    Fields<WarPlayerItem> leftShow{this, "leftShow#", 12}, rightShow{this, "rightShow#", 12};
    Field<WarPlayerItem> player1{this, "player1"}, player2{this, "player2"}; // where the player stands on either side
    Field<Label> pointTxt{this, "pointTxt", Hidden};                         // what the last blow was worth
    Field<Node> air{this, "air"};                                            // what flies there

    Field<WarInfoItem> warItem{this, "warItem"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Balloon> talkbg{this, "talkbg", Hidden};

    // On the table
    Field<Label> moraleTxt{this, "moraleTxt"};
    Field<Button> buyFlagBtn{this, "buyFlagBtn"};
    Field<Label> flagNumTxt{this, "flagNumTxt"}; // flags held: each is a life
    Field<Button> aliveBtn{this, "aliveBtn"};    // inspires
    Field<Label> hasTxt{this, "hasTxt"};         // horns held, or what it costs
    Field<Button> atkBtn{this, "atkBtn"};
    Field<Label> restTxt{this, "restTxt"}; // lives
    Field<Label> cdTxt{this, "cdTxt", Hidden};
    Field<Sprite> skillEffect{this, "skillEffect", Hidden};
    Field<Button> skillBtn{this, "skillBtn"};
    Field<Gauge> fill{this, "fill"}; // the strength for a great blow
    Field<Sprite> skillSign{this, "skillSign"};
    Field<Label> skillTxt{this, "skillTxt"};
    Field<Button> scoreBtn{this, "scoreBtn"}, changeBtn{this, "changeBtn"};
    Field<Label> scoreOpenTxt{this, "scoreOpenTxt"}; // when there is plunder
    Field<Sprite> gradeSign{this, "gradeSign"};
    Field<Label> gradeTxt{this, "gradeTxt"};
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> needTxt{this, "needTxt"};
    Field<Toggle> onceBtn{this, "onceBtn"}; // on: one fight, which is watched; off: several, and only what they bring

    Field<LeagueWarScorePanel> scorePanel{this, "scorePanel", Hidden};
    Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};

    void prepare(const LeagueWarData::Map& city); // paints it while the answer is on its way
    void show();
    void close();       // the player is out, whatever is under way
    bool tells() const; // what the last fight has brought is still to be seen
    bool at(int city) const;
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

private:
    enum Blow { Ordinary, Great };

    // Who is there
    void showMovie();
    void addSingleHero(const LeagueWarData::Enemy& member, bool left);
    void remove(const std::string& uid);
    WarPlayerItem* find(const std::string& uid) const;
    void onJoinInfo(const Message& msg);
    void onLeaveInfo(const Message& msg);
    void onTopInfo(const Message& msg);
    void showAvatar();

    // Blows
    bool striking() const;
    bool meets(); // an adventure waits behind the rewards: it comes now, for the next blow would bring another one
    void attack();
    void superAttack();
    Handler<> begin(Blow blow); // of the player; what follows when it lands
    bool strike(WarPlayerItem& who, Blow blow, Handler<> landed);
    void land(Blow blow, int city);
    void onKillInfo(const Message& msg);
    void showKills();
    void drawWay(const WarPlayerItem& who, Vec2 to, Blow blow);
    void leaveImage(Vec2 from, Vec2 to);
    void flyBall();

    // What a fight has brought. Who watches it is told afterwards, whichever of both the server sends first.
    void onCombatInfo(const Message& msg, bool watched);
    void seen(); // the fight, or there is none to be seen
    void showResult(float wait);
    void showRewards();
    void checkRead();
    void endReveal();

    void showInfo();
    void tick();
    void checkRecover();
    void showHasTxt();
    void showExpLine();
    void onMorale();
    void inspire();
    void buyLife();
    void openPlunder();
    void leave();
    void onMsg(const Message& msg);
    void onReturn(const Message& msg);

    WarPlayerItem& self() const { return onLeft_ ? *player1 : *player2; }
    LeagueWarStone& hitStone() const { return onLeft_ ? *stone2 : *stone1; }

    Link<LeagueWarCityListPanel> warListPanel_{this}; // of the map
    bool onLeft_ = true;                              // the player attacks the city
    bool isAttack_ = false;                           // a blow of the player is under way
    bool telling_ = false;                            // what it has brought is shown in a moment
    bool revealing_ = false;
    bool inside_ = false;  // until the player leaves; then what the server tells of the field means nothing
    bool watches_ = false; // a fight: what it has brought is told when it was seen
    std::string result_;   // the points that are still to be told
    Pool<Sprite> flying_;
    Field<Moves> image_{this, "image"}; // what is left behind by a great leap
    Field<BaseAvatar> imageAvatar_{this, "image/Avatar"};
    Replies replies{this, {
                              {CMD.League_kill, {this, &LeagueBattleWar::onKillInfo}, Replies::Alive},
                              {CMD.League_joinwar, {this, &LeagueBattleWar::onJoinInfo}, Replies::Alive},
                              {CMD.League_leavewar, {this, &LeagueBattleWar::onLeaveInfo}, Replies::Alive},
                              {CMD.League_updateTop, {this, &LeagueBattleWar::onTopInfo}, Replies::Alive},
                              // heard when the fight is over
                              {CMD.Combat_complete, {this, [this](const Message&) { seen(); }}, Replies::Alive},
                              {CMD.Chat_msg, {this, &LeagueBattleWar::onMsg}},
                              {CMD.Role_loginr, {this, &LeagueBattleWar::onReturn}},
                          }};
    Bindings bindings{this, [this](auto& bind) {
                          for (auto* glory : {&Data->role->glory, &Data->role->glory_level})
                              bind(*glory, {this, [this](auto&) { showExpLine(); }}, AtOnce);
                          bind(Data->of<LeagueWarData>().morale, {this, [this](auto&) { onMorale(); }}, AtOnce);
                      }};
};

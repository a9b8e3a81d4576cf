// The battlefield of a city, where two crowds strike at each other's crystals. The numbers, the bar and the ground show
// at once what a side gains. The war map opens it when the player enters a city, also when coming from another one:
//   battleWar->show();   // Data->of<LeagueWarData>() must have the answer
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/WarCities.h"
#include "factionwar/loot/LeagueWarScorePanel.h"
#include "factionwar/results/LeagueWarWinPanel.h"
#include "factionwar/siege/SiegeCrowd.h"
#include "factionwar/siege/SiegeSupplies.h"
#include "pieces/ChatButton.h"
#include "pieces/people/BaseAvatar.h"

// One of the five best fighters of the war, on the wall.
class WarTopAvatar : public BaseAvatar {
public:
    Field<Button> look{this, "look"};
    Field<Sprite> posSign{this, "posSign", Hidden}; // post at the court
    Field<Label> nameTxt{this, "nameTxt"}, leagueTxt{this, "leagueTxt"}, scoreTxt{this, "scoreTxt"};
    void show(const LeagueWarData::RankPlayerInfo& info);
    void onCreate() override;

private:
    std::string uid_;
};

class LeagueBattleWar : public BaseBehaviour {
public:
    // The scene.
    Field<Stage> battleBg{this, "battleBg"};
    Field<Sprite> ground{this, "ground"}; // in the colours of both sides; its border moves with their shares
    Fields<WarTopAvatar> rankAvatar{this, "rankAvatar#", 5, Hidden};
    Fields<Sprite> standard{this, "standard#", 6}; // the first half is on the left
    Field<SiegeCrowd> crowd{this, ""};
    Field<Label> pointTxt{this, "pointTxt", Hidden}; // points for the last blow

    Field<WarInfoItem> warItem{this, "warItem"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Balloon> talkbg{this, "talkbg", Hidden};

    // The controls at the bottom.
    Field<SiegeSupplies> supplies{this, ""};
    Field<Button> atkBtn{this, "atkBtn"};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden};
    Field<Sprite> skillEffect{this, "skillEffect", Hidden};
    Field<Button> skillBtn{this, "skillBtn"};
    Field<Gauge> fill{this, "fill"}; // strength gathered for a great blow
    Field<Sprite> skillSign{this, "skillSign"};
    Field<Label> skillTxt{this, "skillTxt"};
    Field<Button> scoreBtn{this, "scoreBtn"}, changeBtn{this, "changeBtn"};
    Field<Label> scoreOpenTxt{this, "scoreOpenTxt"}; // when the next plunder begins; hidden while one runs
    Field<Sprite> gradeSign{this, "gradeSign"};
    Field<Label> gradeTxt{this, "gradeTxt"};
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> needTxt{this, "needTxt"};
    Field<Toggle> onceBtn{this, "onceBtn"}; // on: one fight, which is shown; off: several fights, not shown

    Field<LeagueWarScorePanel> scorePanel{this, "scorePanel", Hidden};
    Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};

    void prepare(const LeagueWarData::Map& city); // paints the scene in advance, until the answer arrives
    void show(); // the player stays in the city until the field is hidden by setActive(false)
    bool at(int city) const;
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

private:
    void onTopInfo(const Message& msg);
    void showAvatar();

    // Blows.
    bool striking() const;
    bool meets(); // opens the event that waits behind the rewards, because the next blow may bring another one
    void attack();
    void superAttack();
    Handler<> begin(SiegeCrowd::Blow blow); // starts a blow of the player; the result is called when it lands
    void land(SiegeCrowd::Blow blow, int city);
    void flyBall();

    // The result of a fight: points rise from the crystal, then come the rewards. If the player watches the fight, both
    // are shown afterwards, whichever arrives first.
    void onFought(const Message&) { watches_ = false; }
    void onCombatInfo(const Message& msg);
    void showPoints(const std::string& told);
    void showRewards();

    void showInfo();
    void tick();
    void showExpLine();
    void openPlunder();
    void leave();
    void onMsg(const Message& msg);
    void onReturn(const Message& msg);

    // The player is in the city, even if a fight hides the field. Otherwise messages about it are ignored.
    bool inside() const { return node().active(); }

    Link<LeagueWarCityListPanel> warListPanel_{this}; // owned by the map
    bool busy_ = false;                               // a blow of the player is under way
    bool watches_ = false; // the report of the player's fight is under way, or is being shown
    Pool<Sprite> flying_;
    Replies replies{this, {
                              {CMD.League_updateTop, {this, &LeagueBattleWar::onTopInfo}, Replies::Alive},
                              // arrives when the fight is over
                              {CMD.Combat_complete, {this, &LeagueBattleWar::onFought}, Replies::Alive},
                              {CMD.Chat_msg, {this, &LeagueBattleWar::onMsg}},
                              {CMD.Role_loginr, {this, &LeagueBattleWar::onReturn}},
                          }};
    Bindings bindings{this, [this](auto& bind) {
                          for (auto* glory : {&Data->role->glory, &Data->role->glory_level})
                              bind(*glory, {this, [this](auto&) { showExpLine(); }}, AtOnce);
                          auto wait = [this](int end) { cdTxt->showUntil(end, {}, CountdownLabel::Minutes); };
                          bind(Data->of<LeagueWarData>().cd, {this, wait}, AtOnce);
                      }};
};

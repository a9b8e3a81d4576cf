// The battlefield of a city, where two crowds strike at each other's crystals. The numbers, the bar and the ground show
// at once what a side gains. The people are a SiegeCrowd, and what the player does among them is SiegeBlows. The war
// map opens the field when the player enters a city, also when coming from another one:
//   battleWar->show();   // Data->of<LeagueWarData>() must have the answer
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/WarCities.h"
#include "factionwar/loot/LeagueWarScorePanel.h"
#include "factionwar/siege/SiegeBlows.h"
#include "factionwar/siege/WarTopAvatar.h"
#include "pieces/ChatButton.h"

class LeagueBattleWar : public BaseBehaviour {
public:
    // The scene.
    Field<Stage> battleBg{this, "battleBg"};
    Field<Sprite> ground{this, "ground"}; // in the colours of both sides; its border moves with their shares
    Fields<WarTopAvatar> rankAvatar{this, "rankAvatar#", 5, Hidden};
    Fields<Sprite> standard{this, "standard#", 6}; // the first half is on the left
    Field<SiegeCrowd> crowd{this, ""};

    Field<WarInfoItem> warItem{this, "warItem"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Balloon> talkbg{this, "talkbg", Hidden};

    // The controls at the bottom.
    Field<SiegeBlows> blows{this, ""};
    Field<Button> scoreBtn{this, "scoreBtn"}, changeBtn{this, "changeBtn"};
    Field<Label> scoreOpenTxt{this, "scoreOpenTxt"}; // when the next plunder begins; hidden while one runs
    Field<Sprite> gradeSign{this, "gradeSign"};
    Field<Label> gradeTxt{this, "gradeTxt"};
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> needTxt{this, "needTxt"};

    Field<LeagueWarScorePanel> scorePanel{this, "scorePanel", Hidden};

    void prepare(const LeagueWarData::Map& city); // paints the scene in advance, until the answer arrives
    // From now on the player is in the city, also while a fight hides the field, until setActive(false) closes it. Then
    // messages about the city are ignored.
    void show();
    bool at(int city) const;
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

private:
    void onReturn(const Message& msg);
    void leave();
    void showAvatar();
    void onTopInfo(const Message& msg);
    void showPlunder(); // the way there, or when it opens
    void openPlunder();
    void showExpLine();
    void onMsg(const Message& msg);
    Link<LeagueWarCityListPanel> warListPanel_{this}; // owned by the map
    bool refused_ = false;                            // the server didn't let the player leave
    Replies replies{this, {
                              {CMD.League_updateTop, {this, &LeagueBattleWar::onTopInfo}, Replies::Alive},
                              {CMD.Chat_msg, {this, &LeagueBattleWar::onMsg}},
                              {CMD.Role_loginr, {this, &LeagueBattleWar::onReturn}},
                          }};
    Bindings bindings{this, [this](auto& bind) {
                          for (auto* glory : {&Data->role->glory, &Data->role->glory_level})
                              bind(*glory, {this, [this](auto&) { showExpLine(); }}, AtOnce);
                      }};
};

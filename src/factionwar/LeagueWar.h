// The war map: which faction holds which land, and where they fight. The leaders of the player's faction stand on the
// rampart in front of it. From here the player enters a city and opens the other windows of the war, which are children
// of the map, as is the battlefield.
#pragma once
#include "core/models/DataManager.h"
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/LeagueCityPoint.h"
#include "factionwar/WarCities.h"
#include "factionwar/WarLand.h"
#include "factionwar/glory/GloryPanels.h"
#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "factionwar/loot/WarHangPanel.h"
#include "factionwar/results/LeagueWarEndPanel.h"
#include "factionwar/siege/LeagueBattleWar.h"
#include "pieces/ChatButton.h"
#include "pieces/people/Seat.h"

class LeagueWar : public BaseBehaviour {
public:
    // The land.
    Field<Stage> stage{this, "stage"};
    Fields<Sprite> realm{this, "realm#", 3, Hidden}; // the cities of each faction
    Fields<LeagueCityPoint> point{this, "point#", WarLand::cities, Hidden};

    // At the top: the state of the war.
    Field<Button> ruleBtn{this, "ruleBtn"}, returnBtn{this, "returnBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Label> title{this, "title"}, roundTxt{this, "roundTxt"};
    Fields<Sprite> shareBar{this, "shareBar#", 3};
    Fields<Label> shortTxt{this, "shortTxt#", 3}, perTxt{this, "perTxt#", 3};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // when the next round begins
    Field<CountdownLabel> cdTxt{this, "cdTxt"};  // time until all cities go back to their original factions

    // The rampart.
    Fields<LowSeat> seat{this, "seat#", 4};
    Field<Sprite> miniIcon{this, "miniIcon"};
    Field<Label> leagueNameTxt{this, "leagueNameTxt"}, playerNameTxt{this, "playerNameTxt"}; // author of the slogan
    Field<Label> sloganTxt{this, "sloganTxt"};
    Field<Input> talkTxt{this, "talkTxt", Hidden}; // replaces sloganTxt while the player edits it
    Field<Button> editBtn{this, "editBtn", Hidden};
    Field<Sprite> goodeffect{this, "goodeffect", Hidden};
    Field<Button> goodBtn{this, "goodBtn"}; // supports the war
    Field<Label> goodTxt{this, "goodTxt", Hidden};

    // Buttons to the other windows.
    Field<Button> box1{this, "box1"}; // the daily reward for the grade of glory
    Field<Sprite> gradeIcon{this, "box1"};
    Field<Label> grade1Txt{this, "box1/grade1Txt"}, grade2Txt{this, "box1/grade2Txt"};
    Field<TipSign> awardTip{this, "box1/awardTip", Hidden};
    Field<Button> box2{this, "box2"}; // the rewards for cities
    Field<Sprite> roundLight2{this, "roundLight2", Hidden}, chest{this, "box2/~face"};
    Field<Button> fightBtn{this, "fightBtn"}; // list of contested cities
    Field<Button> honerBtn{this, "honerBtn"}, rankBtn{this, "rankBtn"};
    Field<TipSign> honerTip{this, "honerBtn/honerTip", Hidden};
    Field<Button> hangBtn{this, "hangBtn", Hidden}; // the automatic war
    Field<Label> isHangTxt{this, "hangBtn/isHangTxt"}, resTxt{this, "hangBtn/resTxt"};
    Field<TipSign> hangTip{this, "hangBtn/hangTip", Hidden};

    // Each covers the ones before it. The battlefield is a page of the map, never the hub's current panel.
    Field<LeagueBattleWar> battleWar{this, "battlePanel", Hidden};
    Field<LeagueWarCityInfoPanel> cityPanel{this, "cityPanel", Hidden};
    Field<LeagueWarCityListPanel> warListPanel{this, "WarListPanel", Hidden};
    Field<LeagueWarOKPanel> fightOKPanel{this, "fightOKPanel", Hidden};
    Field<WarHangPanel> warHangPanel{this, "WarHangPanel", Hidden};
    Field<LeagueWarAwardPanel> rankPanel{this, "rankPanel", Hidden};
    Field<LeagueGradeAwardPanel> gradeAwardPanel{this, "gradeAwardPanel", Hidden};
    Field<LeagueGradeUpPanel> gradeUpPanel{this, "gradeUpPanel", Hidden};
    Field<LeagueWarEndPanel> endPanel{this, "endPanel", Hidden};

    void showCity();
    void showHangTxt();
    void onCreate() override;
    void onDisable() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void onEnter(const Message& msg);
    void onGlory(const Message& msg);
    void onClose(const Message& msg);
    void endRound();
    void onCityInfo(const Message& msg);

    void showLand();
    void tellTaken();
    void showShares();
    void showGrade();
    void showSlogan();
    void showLeaders();
    void showEndorse();
    void showTip();
    void showDots();
    void write(bool on); // opens the field for the slogan, or closes it
    void submit();
    void endorse();
    void openHang();
    void toCourt();
    void tick();
    int64_t nextHour() const;
    std::vector<int> taken_; // cities with a new holder that the player has not been told about
    bool ended_ = false;     // the round is over, but its report was not shown yet
    bool missed_ = false;    // it has ended while the player was elsewhere
    int64_t askAt_ = 0;      // when to ask for the war's state again; 0: not known
    Bindings bindings{this, [this](auto& bind) {
                          auto& war = Data->of<LeagueWarData>();
                          for (auto* part : {&war.auto_, &war.paynum})
                              bind(*part, {this, [this](const int&) { showHangTxt(); }});
                      }};
    Replies replies{this, {
                              {CMD.League_getWarInfo, {this, &LeagueWar::onInfo}, Replies::State},
                              {CMD.League_enterWar, {this, &LeagueWar::onEnter}},
                              // These arrive even while a fight hides the map, and are shown afterwards.
                              {CMD.League_gloryUp, {this, &LeagueWar::onGlory}, Replies::Alive},
                              {CMD.League_warClose, {this, &LeagueWar::onClose}, Replies::Alive},
                          }};
};

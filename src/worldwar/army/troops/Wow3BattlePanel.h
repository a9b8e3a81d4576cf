// The choice of a troop for a march to a tile of the world war. A shelf slides up over the map with the player's bases,
// the nearest first, and their troops. A tapped troop steps onto the stage above, where time, cost and prospects of the
// march are shown.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "worldwar/army/troops/MapSheet.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/army/troops/Troop.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/land/CitySiege.h"

struct wow_personal_building_info;
class Wow3BattlePanel;

// A base.
class Wow3BattleCity : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> selectSign{this, "selectSign", Hidden};
    Field<Label> titleTxt{this, "titleTxt"}, numberTxt1{this, "numberTxt1"}, numberTxt2{this, "numberTxt2"};
    int id = 0; // 0: the main city
    void show(const WorldWarArmyData::Base* base, const Wow3BattlePanel& panel);
};
using Wow3BattleCityScrollView = DynamicScrollView<Wow3BattleCity>;

// A troop of the chosen base, in the shade while it can't be sent.
class Wow3BattleItem : public Wow3MainItem {
public:
    Field<Sprite> selectSign{this, "selectSign", Hidden};
    int id = 0;
    void show(const WorldWarArmyData::Troop* troop);
};
using Wow3BattleItemScrollView = DynamicScrollView<Wow3BattleItem>;

class Wow3BattleEnsurePanel : public BaseBehaviour {
public:
    Field<Sprite> country{this, "country"};
    Field<Touch> ground{this, "country"}; // keeps taps from the map
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};

    // The way
    Field<Sprite> home{this, "home"}, raised{this, "raised"}, goal{this, "goal"}, deed{this, "deed"};
    Fields<Sprite> marks{this, "mark#", 9}; // from the gate to the goal
    Field<Label> homeTxt{this, "homeTxt"}, aimTxt{this, "aimTxt"};
    Field<Sprite> clock{this, "clock"};
    Field<Label> timeTxt{this, "timeTxt"}, distanceTxt{this, "distanceTxt"}, endTimeTxt{this, "endTimeTxt"};

    // The prospects of the fight, or the yield of farming
    Field<Node> tip1{this, "tip1", Hidden}, tip2{this, "tip2", Hidden};
    Field<Sprite> ribbon{this, "tip1/ribbon"};
    Field<Label> verdictTxt{this, "tip1/verdictTxt"}, tipTxt{this, "tip1/tipTxt"};
    Field<Label> farmTxt{this, "tip2/farmTxt"};
    Fields<Sprite> icons{this, "tip2/icon#", 7, Hidden};
    Fields<Label> yields{this, "tip2/yieldTxt#", 7, Hidden};

    // For strong cities: the guards, whom a single troop rarely beats, and the allies on their way
    Field<Node> siege{this, "siege", Hidden};
    Field<Sprite> city{this, "siege/city"}, fray{this, "siege/fray"};
    Fields<Animation> guards{this, "siege/guard#", CitySiege::most, Hidden}, allies{this, "siege/ally#", 3, Hidden};
    Field<Animation> leader{this, "siege/leader"};
    Field<Label> ownTxt{this, "siege/ownTxt"}, alliesTxt{this, "siege/alliesTxt", Hidden};

    // The troop
    Field<Sprite> stage{this, "stage"}, flag{this, "flag"};
    Field<Label> tNumTxt{this, "tNumTxt"};
    Field<TroopSlots> Grid{this, "Grid"};
    Field<TroopTotals> totals{this, ""};
    Field<Button> gotoBtn{this, "gotoBtn"};
    Field<Sprite> deedSp{this, "deedSp"}; // icon on the button
    Field<Label> costTxt{this, "costTxt"}, licenceTxt{this, "licenceTxt", Hidden};

    void prepare(); // paints the country while the player is still choosing
    void show(const WorldWarArmyData::Troop& troop, March march);
    int troop() const { return troop_; }
    void onCreate() override;

private:
    void showWay(const WorldWarArmyData::Troop& troop);
    void showArrival(); // each second, as the troop hasn't set out yet
    void stepUp();      // the heroes jump onto the stage
    void setOut();      // the heroes leave for the gate of their base
    void askOutcome();
    void showOutcome(const Message& msg);
    void stormsCity(bool on);
    void showSiege(int troops, int strength);
    void showYield(const Message& msg);
    std::string checkStaminaLicense() const; // the missing item; empty: nothing is missing
    void go();
    Around<Wow3BattlePanel> battlePanel{this};
    Field<Moves> moves{this, ""}, verdict{this, "tip1"};
    int troop_ = 0;
    int way_ = -1; // seconds that the march lasts; -1: the troop can't march
    March march_ = March::Attack;
};

class Wow3BattlePanel : public BaseBehaviour {
public:
    Field<Wow3BattleEnsurePanel> ensurePanel{this, "ensurePanel", Hidden}; // the shelf stays above it
    Field<MapSheet> sheet{this, ""};
    Field<Label> tipTxt{this, "bottom/tipTxt"};
    Field<Wow3BattleCityScrollView> cityScrollView{this, "bottom/cityScrollView"};
    Field<Wow3BattleItemScrollView> itemScrollView{this, "bottom/itemScrollView"};
    Field<Button> gotoBtn{this, "bottom/gotoBtn", Hidden}; // opens the army

    WorldWarData::TileInfo tileInfo;
    const wow_personal_building_info* resInfo = nullptr;
    March type = March::Attack;

    void showChosen(int troop);                                           // 0: none
    float distance(const WorldWarArmyData::Base& base) const;             // from there to the goal
    std::vector<const WorldWarArmyData::Troop*> troopsOf(int base) const; // those with soldiers
    void onCreate() override;
    void onEnable() override; // the goal is marked on the map meanwhile
    void onDisable() override;

private:
    void onTroop(const Message&);
    void onChange(const Message&) { replies.ask(); } // a troop sets out or is back, or its new soldiers are there
    void fill();
    std::vector<const WorldWarArmyData::Base*> nearest() const; // all bases, the nearest first
    void choose(int base);
    void showTroops();
    void ask(int troop);
    int select_ = -1; // the chosen base; -1: none yet
    bool comes_ = false;
    Replies replies{this, {
                              {CMD.WorldWar_troop, {this, &Wow3BattlePanel::onTroop}, Replies::State,
                                  [] { return JsonObject{{"go", 1}}; }},
                              {CMD.WorldWar_conscriptdone, {this, &Wow3BattlePanel::onChange}},
                              {CMD.WorldWar_finish, {this, &Wow3BattlePanel::onChange}},
                          }};
};

// From where a troop marches to a tile of the world war, and which one goes. A shelf slides up over the map with the
// bases, the nearest first, and the troops that stand there; whoever is tapped steps onto the stage above it, with all
// that can be known of the march before it begins.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "worldwar/army/troops/MapSheet.h"
#include "worldwar/army/troops/Troop.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/land/CitySiege.h"

struct wow_personal_building_info;
class Wow3BattlePanel;

// How the tile's menu calls a march; the server knows it by the same number.
enum class March { Attack = 1, AttackFree = 2, Shift = 5, Farm = 6, MoveIn = 10, AttackOwned = 12, Hold = 16 };

// A base.
class Wow3BattleCity : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> selectSign{this, "selectSign", Hidden};
    Field<Label> titleTxt{this, "titleTxt"}, numberTxt1{this, "numberTxt1"}, numberTxt2{this, "numberTxt2"};
    void show(const WorldWarArmyData::NewTroopFortInfo& base);
};
using Wow3BattleCityScrollView = DynamicScrollView<Wow3BattleCity>;

// One of its troops.
class Wow3BattleItem : public Wow3MainItem {
public:
    Field<Sprite> selectSign{this, "selectSign", Hidden};
};
using Wow3BattleItemScrollView = DynamicScrollView<Wow3BattleItem>;

class Wow3BattleEnsurePanel : public BaseBehaviour {
public:
    Field<Sprite> country{this, "country"};
    Field<Touch> ground{this, "country"}; // a tap there isn't meant for the map
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};

    // The way
    Field<Sprite> home{this, "home"}, raised{this, "raised"}, goal{this, "goal"}, deed{this, "deed"};
    Fields<Sprite> marks{this, "mark#", 9}; // from the gate to the goal
    Field<Label> homeTxt{this, "homeTxt"}, aimTxt{this, "aimTxt"};
    Field<Sprite> clock{this, "clock"};
    Field<Label> timeTxt{this, "timeTxt"}, distanceTxt{this, "distanceTxt"}, endTimeTxt{this, "endTimeTxt"};

    // How it would end; or what farming brings
    Field<Node> tip1{this, "tip1", Hidden}, tip2{this, "tip2", Hidden};
    Field<Sprite> ribbon{this, "tip1/ribbon"};
    Field<Label> verdictTxt{this, "tip1/verdictTxt"}, tipTxt{this, "tip1/tipTxt"};
    Field<Label> farmTxt{this, "tip2/farmTxt"};
    Fields<Sprite> icons{this, "tip2/icon#", 7, Hidden};
    Fields<Label> yields{this, "tip2/yieldTxt#", 7, Hidden};

    // Before a strong city: its guards, whom one troop seldom beats, and allies who come to help
    Field<Node> siege{this, "siege", Hidden};
    Field<Sprite> city{this, "siege/city"}, fray{this, "siege/fray"};
    Fields<Animation> guards{this, "siege/guard#", CitySiege::most, Hidden}, allies{this, "siege/ally#", 3, Hidden};
    Field<Animation> leader{this, "siege/leader"};
    Field<Label> ownTxt{this, "siege/ownTxt"}, alliesTxt{this, "siege/alliesTxt", Hidden};

    // Who goes
    Field<Sprite> stage{this, "stage"}, flag{this, "flag"};
    Field<Label> tNumTxt{this, "tNumTxt"};
    Field<TroopSlots> Grid{this, "Grid"};
    Field<TroopTotals> totals{this, ""};
    Field<Button> gotoBtn{this, "gotoBtn"};
    Field<Sprite> deedSp{this, "deedSp"};                   // on it
    Field<CountdownLabel> waitTxt{this, "waitTxt", Hidden}; // it takes in soldiers: until then it can't go
    Field<Sprite> waitSp{this, "waitSp", Hidden};           // it leads to the army then
    Field<Label> costTxt{this, "costTxt"}, licenceTxt{this, "licenceTxt", Hidden};

    void prepare(); // paints the country while the player still chooses
    void show(const WorldWarArmyData::NewTroopInfo& troop, March march);
    void onCreate() override;

private:
    void showWay(const WorldWarArmyData::NewTroopInfo& troop);
    void stepUp(); // onto the stage
    void setOut(); // over the map to the gate of their base
    void askOutcome();
    void showOutcome(const Message& msg);
    void stormsCity(bool on);
    void showSiege(int troops, int strength);
    void showWaiting(const WorldWarArmyData::NewTroopInfo& troop);
    void showYield(const Message& msg);
    std::string checkStaminaLicense() const; // what is missing; empty: nothing
    void go();
    Around<Wow3BattlePanel> battlePanel{this};
    Field<Moves> moves{this, ""}, verdict{this, "tip1"};
    bool waits_ = false;
    int troop_ = 0;
    March march_ = March::Attack;
};

class Wow3BattlePanel : public BaseBehaviour {
public:
    Field<Wow3BattleEnsurePanel> ensurePanel{this, "ensurePanel", Hidden}; // the shelf stays above it
    Field<MapSheet> sheet{this, ""};
    Field<Label> tipTxt{this, "bottom/tipTxt"};
    Field<Wow3BattleCityScrollView> cityScrollView{this, "bottom/cityScrollView"};
    Field<Wow3BattleItemScrollView> itemScrollView{this, "bottom/itemScrollView"};
    Field<Button> gotoBtn{this, "bottom/gotoBtn", Hidden}; // to the army

    WorldWarData::TileInfo tileInfo;
    const wow_personal_building_info* resInfo = nullptr;
    March type = March::Attack;

    void showChosen(int troop);                                   // 0: none
    const WorldWarArmyData::NewTroopFortInfo* base(int id) const; // null: there is none
    void onCreate() override;
    void onEnable() override;

private:
    void onTroop(const Message& msg);
    void fill();
    void measure();
    void choose(int base);
    void showTroops();
    void ask(int troop);
    int select_ = 0; // a base
    bool comes_ = false;
    Replies replies{this, {{CMD.WorldWar_troop, {this, &Wow3BattlePanel::onTroop}, Replies::State, [] {
                                return JsonObject{{"go", 1}};
                            }}}};
};

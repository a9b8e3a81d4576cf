// A troop of the world war wherever it is shown: its five places with soldiers and stamina, its totals, and the word
// for what it does.
//
//   Field<TroopSlots> Grid{this, "Grid"};
//   Field<TroopTotals> totals{this, ""};          // powerTxt, speedTxt, progress and progressTxt of the panel
//   Grid->show(troop, placesOf(*Data->of<WorldWarArmyData>().con));
//   stateTxt->set(troopState(troop));
#pragma once
#include "core/panels/CountdownLabel.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroUpItem.h"
#include "worldwar/army/WorldWarArmyData.h"

using TroopPlaces = std::array<int, 5>; // a hero's pid, 0: nobody; the first place comes first

TroopPlaces placesOf(const WorldWarArmyData::ConscriptInfo& told);
const WorldWarArmyData::NewTroopHeroInfo& soldiersOf(int pid); // an empty one for somebody unknown
WorldWarArmyData::NewTroopInfo* troopOf(int id);               // of the player's; null: there is none
std::string troopState(const WorldWarArmyData::NewTroopInfo& troop);

// What an answer to "WorldWar.sethero" says becomes so: who stands where, with how many soldiers, and what that means
// for the troops.
void setTroopHero(const WorldWarArmyData::NewTroopHeroBack& told);
void countTroops();
void countTroop(WorldWarArmyData::NewTroopInfo& troop); // of a fortress, which knows its heroes itself

// A hero who leads soldiers: at a place of a troop, or on the bench.
class Wow3ArmyItem : public HeroUpItem {
public:
    static constexpr int Rows = 3;                              // of soldiers
    Fields<Animation> soldiers{this, "soldier#", Rows, Hidden}; // behind the hero: the fewer, the more it wants
    Field<Gauge> stamina{this, "progress", Hidden};             // with the part that a march costs
    Field<Label> strengthTxt{this, "strengthTxt", Hidden};      // the same as a number
    Field<Sprite> conSign{this, "conSign", Hidden};             // somebody is missing here
    Field<Label> lockTxt{this, "lockTxt", Hidden};
    Field<CountdownLabel> recruitSign{this, "recruitSign", Hidden};
    Field<Label> inTroopSign{this, "inTroopSign", Hidden};
    Handler<Wow3ArmyItem&, Node&> onPull; // from a free place to a hero, who shall come
    bool marches = false;                 // who sets out stands on a stage, without the soldiers
    WorldWarArmyData::NewTroopHeroInfo entry;

    void show(int pid); // 0: nobody
    void show(int pid, const WorldWarArmyData::NewTroopHeroInfo& known);
    void showLock(int troop, int pos);
    void onCreate() override;

private:
    void showSoldiers(int rows);
    void showStamina();
};

class TroopSlots : public BaseBehaviour {
public:
    Fields<Wow3ArmyItem> places{this, "ArmyItem#", 5};
    void show(const WorldWarArmyData::NewTroopInfo& troop, const TroopPlaces& heroes);
    void show(const WorldWarArmyData::NewTroopInfo& troop); // of a fortress: nobody moves there
};

class TroopTotals : public BaseBehaviour {
public:
    Field<Label> powerTxt{this, "powerTxt"}, speedTxt{this, "speedTxt"};
    Field<Gauge> progress{this, "progress"}; // soldiers, of those that find room
    Field<Label> progressTxt{this, "progressTxt"};
    void show(const WorldWarArmyData::NewTroopInfo& troop);
};

// A troop as one of several: who leads it, what it does, how strong it is.
class Wow3MainItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> square{this, "square"};
    Field<BaseAvatar> avatar{this, "Avatar"};
    Field<Label> numberTxt{this, "numberTxt"}, heroNameTxt{this, "heroNameTxt"}, stateTxt{this, "stateTxt"};
    Field<Label> speedTxt{this, "speedTxt"}, powerTxt{this, "powerTxt"}, troopTxt{this, "troopTxt"};
    Field<Node> black{this, "black", Hidden}; // it can't be sent, or isn't open yet
    Field<Label> blackTxt{this, "black/blackTxt"};
    bool isLock = false;
    void show(const WorldWarArmyData::NewTroopInfo& troop);
    void showLock(int troop); // which one would be here
};

// The same as it is seen in the city: all its heroes, what they wait for, and the footprints of those who have left.
class Wow3CityItem : public Wow3MainItem {
public:
    Fields<Animation> mates{this, "mate#", 4, Hidden}, recruits{this, "recruit#", 3, Hidden};
    Field<Sprite> flag{this, "flag"}, fortress{this, "fortress", Hidden}, wanted{this, "wanted", Hidden};
    void show(const WorldWarArmyData::NewTroopInfo& troop);
    void showLock(int troop);
};

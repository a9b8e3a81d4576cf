// The pieces that show a troop of the world war: its five places with soldiers and stamina, its totals, and the text of
// its state.
//
//   Field<TroopSlots> Grid{this, "Grid"};
//   Field<TroopTotals> totals{this, ""};          // powerTxt, speedTxt, progress and progressTxt of the panel
//   Grid->show(troop, Data->of<WorldWarArmyData>().places(troop.id));
//   stateTxt->set(troopState(troop));
#pragma once
#include "core/panels/CountdownLabel.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroUpItem.h"
#include "worldwar/army/WorldWarArmyData.h"

const WorldWarArmyData::Soldiers& soldiersOf(int pid); // an empty entry for an unknown hero
const WorldWarArmyData::Troop* troopOf(int id);        // a troop of the player; null: unknown
std::string troopState(const WorldWarArmyData::Troop& troop);

// A hero with soldiers: at a place of a troop, or on the bench.
class Wow3ArmyItem : public HeroUpItem {
public:
    static constexpr int Rows = 3;                              // rows of soldiers
    Fields<Animation> soldiers{this, "soldier#", Rows, Hidden}; // fewer rows: more soldiers are missing
    Field<Gauge> stamina{this, "progress", Hidden};             // marks the part that a march costs
    Field<Label> strengthTxt{this, "strengthTxt", Hidden};      // stamina as a number
    Field<Sprite> menSp{this, "menSp", Hidden}, heartSp{this, "heartSp", Hidden}; // signs for soldiers and stamina
    Field<Sprite> conSign{this, "conSign", Hidden};                               // the place waits for a hero
    Field<Label> lockTxt{this, "lockTxt", Hidden};
    Field<CountdownLabel> recruitSign{this, "recruitSign", Hidden};
    Field<Label> inTroopSign{this, "inTroopSign", Hidden};
    Handler<Wow3ArmyItem&, Node&> onPull; // a drag from an empty place to the hero who shall come
    bool marches = false;                 // the hero is on the stage of a march: no soldiers are shown
    WorldWarArmyData::Soldiers entry;

    void show(int pid); // 0: empty
    void showLock(int troop, int pos);
    void onCreate() override;

private:
    void showSoldiers(int rows);
    void showStamina();
};

class TroopSlots : public BaseBehaviour {
public:
    Fields<Wow3ArmyItem> places{this, "ArmyItem#", 5};
    void show(const WorldWarArmyData::Troop& troop, const TroopPlaces& heroes);
    void onCreate() override;
};

class TroopTotals : public BaseBehaviour {
public:
    Field<Label> powerTxt{this, "powerTxt"}, speedTxt{this, "speedTxt"};
    Field<Gauge> progress{this, "progress"}; // soldiers and room
    Field<Label> progressTxt{this, "progressTxt"};
    void show(const WorldWarArmyData::Troop& troop);
};

// A troop in a list: its leader, state and strength.
class Wow3MainItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> square{this, "square"};
    Field<BaseAvatar> avatar{this, "Avatar"};
    Field<Label> numberTxt{this, "numberTxt"}, heroNameTxt{this, "heroNameTxt"}, stateTxt{this, "stateTxt"};
    Field<Label> speedTxt{this, "speedTxt"}, powerTxt{this, "powerTxt"}, troopTxt{this, "troopTxt"};
    Field<Node> black{this, "black", Hidden}; // shade: the troop can't be sent, or its place is locked
    Field<Label> blackTxt{this, "black/blackTxt"};
    bool isLock = false;
    void show(const WorldWarArmyData::Troop& troop);
    void showLock(int troop); // the place of this troop is still locked
};

// A troop in the city: with all its heroes and their needs, or with footprints while it is away.
class Wow3CityItem : public Wow3MainItem {
public:
    Fields<Animation> mates{this, "mate#", 4, Hidden}, recruits{this, "recruit#", 3, Hidden};
    Field<Sprite> menSp{this, "menSp"}, powerSp{this, "powerSp"}; // signs for soldiers and power
    Field<Sprite> flag{this, "flag"}, fortress{this, "fortress", Hidden}, wanted{this, "wanted", Hidden};
    void show(const WorldWarArmyData::Troop& troop);
    void showLock(int troop);
};

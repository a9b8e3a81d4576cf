// What the two sheets share on which the heroes of a troop get soldiers: a field with a long table for each hero. The
// pot on it is pushed along, and as far as it has come people sit down. Where a table lies is said by Muster.h.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "engine/widgets/WaySlider.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/soldiers/SharedStock.h"
#include "worldwar/army/troops/Troop.h"

// The troop that is filled. It stands in the city, or in the fortress of which the server has told last.
struct MusteredTroop {
    int id = 0, fortress = 0;                                // fortress 0: the city
    WorldWarArmyData::NewTroopInfo* info() const;            // null: it is gone
    WorldWarArmyData::NewTroopHeroInfo* hero(int pid) const; // null: nobody in this troop
    TroopPlaces heroes() const;
    int bonus() const;  // conscription takes so many hundredths less
    void count() const; // its totals and state, after soldiers have come
};
int reserveOfTroops(); // prepared soldiers

class MusterTable : public BaseBehaviour {
public:
    Ref<Sprite> table; // of the page: it lies on the ground, before anybody stands there
    Field<Sprite> pot{this, "pot", Hidden};
    Field<WaySlider> slider{this, "slider"};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Sprite> major{this, "major", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden}, levelTxt{this, "levelTxt", Hidden};
    Field<Button> noneBtn{this, "noneBtn", Hidden}; // nobody stands here yet: back to where heroes are placed
    Field<Label> noneSign{this, "noneSign", Hidden};

    struct Seats {              // in soldiers
        int room = 0;           // at the whole table
        int helmets = 0;        // who already belongs to the hero
        int guests = 0;         // with all who wear a straw hat
        int from = 0, most = 0; // where the pot begins, and how far it can come from there
        int chosen = 0;         // how far it has come
    };
    int index = 0;                     // from the left
    int maxNum = 0;                    // as far as the pot can come now
    bool pushed = false, drum = false; // the finger is on the pot; it is a drum
    void showHero(const WorldWarArmyData::NewTroopHeroInfo& entry);
    void showNone(bool closed);
    void cheer(); // once
    void rest() { Avatar->Play(); }
    void lay(const Seats& seats);
    // Seen from the middle of the node.
    Vec2 potPlace() const { return slider->knob(); }
    Vec2 overPot() const; // where it says how many; a finger on the pot does not cover that
    Vec2 seat(int soldier, int room) const;

private:
    static float rowOf(int soldiers, int room);
    Vec2 place(float row) const;
    int guests_ = 0; // rows
};

// Takes the finger for all pots: tables slant and touch areas stand upright, so it moves the nearest one.
class Pots : public Touch {
public:
    Pots() { often = true; }
    std::vector<Ref<MusterTable>> tables;
    Handler<MusterTable&> onTake, onLet;
    void onPress(Vec2 at) override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2) override;
    void onTap() override;
    bool drags(Vec2) const override { return bool(taken_); }

private:
    MusterTable* nearest(Vec2 at) const;
    Ref<MusterTable> taken_;
    Vec2 pressed_;
};

class MusterSheet : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<Sprite> table{this, "table#", 5};
    Field<Pots> pots{this, "pots"};
    // changed: the sheet has closed, and whoever shows the troop draws it anew
    void show(const WorldWarArmyData::NewTroopInfo& troop, Handler<> changed);
    void onCreate() override;
    void onEnable() override;
    const SharedStock& stock() const { return stock_; }

protected:
    virtual MusterTable& item(size_t index) = 0;
    virtual void begin() {}     // of what is chosen
    virtual void refresh() = 0; // all from the model; what is chosen stays as far as it can
    virtual void showItem(size_t index) = 0;
    virtual void showTotals() = 0;
    void choose(SharedStock stock); // with the choices of the one before
    void lost();                    // no answer has come: a second tap must not take the same soldiers again
    void onTroop(const Message& msg);
    void onConscriptDone(const Message& msg);
    static constexpr size_t places = 5;
    MusteredTroop troop_;
    SharedStock stock_;
    bool over_ = false; // the pots rest: the sheet closes by itself

private:
    void drag(size_t index, float value);
    Handler<> changed_;
    bool fresh_ = false; // opened for a troop, and not seen yet
    // Whoever opened the sheet knows its troop; after a lost answer it is asked for anew.
    Replies replies_{this, {
                               {CMD.WorldWar_troop, {this, &MusterSheet::onTroop}, Replies::State},
                               {CMD.WorldWar_conscriptdone, {this, &MusterSheet::onConscriptDone}},
                           }};
};

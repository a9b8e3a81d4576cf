// The base of the two sheets that give soldiers to the heroes of a troop: a field with a long table for each hero. The
// player pushes a pot along a table, and people sit down as far as it has come. Muster.h has the places of the tables.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "engine/widgets/WaySlider.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/soldiers/SharedStock.h"
#include "worldwar/army/troops/Troop.h"

class MusterTable : public BaseBehaviour {
public:
    Ref<Sprite> table; // belongs to the page: it lies on the ground, below all figures
    Field<Sprite> pot{this, "pot", Hidden};
    Field<WaySlider> slider{this, "slider"};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Sprite> major{this, "major", Hidden}, classSign{this, "classSign", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden}, levelTxt{this, "levelTxt", Hidden},
        starLabel{this, "starLabel", Hidden};
    Field<Button> noneBtn{this, "noneBtn", Hidden}; // for an empty place: leads back to the choice of heroes
    Field<Label> noneSign{this, "noneSign", Hidden};

    struct Seats {              // all numbers are soldiers
        int room = 0;           // seats of the whole table
        int helmets = 0;        // soldiers whom the hero has already; they wear helmets
        int guests = 0;         // with the new ones, who wear straw hats
        int from = 0, most = 0; // start and end of the pot's way
        int chosen = 0;         // present place of the pot
    };
    int index = 0;                     // place of the table, from the left
    int maxNum = 0;                    // the largest number that the pot can reach now
    bool pushed = false, drum = false; // pushed: the finger is on the pot; drum: the pot is a drum
    void showHero(const WorldWarArmyData::Soldiers& entry);
    void showNone(bool closed);
    void cheer(); // once
    void rest() { Avatar->Play(); }
    void lay(const Seats& seats);
    // Places, measured from the middle of the node:
    Vec2 potPlace() const { return slider->knob(); }
    void placeOverPot(Node& number) const; // where a finger on the pot doesn't cover it
    Vec2 seat(int soldier, int room) const;

private:
    static float rowOf(int soldiers, int room);
    Vec2 place(float row) const;
    int guests_ = 0; // occupied rows
};

// Handles touches for all pots: tables are slanted, but touch areas are upright, so the nearest pot is moved.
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
    // changed: the sheet has closed; the caller shows the troop anew
    void show(int troop, Handler<> changed);
    void onCreate() override;
    void onEnable() override;
    const SharedStock& stock() const { return stock_; }

protected:
    virtual MusterTable& item(size_t index) = 0;
    virtual void begin() {}               // sends the request for the choice
    virtual void refresh() = 0;           // updates everything from the model; the choice stays as far as possible
    virtual void arrived() { refresh(); } // soldiers under way have come
    virtual void showItem(size_t index) = 0;
    virtual void showTotals() = 0;
    void choose(SharedStock stock); // keeps the choices made so far
    void chooseNone();              // the tables stay, as fingers may still be on them
    void lost();                    // no answer came: a second tap must not use the same soldiers again
    void onTroop(const Message&);
    void onConscriptDone(const Message& msg);
    static int reserve();      // soldiers who are there at once
    float secondsEach() const; // until a soldier under way is there
    static constexpr size_t places = 5;
    int troop_ = 0;
    SharedStock stock_;
    bool over_ = false; // the pots rest, and the sheet closes by itself

private:
    void drag(size_t index, float value);
    Handler<> changed_;
    bool fresh_ = false; // opened for a troop, but not shown yet
    // The caller already knows the troop; after a lost answer the sheet asks for it again.
    Replies replies_{this, {
                               {CMD.WorldWar_troop, {this, &MusterSheet::onTroop}, Replies::State},
                               {CMD.WorldWar_conscriptdone, {this, &MusterSheet::onConscriptDone}},
                           }};
};

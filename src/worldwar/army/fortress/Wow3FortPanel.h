// A fortress of the player in the world war, cut open like a doll's house: each of its up to four levels is a floor,
// and a troop lives on each floor. Future levels are drawn in the sky.
//
//   main->worldArmy->showWow3FortPanel(id);   // once the server has told of it
#pragma once
#include "core/models/DataManager.h"
#include "core/panels/Cooldown.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/fortress/Wow3FortDetailPanel.h"

// One floor: with a troop, free for one, or not built yet.
class Wow3FortItem : public BaseBehaviour {
public:
    static constexpr int Recruits = 3;
    Field<Sprite> floor{this, "floor"}, dream{this, "dream", Hidden};
    Field<Button> itself{this, "itself"}; // opens the room of the troop
    Fields<BaseAvatar> heroes{this, "hero#", 5, Hidden};
    Fields<Animation> recruits{this, "recruit#", Recruits, Hidden}; // walk in while the troop conscripts
    Field<Sprite> edge{this, "edge"}, front{this, "front", Hidden};
    Field<Sprite> flag{this, "flag"};
    Field<Label> numberTxt{this, "numberTxt"}; // number on the flag
    Field<Label> stateTxt{this, "stateTxt", Hidden};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden}; // replaces the number while the troop conscripts
    Field<Button> backBtn{this, "recallBtn", Hidden};
    Field<Button> black{this, "black", Hidden};      // sends a troop here
    Field<Label> blackTxt{this, "blackTxt", Hidden}; // when the troop under way arrives
    int level = 0;                                   // the floor, from 1

    void showLock();
    void showFree();
    void show(const WorldWarArmyData::Troop& troop);
    void cheer();
    void comeIn(); // the troop has just arrived

private:
    void clear(bool built);
    void settle(const WorldWarArmyData::Troop& troop);
    void drill(bool on);
    std::string lives_; // the figures that are set up; they change only with the troop
};

class Wow3FortPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> black{this, "black"}; // the dark area beside the tower
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> base{this, "base"}, top{this, "top"};
    Fields<Wow3FortItem> itemList{this, "item#", 4};

    // During construction
    Field<Sprite> scaffold{this, "scaffold", Hidden}, crane{this, "crane", Hidden}, stone{this, "stone", Hidden};
    Fields<BaseAvatar> builders{this, "builder#", 2, Hidden};
    Field<Cooldown> quick{this, "quick", Hidden}; // remaining time, and the offer to finish now
    Field<Label> priceTxt{this, "quick/priceTxt"};

    // The next level
    Field<Sprite> nextFlag{this, "nextFlag"};
    Field<Label> nextNum{this, "nextNum"}, nextTxt{this, "nextTxt"};
    Field<Button> upBtn{this, "upBtn"};
    Field<Label> upTxt{this, "upBtn"};
    Field<Sprite> dust{this, "dust", Hidden};

    Field<Wow3FortDetailPanel> detailPanel{this, "Wow3FortDetailPanel", Hidden};

    int id = 0;       // of the fortress
    void showMovie(); // the view moves near, and the front opens
    void hideMovie();
    void show(); // updates everything from info()
    WorldWarArmyData::Base& info() const { return Data->of<WorldWarArmyData>().base(id); }
    const WorldWarArmyData::Troop* guest(int troop) const; // null: the troop doesn't live here
    int floorOf(int troop) const;                          // from 1; for troops without a floor the highest one
    void onCreate() override;

private:
    Moves::Rows openFront();
    void showBuilding();
    void checkBuilt();
    void askBuilt();
    void showNext();
    void lookAt(int troop);
    void moveIn();
    void retreat(int troop);
    void hurry();
    void rise();

    void onFort(const Message&);
    void onNotifyInfo(const Message& msg);
    void onChange(const Message&) { show(); } // a troop has set out or is back, or its new soldiers are there
    void onUpFortress(const Message&) { hideMovie(); }

    Field<Moves> moves{this, "base"}, growth{this, "top"};
    std::vector<int> guests_; // troops at the last answer
    bool inAnim = true;       // an animation runs: other taps have to wait
    bool asked_ = false;      // whether the construction is over, as nobody said it
    Replies replies{this, {
                              {CMD.WorldWar_fortressInfo, {this, &Wow3FortPanel::onFort}, Replies::State,
                                  [this] { return JsonObject{{"id", id}}; }},
                              {CMD.WorldWar_notify, {this, &Wow3FortPanel::onNotifyInfo}},
                              {CMD.WorldWar_finish, {this, &Wow3FortPanel::onChange}},
                              {CMD.WorldWar_conscriptdone, {this, &Wow3FortPanel::onChange}},
                              {CMD.WorldWar_upfortress, {this, &Wow3FortPanel::onUpFortress}},
                          }};
};

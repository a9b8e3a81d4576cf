// The lord wears his land: each field is a patch of the mantle, with what grows there, and a touch leads to its place
// on the map. What all of it brings each hour hangs on the hem; a pendant lifts the patches that it means.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/territory/LandHeld.h"

class MantlePatch : public BaseBehaviour {
public:
    Field<Sprite> picture{this, "picture"};
    Field<Label> levelTxt{this, "levelTxt", Hidden}, fortTxt{this, "fortTxt", Hidden}, tornTxt{this, "tornTxt", Hidden};
    Field<BaseAvatar> who{this, "who", Hidden}; // one of the player's heroes, on some of them
    // place: in the order of the land; row: how far below the upper edge, also between two rows; meant: by a pendant
    void show(const LandHeld& held, int place, float row, bool sunk, bool meant);

private:
    void showWho(int place, Vec2 feet);
};

// The cloth under the finger: a tap means a patch, a drag pulls the land up over the hill, row by row.
class MantleCloth : public Touch {
public:
    Handler<Vec2> onPatch;
    Handler<float> onPull; // so far, upwards
    Handler<> onLet;
    void onPress(Vec2 at) override { pressed_ = at; }
    void onTap() override { onPatch(pressed_); }
    void onDrag(Vec2, Vec2 step) override { onPull(step.y); }
    void onRelease(Vec2) override { onLet(); }
    bool drags(Vec2 way) const override { return std::abs(way.y) >= std::abs(way.x); }

private:
    Vec2 pressed_;
};

class MantleIncome : public BaseBehaviour { // a pendant on the hem
public:
    Field<Button> itself{this, ""};
    Field<Sprite> sprite{this, "Sprite"};
    Field<Label> txt{this, "Txt"};
    LandHeld::Kind kind = LandHeld::Vacant;
};

class Wow3RoleBasicPanel : public BaseBehaviour {
public:
    static constexpr size_t patches = 24; // they come back below when they have gone over the hill
    Field<Sprite> cloth{this, "cloth"}, sheen{this, "sheen"}, collar{this, "collar"};
    Field<MantleCloth> land{this, "land"};
    Fields<MantlePatch> patch{this, "patch#", patches};
    Field<BaseAvatar> lord{this, "lord"};
    Field<Sprite> needle{this, "needle", Hidden}; // sews on what is new since the last visit
    Field<Moves> stitches{this, "stitches"};
    Field<Sprite> extraLogo{this, "extraLogo", Hidden};
    Field<Label> roleNameTxt{this, "roleNameTxt"}, unionNameTxt{this, "unionNameTxt"};
    Field<Label> forceTxt{this, "forceTxt"}, medalTxt{this, "medalTxt"}, fightTxt{this, "fightTxt"};
    Field<Label> armyTxt{this, "armyTxt"}, runeFildTxt{this, "runeFildTxt"};
    Fields<MantleIncome> income{this, "income#", 7};
    Field<Button> friendBtn{this, "friendBtn"};

    // What the lord says, which the quill writes anew.
    Field<Label> inputTxt{this, "inputTxt"};
    Field<Input> inputGo{this, "inputGo", Hidden};
    Field<Button> editBtn{this, "editBtn"};
    Field<Label> editTxt{this, "editBtn/Label"};
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void show(const Message& msg);
    void onField(const Message& msg);
    void onFortress(const Message& msg);
    void showIncome(std::string_view text);
    void arrange(); // all that is held, fortresses first
    void lay();
    void unroll();
    void sew();
    void go(Vec2 at);
    void pull(float way);
    void lift(LandHeld::Kind kind);
    void edit();
    void write(bool on);
    float end() const; // rows that can be pulled over the hill
    std::vector<LandHeld> held_;
    int most_ = 0;             // fields that can be held
    float row_ = 0, seen_ = 0; // where the cloth shall rest; where it is
    bool pulled_ = false, open_ = false, sewn_ = false;
    LandHeld::Kind lifted_ = LandHeld::Vacant;
    std::string says_;
    Replies replies{this, {
                              {CMD.WorldWar_home, {this, &Wow3RoleBasicPanel::show}, Replies::State},
                              {CMD.WorldWar_field, {this, &Wow3RoleBasicPanel::onField}, Replies::State},
                              {CMD.WorldWar_getFortressList, {this, &Wow3RoleBasicPanel::onFortress}, Replies::State},
                          }};
};

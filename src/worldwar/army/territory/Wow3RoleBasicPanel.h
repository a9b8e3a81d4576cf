// The lord wears the player's land: each field is a patch of the mantle, and a tap on it leads to its place on the map.
// The hourly income hangs on the hem; a tap on a pendant raises the patches that yield this resource.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/territory/LandHeld.h"

class MantlePatch : public BaseBehaviour {
public:
    Field<Sprite> picture{this, "picture"};
    Field<Label> levelTxt{this, "levelTxt", Hidden}, fortTxt{this, "fortTxt", Hidden}, tornTxt{this, "tornTxt", Hidden};
    Field<BaseAvatar> who{this, "who", Hidden}; // one of the player's heroes; only on some patches
    // place: number in the order of the land; row: distance from the upper edge, with fractions; meant: by a pendant
    void show(const LandHeld& held, int place, float row, bool sunk, bool meant);

private:
    void showWho(int place, Vec2 feet);
};

// The area of the cloth: a tap means a patch, a drag pulls the land over the hill row by row.
class MantleCloth : public Touch {
public:
    Handler<Vec2> onPatch;
    Handler<float> onPull; // distance of the drag, upwards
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
    static constexpr size_t patches = 24; // patches that leave over the hill come back at the bottom
    Field<Sprite> cloth{this, "cloth"}, sheen{this, "sheen"}, collar{this, "collar"};
    Field<MantleCloth> land{this, "land"};
    Fields<MantlePatch> patch{this, "patch#", patches};
    Field<BaseAvatar> lord{this, "lord"};
    Field<Sprite> needle{this, "needle", Hidden}; // sews on new fields
    Field<Moves> stitches{this, "stitches"};
    Field<Sprite> extraLogo{this, "extraLogo", Hidden};
    Field<Label> roleNameTxt{this, "roleNameTxt"}, unionNameTxt{this, "unionNameTxt"};
    Field<Label> forceTxt{this, "forceTxt"}, medalTxt{this, "medalTxt"}, fightTxt{this, "fightTxt"};
    Field<Label> armyTxt{this, "armyTxt"}, runeFildTxt{this, "runeFildTxt"};
    Fields<MantleIncome> income{this, "income#", 7};
    Field<Button> friendBtn{this, "friendBtn"};

    // The lord's words; the quill lets the player change them.
    Field<Label> inputTxt{this, "inputTxt"};
    Field<Input> inputGo{this, "inputGo", Hidden};
    Field<Button> editBtn{this, "editBtn"};
    Field<Label> editTxt{this, "editBtn/Label"};
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void show(const Message& msg);
    void showIncome(std::string_view text);
    void arrange(); // orders all land, fortresses first
    void lay();
    void unroll();
    void sew();
    void go(Vec2 at);
    void pull(float way);
    void lift(LandHeld::Kind kind);
    void edit();
    void write(bool on);
    float end() const; // the last row to which the cloth can be pulled
    std::vector<LandHeld> held_;
    int most_ = 0;             // limit of fields
    float row_ = 0, seen_ = 0; // row_: the row where the cloth is going; seen_: where it is
    bool pulled_ = false, open_ = false, sewn_ = false;
    LandHeld::Kind lifted_ = LandHeld::Vacant;
    std::string says_;
    Replies replies{this,
        {
            {CMD.WorldWar_home, {this, &Wow3RoleBasicPanel::show}, Replies::State},
            {CMD.WorldWar_field, told(this, &WorldWarArmyData::fields, &Wow3RoleBasicPanel::arrange), Replies::State},
            {CMD.WorldWar_getFortressList, told(this, &WorldWarArmyData::fortresses, &Wow3RoleBasicPanel::arrange),
                Replies::State},
        }};
};

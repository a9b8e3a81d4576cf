// The heroes' panel, their own weapon: it is woken step by step, each with values of its own, and raised level by
// level, which makes all of them count for more.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"
#include "heroes/growth/Cheer.h"
#include "heroes/growth/GrowthPage.h"
#include "pieces/forward.h"

struct hero_sp_weapon_type;

// One thing that the next step needs, and the way to more of it.
class GemNeed : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> addBtn{this, "addBtn"};
    void show(const ItemInfo& need, std::string_view guide); // guide: a setting that lists where it is found
    void onCreate() override;

private:
    std::string guide_;
};

// What each step of waking brings.
class HeroGemDataPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void onCreate() override {
        okBtn->onClick = {this, [this] { setActive(false); }};
    }
};

class HeroGemPanel : public GrowthPage {
public:
    Field<Sprite> icon{this, "icon"}; // the weapon
    Field<Sprite> ring{this, "ring"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> weaponTxt{this, "weaponTxt"}, levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> introduceBtn{this, "introduceBtn"}; // held: what kind of weapon it is
    Field<Button> awakeDescBtn{this, "awakeDescBtn"}; // what each step brings

    // Waking, or why there is none
    Field<Node> awake{this, "awake"};
    Field<Label> awakeTitle{this, "awake/headTxt"}, awakeUpTxt{this, "awake/awakeUpTxt"};
    Fields<GemNeed> aItemBox{this, "awake/aItemBox#", 2};
    Field<Button> awakeBtn{this, "awake/awakeBtn"};
    Field<Label> wakeTxt{this, "wakeTxt", Hidden};
    // Raising, likewise
    Field<Node> levelUp{this, "levelUp"};
    Field<Label> levelTitle{this, "levelUp/headTxt"}, upTxt{this, "levelUp/upTxt"};
    Fields<GemNeed> lItemBox{this, "levelUp/lItemBox#", 2};
    Field<Button> upBtn{this, "levelUp/upBtn"};
    Field<Label> wakeTxt2{this, "wakeTxt2", Hidden};

    Field<Label> noneTxt{this, "noneTxt", Hidden}; // the hero has no such weapon …
    Field<Button> hasBtn{this, "hasBtn", Hidden};  // … but others have

    Field<HeroGemDataPanel> awakeDataPanel{this, "awakeDataPanel", Hidden};
    void onCreate() override;

protected:
    void showHero(const HeroInfo& hero) override;
    bool waits(const HeroInfo& hero) const override;

private:
    void showWeapon(const HeroInfo& hero, const hero_sp_weapon_type& type);
    void showSteps(const HeroInfo& hero, const hero_sp_weapon_type& type);
    void showWaking(const HeroInfo& hero, const hero_sp_weapon_type& type);
    void showRaising(const HeroInfo& hero);
    void tell(bool held);
    void ask(std::string_view command);
    std::string told_; // behind introduceBtn
};

// The special weapon page of the heroes' panel. Each step of waking adds a value to the weapon; each level raises all.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"
#include "heroes/growth/Cheer.h"
#include "heroes/growth/GrowthPage.h"
#include "pieces/forward.h"

struct hero_sp_weapon_type;

// A material for the next step, with a button that leads to where it is found.
class GemNeed : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> addBtn{this, "addBtn"};
    void show(const ItemInfo& need, std::string_view guide); // guide: a setting with the places where it is found
    void onCreate() override;

private:
    std::string guide_;
};

// Lists the values of each step of waking.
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
    Field<Sprite> icon{this, "icon"}; // the weapon's picture
    Field<Sprite> ring{this, "ring"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> weaponTxt{this, "weaponTxt"}, levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> introduceBtn{this, "introduceBtn"}; // hold it to read about this kind of weapon
    Field<Button> awakeDescBtn{this, "awakeDescBtn"}; // lists the values of each step

    // Waking; wakeTxt tells why it is not possible
    Field<Node> awake{this, "awake"};
    Field<Label> awakeTitle{this, "awake/headTxt"}, awakeUpTxt{this, "awake/awakeUpTxt"};
    Fields<GemNeed> aItemBox{this, "awake/aItemBox#", 2};
    Field<Button> awakeBtn{this, "awake/awakeBtn"};
    Field<Label> wakeTxt{this, "wakeTxt", Hidden};
    // Raising the level; wakeTxt2 tells why it is not possible
    Field<Node> levelUp{this, "levelUp"};
    Field<Label> levelTitle{this, "levelUp/headTxt"}, upTxt{this, "levelUp/upTxt"};
    Fields<GemNeed> lItemBox{this, "levelUp/lItemBox#", 2};
    Field<Button> upBtn{this, "levelUp/upBtn"};
    Field<Label> wakeTxt2{this, "wakeTxt2", Hidden};

    Field<Label> noneTxt{this, "noneTxt", Hidden}; // shown if the hero has no such weapon
    Field<Button> hasBtn{this, "hasBtn", Hidden};  // shown if other heroes have one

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
    void ask(std::string_view command);
    std::string told_; // the text for introduceBtn
};

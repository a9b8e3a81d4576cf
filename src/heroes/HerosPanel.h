// The player's heroes: who fights, and four ways to make them stronger. Five pages, each the panel of its own header;
// what all of them are about is the hero who was chosen last.
//
//   main->heroes->showHerosPanel(HerosPanel::Stones);
//
// A page is a panel like any other, made when it is first shown: it begins below the bar with the player's means and
// ends above the five doors, and needs no way out of its own.
#pragma once
#include "heroes/HeroDoors.h"
#include "heroes/HeroGrowth.h"
#include "hub/Bars.h"
#include "pieces/people/HeroChoice.h"

// What stands around the pages: it lies above them and below their pop-ups.
class HerosFramePanel : public BaseBehaviour {
public:
    Field<ResBar> res{this, "res"};
    Field<HeroDoors> doors{this, "doors"};
    Field<Button> returnBtn{this, "returnBtn"}, shareBtn{this, "shareBtn", Hidden};
    Field<TipSign> shareTip{this, "shareBtn/shareTip", Hidden};
};

class HerosPanel : public HeroChoice {
public:
    using enum HeroGrowth::Door; // Formation, Experience, Stones, Evolution, Weapon
    Field<HerosFramePanel> frame{this, "frame"};
    void show(int tab);
    int tab() const { return tab_; }

    // Whom the pages are about, by pid. Who fights nowhere can only be set into the formation.
    int hero() const override { return hero_; }
    void choose(int pid) override;
    void showDoors(); // after something has changed for that hero

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    Node& page(int tab);
    Ref<Node> pages_[HeroDoors::Count];
    int tab_ = Formation, hero_ = 0;
};

// The player's heroes: the formation, and four pages on which a hero gets stronger. Each of the five pages is a panel
// with a header of its own; all show the chosen hero. Each opening begins with the first one of the formation.
//
//   main->heroes->showHerosPanel(HerosPanel::Stones);
//
// A page is created when it is first shown. It fills the space between the bar with the player's resources and the five
// buttons at the bottom, and needs no close button.
#pragma once
#include "heroes/HeroDoors.h"
#include "heroes/HeroGrowth.h"
#include "hub/Bars.h"
#include "pieces/people/HeroChoice.h"

// The frame around the pages, above them and below their pop-ups.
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

    // The pid of the hero that the pages show. A hero outside the formation can only be shown on the page Formation.
    int hero() const override { return hero_; }
    void choose(int pid) override;
    void showDoors(); // call this when something has changed for that hero

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    Node& page(int tab);
    Ref<Node> pages_[HeroDoors::Count];
    int tab_ = Formation, hero_ = 0;
};

// The evolution page of the heroes' panel: cards of the same hero raise the hero by a step. Two columns compare the
// hero now and after the step.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "heroes/growth/Cheer.h"
#include "heroes/growth/GrowthPage.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

struct hero_upgrade;

// The hero at one step of evolution.
class HeroEvolutionDown : public BaseBehaviour {
public:
    Field<Sprite> ring{this, "ring"}; // richer with each step
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Label> levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Label> cpi1Txt{this, "cpi1Txt"}, cpi2Txt{this, "cpi2Txt"}; // speed and strength in the world war
    void show(const HeroInfo& hero);
    void showNext(const HeroInfo& hero, bool isFull);

private:
    void show(const HeroInfo& hero, int level, int frame, const std::string& power, const std::string& mark);
};

class HeroWakeSuccessPanel : public Cheer {
public:
    Field<Label> descTxt{this, "descTxt"};
    void show(const HeroInfo& before, const HeroInfo& info);
};

class HeroEvolutionPanel : public GrowthPage {
public:
    Field<HeroEvolutionDown> down1{this, "down1"}, down2{this, "down2"}; // now, and after the next step
    Field<Sprite> fullSign{this, "fullSign", Hidden};
    Field<Label> descTxt{this, "descTxt"};
    Field<ItemBox> item{this, "item"}; // the hero card that is needed
    Field<Label> countTxt{this, "countTxt"};
    Field<Label> costTxt{this, "costTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<HeroWakeSuccessPanel> success{this, "success", Hidden};
    void onCreate() override;

protected:
    void showHero(const HeroInfo& hero) override;
    bool waits(const HeroInfo& hero) const override;

private:
    void evolve();
};

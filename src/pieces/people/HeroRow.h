// The formation in a scrolling line, where one hero is chosen. The pages that improve heroes begin with it. The chosen
// hero stays the same when the page changes (HeroChoice.h).
//
//   Field<HeroRow> row{this, "row"};
//   row->onChoose = {this, &RuneSetPanel::showSelectInfo};                      // in onCreate; takes a HeroPtr
//   row->says = [](const HeroInfo& hero) { return tr("…", hero.skill_level); }; // shown instead of the stars
//   row->waits = [](const HeroInfo& hero) { return canGrow(hero); };            // shows a red dot
//   row->show();                        // in onEnable, and after an answer: updates the heroes, keeps the chosen one
//   if (HeroPtr hero = row->hero()) …   // empty: there is no hero in the formation
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "pieces/people/HeroPlace.h"

class HeroChoice;
class HeroRow;

class HeroRowItem : public HeroPlace {
public:
    Field<Button> con{this, ""};
    void show(int pos); // reads the hero from the model
    void onCreate() override;

private:
    Around<HeroRow> row_{this};
};

class HeroRow : public DynamicScrollView<HeroRowItem> {
public:
    Handler<HeroPtr> onChoose;                        // also called at the end of each show()
    std::function<std::string(const HeroInfo&)> says; // if empty, the stars are shown
    std::function<bool(const HeroInfo&)> waits;       // not shown for the chosen hero
    HeroPtr hero() const;
    void show();
    void choose(int pid);

private:
    Around<HeroChoice> panel_{this};
    int pid_ = 0;
};

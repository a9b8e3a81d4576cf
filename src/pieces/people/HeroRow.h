// The formation in a line that a finger moves; one of its heroes is chosen. The pages that make somebody stronger
// begin with it, and each of them goes on with whom the one before had chosen (HeroChoice.h).
//
//   Field<HeroRow> row{this, "row"};
//   row->onChoose = {this, &HeroExpPanel::showSelectInfo};                      // in onCreate; takes a HeroPtr
//   row->says = [](const HeroInfo& hero) { return tr("…", hero.skill_level); }; // in place of the stars
//   row->waits = [](const HeroInfo& hero) { return canGrow(hero); };            // a red dot
//   row->show();                        // in onEnable, and after an answer: as the model is now; who is chosen stays
//   so if (HeroPtr hero = row->hero()) …   // empty: nobody fights
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "pieces/people/HeroPlace.h"

class HeroChoice;
class HeroRow;

class HeroRowItem : public HeroPlace {
public:
    Field<Button> con{this, ""};
    void show(int pos); // as the model has it
    void onCreate() override;

private:
    Around<HeroRow> row_{this};
};

class HeroRow : public DynamicScrollView<HeroRowItem> {
public:
    Handler<HeroPtr> onChoose;                        // also at the end of each show()
    std::function<std::string(const HeroInfo&)> says; // empty: the stars
    std::function<bool(const HeroInfo&)> waits;
    HeroPtr hero() const;
    void show();
    void choose(int pid);

private:
    Around<HeroChoice> panel_{this};
    int pid_ = 0;
};

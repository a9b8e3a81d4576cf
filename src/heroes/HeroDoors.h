// Five buttons that lead to what can be done with a hero: formation, experience, awakening, evolution, special weapon.
// Each tells how far the hero is, and is golden if something can be done there now. They stand at the bottom of the
// heroes' panel, where the open page's button is lit, and of a hero's card.
//
//   Field<HeroDoors> doors{this, "doors"};
//   doors->onOpen = {this, &HerosPanel::show};   // called with the number of the button, from 0
//   doors->show(*hero, 1);                       // the second page is open
#pragma once
#include "core/popups/TipsManager.h"
#include "pieces/people/HeroInfo.h"

class HeroDoor : public BaseBehaviour {
public:
    Field<Node> plate{this, "plate"};
    Field<Sprite> picture{this, "picture"};
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt"};
    Field<Sprite> part{this, "part", Hidden}; // a progress bar
    Field<TipSign> tip{this, "tip", Hidden};
    Field<Button> button{this, ""};
    enum Look { Quiet, Lit, Golden };
    void show(Look look, const std::string& state, float done = -1); // done: 0 to 1 for the bar; -1: no bar
    bool golden = false;
};

class HeroDoors : public BaseBehaviour {
public:
    static constexpr int Count = 5, None = -1;
    static constexpr float height = 128; // the height that they cover at the bottom of a window
    Fields<HeroDoor> btn{this, "btn#", Count};
    Handler<int> onOpen;
    void show(const HeroInfo& hero, int open = None);
    void hop(); // the golden ones hop once
    void dots(const std::array<int, Count>& counts);
    void onCreate() override;
};

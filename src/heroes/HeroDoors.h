// The five doors to what can be done with a hero: formation, experience, awakening, evolution, their own weapon. Each
// tells how far the hero is; where something can be done now it is golden. They stand at the foot of the heroes' panel,
// where the one that is open is lit, and of a hero's card.
//
//   Field<HeroDoors> doors{this, "doors"};
//   doors->onOpen = {this, &HerosPanel::show};   // its number, from 0
//   doors->show(*hero, 1);                       // the second one is open
#pragma once
#include "core/popups/TipsManager.h"
#include "pieces/people/HeroInfo.h"

class HeroDoor : public BaseBehaviour {
public:
    Field<Node> plate{this, "plate"};
    Field<Sprite> picture{this, "picture"};
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt"};
    Field<Sprite> part{this, "part", Hidden}; // a bar: how far it is
    Field<TipSign> tip{this, "tip", Hidden};
    Field<Button> button{this, ""};
    enum Look { Closed, Open, Golden };
    void show(Look look, const std::string& state, float done = -1); // done: -1 without a bar
    bool golden = false;
};

class HeroDoors : public BaseBehaviour {
public:
    static constexpr int Count = 5, None = -1;
    static constexpr float height = 128; // of a window that they cover
    Fields<HeroDoor> btn{this, "btn#", Count};
    Handler<int> onOpen;
    void show(const HeroInfo& hero, int open = None);
    void hop(); // those that are golden, once
    void dots(const std::array<int, Count>& counts);
    void onCreate() override;
};

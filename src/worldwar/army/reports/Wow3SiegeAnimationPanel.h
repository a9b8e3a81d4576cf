// Announces a siege over whatever is on the screen. Something knocks from behind, the third blow breaks through, and
// after four seconds the screen is whole again. Nobody has to wait: taps go through to the panels below.
//
//   wow3SiegeAnimationPanel.load().show(1);   // 1 a city, 2 a pass
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"

// A picture over the whole screen that ignores taps.
class Vision : public Visual {
public:
    std::string picture;
    void draw(Canvas& canvas) override;
    Visual* copy() const override;
};

class Wow3SiegeAnimationPanel : public BaseBehaviour {
public:
    Field<Vision> dusk{this, "dusk"}, breach{this, "breach"}, shards{this, "shards"};
    Field<Sprite> ram{this, "ram"}, cloth{this, "cloth"};
    Fields<BaseAvatar> hero{this, "hero#", 5};
    Field<Label> siege{this, "siege"}, shade{this, "shade"}, saysTxt{this, "saysTxt"};
    void show(int siege); // during an announcement only its words change; its end stays the same
    static void prepare(Process& process, Handler<> done); // paints the pictures: the first knock can't wait for them
    void onCreate() override;
    void onDisable() override;

private:
    void play();
    void playSmall();
    void knock();
    void call();
    void deshow();
    int knocks_ = 0;
    bool hushed_ = false; // the music is paused and goes on afterwards
    Field<Moves> moves_{this, ""};
};

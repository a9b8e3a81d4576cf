// Announces a siege over whatever is on the screen. Somebody knocks from behind, the third blow breaks through, and
// after four seconds the screen is whole again. Nobody has to wait for it: taps go to what lies below.
//
//   wow3SiegeAnimationPanel.load().show(1);   // 1 a city, 2 a pass
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"

// A picture over the whole screen that no finger meets.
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
    void show(int siege); // while one is still seen only the words change: it ends with the first
    static void prepare(Process& process, Handler<> done); // its pictures, for which the first knock can't wait
    void onCreate() override;
    void onDisable() override;

private:
    void play();
    void playSmall();
    void knock();
    void call();
    void deshow();
    int knocks_ = 0;
    bool hushed_ = false; // the music, which goes on afterwards
    Field<Moves> moves_{this, ""};
};

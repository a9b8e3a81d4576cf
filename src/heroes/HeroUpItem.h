// A place whose hero can be carried to another one, and that takes who is carried to it. While somebody hangs over it,
// it lights up.
//   place->onTake = {this, &NewFormationPanel::carried};   // from where, to where: places or benches
#pragma once
#include "heroes/HeroPlace.h"

class HeroUpItem : public HeroPlace {
public:
    Field<Drag> con{this, ""};
    Field<Drop> drop{this, ""};
    Field<Sprite> target{this, "target", Hidden};
    int index = 0; // in the formation, from 1; 0: on the bench
    Handler<HeroUpItem&> onClick;
    Handler<HeroUpItem&, Node&> onTake; // this one was carried there
    void onCreate() override;
    void show(const HeroPtr& hero);
    void lock(int pos);
    void land();               // the hero was set down here
    void comeFrom(Vec2 place); // on the canvas: the hero had to make room there

private:
    void over(Node* place);
    Ref<Sprite> lit_;
};

// A place whose hero can be carried to another one, and that takes who is carried to it. While somebody hangs over it,
// it lights up.
//   place->onTake = {this, &NewFormationPanel::carried};   // who, from where, to where: places or benches
#pragma once
#include "pieces/people/HeroPlace.h"

class HeroUpItem : public HeroPlace {
public:
    Field<Drag> con{this, ""};
    Field<Drop> drop{this, ""};
    Field<Sprite> target{this, "target", Hidden};
    int index = 0;                                      // in the formation, from 1; 0: on the bench
    Handler<HeroUpItem&> onClick;                       // also of one where nobody stands
    Handler<const HeroPtr&, HeroUpItem&, Node&> onTake; // the hero was carried from this one to that
    void onCreate() override;
    void land();               // the hero was set down here
    void comeFrom(Vec2 place); // on the canvas: the hero had to make room there

private:
    HeroPtr lifted_; // who stands here may change while the finger is on its way
    void over(Node* place);
    Ref<Sprite> lit_;
};

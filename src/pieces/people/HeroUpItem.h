// A place whose hero can be carried to another place. It lights up while a hero is held above it.
//   place->onTake = {this, &NewFormationPanel::carried};   // gets the hero, the old place and the new one
#pragma once
#include "pieces/people/HeroPlace.h"

class HeroUpItem : public HeroPlace {
public:
    Field<Drag> con{this, ""};
    Field<Drop> drop{this, ""};
    Field<Sprite> target{this, "target", Hidden};
    int index = 0;                                      // place in the formation, from 1; 0: on the bench
    Handler<HeroUpItem&> onClick;                       // also called for a free place
    Handler<const HeroPtr&, HeroUpItem&, Node&> onTake; // the hero was carried from this place to that node
    void onCreate() override;
    void land();               // shows that a hero was put down here
    void comeFrom(Vec2 place); // place: on the canvas; from there the hero moves here to make room

private:
    HeroPtr lifted_;   // the hero being carried; the one who stands here may change meanwhile
    std::string pose_; // what the hero did before
    void tap();
    void over(Node* place);
    Ref<Sprite> lit_;
};

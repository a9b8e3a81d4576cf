// Animation of a hero who wakes on the bench: the colours return, and the hero leaps to a place in the formation.
//
//   wakes->show(hero, seat, place);  // seat: where the leap starts, in canvas coordinates
//   wakes->follow();                 // call this after the places were drawn again
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "pieces/people/BaseAvatar.h"

class HeroUpItem;

class HeroWakes : public BaseBehaviour {
public:
    static constexpr int sparks = 12;
    Field<Sprite> rays{this, "rays"}, wave{this, "wave"}, dust{this, "dust"};
    Fields<Sprite> spark{this, "spark#", sparks};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Moves> moves{this, ""}, landing{this, "dust"};

    void show(const HeroInfo& who, Vec2 from, HeroUpItem& to); // to must already show the hero
    void follow(); // Keeps the place empty during the leap; ends the animation if another hero has the place now.
    void onUpdate() override;
    void onDisable() override { land(); }

private:
    void leaveSparks(Vec2 from, Vec2 over, Vec2 to);
    void arrive();
    void land();
    Ref<HeroUpItem> to_, speaker_;
    Vec2 spokeAt_;
    int pid_ = 0;
    std::string words_;
};

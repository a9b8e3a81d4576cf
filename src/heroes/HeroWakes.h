// Somebody wakes: the colours come back to a hero who slept on the bench, and who leaps from there to a place.
//
//   wakes->show(hero, seat, place);  // from where, on the canvas
//   wakes->follow();                 // after the places were drawn anew
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "pieces/SeenFirst.h"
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
    Field<SeenFirst> first{this, ""}; // the tutorial and what else the hero brings come later

    void show(const HeroInfo& who, Vec2 from, HeroUpItem& to); // that one already shows the hero
    void follow(); // The place stays empty as long as the hero is on the way; if it is another's now, nobody comes.
    void onDisable() override { land(); }

private:
    void leaveSparks(Vec2 from, Vec2 over, Vec2 to);
    void arrive();
    void land();
    Ref<HeroUpItem> to_;
    int pid_ = 0;
    std::string words_;
};

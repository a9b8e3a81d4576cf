// Coins, experience and boxes that monsters drop. They lie beside the road until a tap picks up all of them; the amount
// then rises at the finger.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/TipsManager.h"
#include "engine/system/Json.h"

class RoadDrop : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"}, shadow{this, "shadow", Hidden};
    Field<Button> itself{this, ""};
    int kind = 0;
};

class RoadDrops : public BaseBehaviour {
public:
    Field<Sprite> hand{this, "hand", Hidden};
    Field<TipSign> dot{this, "dot", Hidden};
    enum Kind { Coin = 1, Exp, HeroExp, Box };
    static constexpr size_t most = 50; // nothing more is dropped while this many lie there
    // Returns the position on the canvas to which picked-up drops of this kind fly.
    std::function<Vec2(int kind)> home;
    void create(int kind);
    void mark(bool much); // marks a large amount: by a hand until the player knows drops, then by a red dot
    const std::vector<Ref<RoadDrop>>& lying() const { return showItemList; }

private:
    void land(RoadDrop& drop, Vec2 at);
    void collect(const RoadDrop& tapped);
    void flyHome(const std::vector<Ref<RoadDrop>>& all);
    void tell(Json gains, Vec2 at);
    Pool<RoadDrop> pool_;
    Pool<Label> words_;
    std::vector<Ref<RoadDrop>> showItemList; // only those that have landed
};

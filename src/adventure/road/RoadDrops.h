// What monsters leave behind: coins, experience and boxes spring up, fall to the side of the road, and lie there until
// a tap picks up all of them. How much that was rises where the finger is.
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
    static constexpr size_t most = 50; // when more lie there, nothing more is dropped
    // Where each kind flies to when it is picked up, on the canvas.
    std::function<Vec2(int kind)> home;
    void create(int kind);
    void mark(bool much); // that much lies there: by a hand until the player has picked up something, then by a dot
    const std::vector<Ref<RoadDrop>>& lying() const { return showItemList; }

private:
    void land(RoadDrop& drop, Vec2 at);
    void collect(const RoadDrop& tapped);
    void flyHome(const std::vector<Ref<RoadDrop>>& all);
    void tell(Json gains, Vec2 at);
    Pool<RoadDrop> pool_;
    Pool<Label> words_;
    std::vector<Ref<RoadDrop>> showItemList; // that have landed
};

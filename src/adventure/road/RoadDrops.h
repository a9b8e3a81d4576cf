// What the monsters drop, each kind in its own time, falls onto a heap beside the road. A tap on the heap picks up all
// of it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"

class RoadDrops : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays", Hidden}, hand{this, "hand", Hidden}; // it is enough for the next level
    Field<Button> heapBtn{this, "heapBtn", Hidden};
    Field<Sprite> heap{this, "heapBtn/heap"};
    enum Kind { Coin = 1, Exp, HeroExp, Box };
    static constexpr int most = 50; // nothing more is dropped while this many lie there
    Vec2 start;                     // where a monster is hit
    Handler<bool> onAsk;            // true: what lies there was asked for; false: no answer has brought it
    Handler<const Message&> onPicked;

    void restart(); // the heroes come to a site: all times begin anew
    void ripen();   // each second: a kind whose time has come falls with the next blow
    void fall();    // a monster was hit
    void create(int kind);
    void add(int kind); // lies on the heap at once
    // worth: part of the experience that is missing for the next level; 1: it is enough. shines: a hand knocks on it.
    void show(float worth, bool shines);
    void collect(); // asks for all that lies there
    void clear();   // all of it was given otherwise
    int lying() const;
    void hop();
    void tell(Json gains); // the amounts rise from the heap
    void sink(float part); // the heap becomes smaller while it pours out; 1: it is gone
    // Something flies from the heap to a place on the canvas.
    void send(int kind, Vec2 to, float seconds, Handler<> arrived = {});
    void onCreate() override;

private:
    Vec2 top() const;
    void land(Sprite& drop, int kind);
    void knock();
    Pool<Sprite> pool_;
    Pool<Label> words_;
    std::array<int, 5> lying_{}; // by kind
    std::array<bool, 5> ripe_{};
    int64_t begun_ = 0, ripened_ = 0; // time since which they ripen; seconds that have passed since then
    bool asked_ = false, shines_ = false;
};

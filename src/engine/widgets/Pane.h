// A view of land that is larger than its window. It follows the finger, glides on when it is thrown, and comes to rest
// softly, also at its edges.
//
//   Field<Pane> land{this, "land"};
//
//   land->area = {3000, 2000};                         size of the land; its middle is the place 0, 0
//   land->ground().child("castle").moveTo({900, 40});  stands on the land and moves with it; buttons there work
//   land->show({900, 40});                             centres this place at once
//   land->glide({0, 0}, {this, &Map::atHome});         centres it within half a second
//   land->onMove = {this, &Map::follow};               land->place() is centred now: make what is visible there
//   land->onClick = {this, &Map::choose};              a tap on the land itself, with its place
#pragma once
#include "engine/widgets/Widgets.h"

class Pane : public Touch {
public:
    Vec2 area;             // The window comes to rest inside it. Override nearest() for land of another shape.
    Handler<> onMove;      // after each movement, by finger or code
    Handler<Vec2> onClick; // a tap that only stops a glide doesn't count
    Node& ground();
    Vec2 place() const { return place_; }
    bool held() const { return held_; } // a finger is moving it

    void show(Vec2 place);
    // Takes half a second. "there" is called at the end, unless a finger or another call moves the land before that.
    void glide(Vec2 place, Handler<> there = {});
    // The nearest place that the window may show in its middle.
    virtual Vec2 nearest(Vec2 place) const;

    bool halt(); // ends a glide; true if the land was moving fast
    void onEnable() override;
    void onUpdate() override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2) override;
    void onTap() override;
    bool drags(Vec2) const override { return true; }
    bool taps() const override { return bool(onClick); }

private:
    void move(Vec2 place);
    void follow();  // moves with the finger
    void lead();    // moves to where code wants it
    void glideOn(); // glides on after a throw
    Vec2 place_;
    Vec2 speed_;                          // units a frame
    Vec2 wanted_;                         // where the finger wants it; beyond an edge the land only follows in part
    bool held_ = false, stopped_ = false; // stopped_: the current touch has stopped a glide
    Vec2 from_, to_;                      // of the glide that code has begun
    double gone_ = -1;                    // seconds since the glide began; -1: none
    Handler<> there_;
};

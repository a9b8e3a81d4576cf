// Land that is larger than its window. It sticks to the finger, glides on when it is thrown, and comes to rest softly,
// also at its edges.
//
//   Field<Pane> land{this, "land"};
//
//   land->area = {3000, 2000};                         all that there is, around the place 0, 0
//   land->ground().child("castle").moveTo({900, 40});  lies on it and goes along; buttons there can be tapped
//   land->show({900, 40});                             that place is in the middle at once,
//   land->glide({0, 0}, {this, &Map::atHome});         or soon
//   land->onMove = {this, &Map::follow};               land->place() is in the middle now: make what is seen there
//   land->onClick = {this, &Map::choose};              a tap on the land itself, with its place
#pragma once
#include "engine/widgets/Widgets.h"

class Pane : public Touch {
public:
    Vec2 area;             // The window ends at its edges. Land of another shape overrides nearest().
    Handler<> onMove;      // after each change, whoever made it
    Handler<Vec2> onClick; // a tap that only stops it is none
    Node& ground();
    Vec2 place() const { return place_; }
    bool held() const { return held_; } // a finger moves it now

    void show(Vec2 place);
    // Takes half a second. there runs at its end, unless a finger or another call moves the land before that.
    void glide(Vec2 place, Handler<> there = {});
    // Where the middle of the window may rest, as near as possible to that place.
    virtual Vec2 nearest(Vec2 place) const;

    bool halt(); // ends a glide; true if it was a fast one
    void onEnable() override;
    void onUpdate() override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2) override;
    void onTap() override;
    bool drags(Vec2) const override { return true; }
    bool taps() const override { return bool(onClick); }

private:
    void move(Vec2 place);
    void follow();  // the finger
    void lead();    // where code wants it
    void glideOn(); // by itself
    Vec2 place_;
    Vec2 speed_;                          // a frame
    Vec2 wanted_;                         // by the finger: beyond the edges the land follows reluctantly
    bool held_ = false, stopped_ = false; // stopped: by the finger that is there now
    Vec2 from_, to_;                      // of a glide that code has begun
    double gone_ = -1;                    // seconds since then; -1: there is none
    Handler<> there_;
};

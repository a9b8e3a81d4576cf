// A sheet that slides up over the map of the world war, and away again. It stands on the node of its panel, which has a
// "bottom" that moves and a "black" behind it: a tap there sends it away. Fill it before it comes.
//
//   Field<MapSheet> sheet{this, ""};
//   sheet->slideIn();
//   sheet->hideMovie();   // then the panel is hidden
#pragma once
#include "core/panels/BaseBehaviour.h"

class MapSheet : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Node> bottom{this, "bottom"};
    float high = 335;   // so far below its place it is away
    bool inAnim = true; // taps wait until it rests
    void slideIn();
    void hideMovie();
    void onCreate() override;

private:
    void move(Vec2 from, Vec2 over, Vec2 to, float seconds, Handler<> end);
};

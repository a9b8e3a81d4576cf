// A sheet that slides up over the map of the world war. It belongs on a panel's own node, with two children: "bottom"
// is the sheet, "black" lies behind it and closes it at a tap. Fill the sheet before it slides in.
//
//   Field<MapSheet> sheet{this, ""};
//   sheet->slideIn();
//   sheet->hideMovie();   // then hides the panel
#pragma once
#include "core/panels/BaseBehaviour.h"

class MapSheet : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Node> bottom{this, "bottom"};
    float high = 335;   // distance to its hidden place below
    bool inAnim = true; // an animation runs: taps have to wait
    void slideIn();
    void hideMovie();
    void onCreate() override;

private:
    void move(Vec2 from, Vec2 over, Vec2 to, float seconds, Handler<> end);
};

// A scene at the top of a panel. Such a panel has no sheet of its own: its title and round buttons stand on the scene,
// and everything else follows below.
//
//   Field<Stage> stage{this, "stage"};
//
// In the layout file:
//   "stage": {"sprite": "terrace", "size": [640, 662]}                a scene above, the windows' paper below it
//   "stage": {"sprite": "court"}                                      the scene fills the window
//   "hero":  {"at": [0, 40], "size": [230, 230]}                      stands on it
//   "seat#": {"places": [[0, 236], [-188, 262]]}                      seat1, seat2
//
// Everything that has a place, from the layout file or from code, stands on the scene unless it is below it. Places are
// relative to the middle of the canvas, also for the painter of the scene. A higher window shows more of the scene's
// upper part. Figures that stand lower are nearer and drawn later; names and bars are above all figures. A picture with
// "layer": -1 lies on the ground. One with "layer": 1 stands before the people but below names, bars and buttons,
// unless it has a "depth".
#pragma once
#include "engine/widgets/Widgets.h"

class Stage : public Sprite {
public:
    // Height of the scene in a window of the usual height; 0: it fills the window. The first layout sets it to the
    // height of the node.
    float high = -1;
    static Stage* of(const Node& page);                   // null: the page has none
    static Vec2 room(const Process& process, float high); // the size of the scene on the current canvas
    void onUpdate() override { order(); }
    void order(); // sets depths and layers of everything on the scene

protected:
    void paint(Canvas&, const std::string& name, Color tint) override;
};

// The place that a panel begins with. Then it has no sheet of its own: its title and its round buttons stand on the
// scene, and the rest follows below.
//
//   Field<Stage> stage{this, "stage"};
//
//   "stage": {"sprite": "terrace", "size": [640, 662]}                a scene above, the windows' paper below it
//   "stage": {"sprite": "court"}                                      the scene fills the window
//   "hero":  {"at": [0, 40], "size": [230, 230]}                      stands on it
//   "seat#": {"places": [[0, 236], [-188, 262]]}                      seat1, seat2
//
// Whatever has a place from the layout file or from code stands on the scene, unless that is below it. The scene is
// seen from the middle of the canvas, as in the town, and so are the shapes of its painter. A longer window shows more
// of it, at its upper end. Who stands lower is nearer and drawn later; names and bars lie above all figures. A picture
// with "layer": -1 lies on the ground, one with "layer": 1 stands before the people. There it lies below names, bars and
// plates, unless it has a "depth": then that decides among them.
#pragma once
#include "engine/widgets/Widgets.h"

class Stage : public Sprite {
public:
    // How much is seen of the scene in a window of the usual height; 0: it fills the window. The first layout reads it
    // from the size of the node.
    float high = -1;
    static Stage* of(const Node& page);                   // null: it begins with a sheet
    static Vec2 room(const Process& process, float high); // that it takes on the canvas of today
    void onUpdate() override { order(); }
    void order(); // of all that stands on it

protected:
    void paint(Canvas&, const std::string& name, Color tint) override;
};

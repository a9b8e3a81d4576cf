// A landscape that passes by, behind heroes who walk. The ends of its picture fit together, so it goes on over a window
// of any width.
//
//   Field<Panorama> far{this, "far"};        far->show("plain_far", {1280, 512});        far->speed = 40;
#pragma once
#include "engine/tree/Node.h"

class Panorama : public Component {
public:
    static constexpr Vec2 lap{2, 0}; // the pictures are wider by this, so that there is no gap between them
    float speed = 0;                 // units per second, to the left
    void show(const std::string& picture, Vec2 size);
    void onUpdate() override;

private:
    void fill();
    std::string picture_;
    Vec2 size_;
    float gone_ = 0; // how far it has passed, up to the width of the picture
};

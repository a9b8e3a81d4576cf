// One layer of the land through which the heroes walk. Its picture follows itself without an end.
#pragma once
#include "core/panels/BaseBehaviour.h"

class RoadLayer : public BaseBehaviour {
public:
    static constexpr float wide = 1280;           // so far apart are its pictures
    static constexpr Vec2 picture{wide + 2, 512}; // which meet in windows of any size
    Fields<Texture> pictures{this, "picture#", 3};
    float speed = 0; // units a second
    void show(const std::string& name);
    static void prepare(Process& process, std::string_view scene); // list "," of layers that will soon be seen
    void onUpdate() override;

private:
    float gone_ = 0;
};

// A layer of the landscape that scrolls behind the walking heroes. Its picture repeats endlessly.
#pragma once
#include "core/panels/BaseBehaviour.h"

class RoadLayer : public BaseBehaviour {
public:
    static constexpr float wide = 1280;           // distance between the pictures
    static constexpr Vec2 picture{wide + 2, 512}; // a little wider, so that there is no gap in windows of any size
    Fields<Texture> pictures{this, "picture#", 3};
    float speed = 0; // units per second
    void show(const std::string& name);
    static void prepare(Process& process, std::string_view scene); // scene: coming layers, separated by ","
    void onUpdate() override;

private:
    float gone_ = 0;
};

// Scenery that scrolls endlessly while the party walks: two layers, the nearer one faster, before a still sky.
// Something is always in the air: petals, fireflies or snow.
//
//   Field<LoopMap> map{this, "map"};       map->initMap(floor.background);     map->move = true;
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/Panorama.h"

class LoopMap : public BaseBehaviour {
public:
    bool move = true;
    float speed = 1.5f;
    void initMap(int mapId);
    // Names of the other pictures: behind the layers, in front of them, and the scene of an event.
    static std::string sky(int mapId);
    static std::string brook(int mapId);
    static std::string glade(int mapId);
    void onUpdate() override;

private:
    static std::string layer(const char* which, int mapId);
    Panorama& make(const std::string& picture, int depth, Vec2 size, Vec2 at);
    void fillAir();
    void blow();
    struct Flake {
        Ref<Node> node;
        Vec2 at;        // x: from -1 at the left edge of the window to 1 at the right one
        float turn = 0; // phase of its swaying
    };
    std::vector<Flake> air_;
    Ref<Panorama> _far, _middle;
    int mapId_ = -1;
};

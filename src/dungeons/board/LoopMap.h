// Scenery that passes by while the party walks: two layers that run on without an end, the nearer one faster. Behind
// them stands a sky that does not move, and something is always in the air: petals, fireflies, snow.
//
//   Field<LoopMap> map{this, "map"};       map->initMap(floor.background);     map->move = true;
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Widgets.h"

class LoopMap : public BaseBehaviour {
public:
    bool move = true;
    float speed = 1.5f;
    void initMap(int mapId);
    // The names of its other pictures: behind the layers, before them, and nearby, where somebody is met.
    static std::string sky(int mapId);
    static std::string brook(int mapId);
    static std::string glade(int mapId);
    void onUpdate() override;

private:
    static std::string layer(const char* which, int mapId);
    struct Layer {
        std::vector<Ref<Node>> pictures;
        float rate = 0, width = 0;
    };
    Layer make(const std::string& picture, int depth, int copies, Vec2 size, Vec2 at, float rate);
    void scroll(const Layer& layer) const;
    void blow();
    struct Flake {
        Ref<Node> node;
        Vec2 at;
        float turn = 0; // where it is in its swaying
    };
    std::vector<Flake> air_;
    Layer _far, _middle;
    int mapId_ = -1;
};

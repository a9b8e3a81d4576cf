// A picture of the world, or of one country, with marks on it. A finger points at any of its tiles.
//
//   Field<WorldPicture> map{this, "map"};                       // as large as the canvas
//   map->onClick = {this, [this](Vec2 tile) { choose(countryAt(tile)); }};
//   WorldPicture::mark(*points, "point3", "bigcity01", 56, map->place({491, 790}));
//   map->showLand(3, 1.6f);                                     // from now on one country is seen, so much larger
#pragma once
#include "engine/widgets/Widgets.h"
#include "worldwar/army/countries/WorldView.h"

class WorldPicture : public Touch {
public:
    Handler<Vec2> onClick; // a short tap, with its tile, also between two
    WorldView view;

    void showLand(int country, float zoom);
    Vec2 place(Vec2 tile) const; // of a tile, on this picture
    Vec2 tileAt(Vec2 place) const;

    // A mark whose middle lies there, behind those that are nearer.
    static Sprite& mark(Node& under, const std::string& name, const std::string& sprite, float side, Vec2 at);

    void onPress(Vec2 at) override;
    void onRelease(Vec2 at) override;
    void onTap() override;

private:
    Vec2 unit_ = worldUnit, middle_ = worldMiddle; // of the view on the picture
    Vec2 pressed_;
    double since_ = 0;
    bool short_ = false; // the last press was short, and the finger stayed
};

// The picture of a country: by itself over the map, or near. Earth hangs below it; the middle of the country lies half
// of that above the middle of the picture.
struct LandSize {
    Vec2 size;
    float earth;
};
LandSize landOnMap(int country);
LandSize landNear(int country, float larger);

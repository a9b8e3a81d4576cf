// A picture of the world, or of one country, with marks on it. A finger points at any of its tiles.
//
//   Field<WorldPicture> map{this, "map"};                       // as large as the canvas
//   map->onClick = {this, [this](Vec2 tile) { choose(countryAt(tile)); }};
//   WorldPicture::mark(*points, "point3", "bigcity01", 56, map->place({491, 790}));
//   map->showLand(3, 1.6f);                                     // shows only this country, enlarged
#pragma once
#include "engine/widgets/Widgets.h"
#include "worldwar/army/countries/WorldView.h"

class WorldPicture : public Touch {
public:
    Handler<Vec2> onClick; // a short tap: the tile with its fraction
    WorldView view;

    void showLand(int country, float zoom);
    Vec2 place(Vec2 tile) const; // the place of a tile on this picture
    Vec2 tileAt(Vec2 place) const;

    // A mark with its middle at this place. Marks further down are drawn over it.
    static Sprite& mark(Node& under, const std::string& name, const std::string& sprite, float side, Vec2 at);

    void onPress(Vec2 at) override;
    void onRelease(Vec2 at) override;
    void onTap() override;

private:
    Vec2 unit_ = worldUnit, middle_ = worldMiddle; // the part of the picture that is in view
    Vec2 pressed_;
    double since_ = 0;
    bool short_ = false; // the last press was short and hardly moved
};

// The picture of one country, raised above the map or near. Earth hangs below it, so the middle of the country lies
// half the earth's height above the middle of the picture.
struct LandSize {
    Vec2 size;
    float earth;
};
LandSize landOnMap(int country);
LandSize landNear(int country, float larger);

// The coach to a land, with the passengers in the order of the ranking: the first one drives, two look out of the
// windows, the others sit on the roof or stand behind. The animal that pulls it depends on the area.
//
//   Field<LandCoach> coach{this, "coach"};
//   coach->show(2, LandCoach::Shut);   // of the second area
//   coach->seat({"keke", "tobi", …});  // models by rank; empty: the seat is free
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "kingwar/KingWarData.h"
#include "pieces/forward.h"

class LandCoach : public BaseBehaviour {
public:
    static constexpr size_t seats = KingWarData::racers, windows = 2, onFootboard = 2,
                            onRoof = seats - windows - onFootboard - 1; // 1: the driver
    Fields<BaseAvatar> roof{this, "roof#", int(onRoof), Hidden};
    Field<BaseAvatar> driver{this, "driver", Hidden};
    Fields<BaseAvatar> behind{this, "behind#", int(onFootboard), Hidden};
    Field<Sprite> body{this, "body"};
    Fields<Sprite> wheel{this, "wheel#", 2};
    Fields<Node> pane{this, "pane#", int(windows), Hidden};
    Fields<Sprite> head{this, "pane#/icon", int(windows)};
    Field<BaseAvatar> animal{this, "animal"};
    Field<Sprite> harness{this, "harness"};

    enum Door { Open, Shut };
    void show(int area, Door door);
    void seat(const std::vector<std::string>& models);
    void lookOut(size_t window, const std::string& model); // replaces the figure at this window
    void go(bool rolls);                                   // true: the animal walks and the wheels turn

private:
};

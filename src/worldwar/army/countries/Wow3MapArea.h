// A country on the picture of the world: its name, its emblem, and whether it has room for newcomers.
#pragma once
#include "core/panels/BaseBehaviour.h"

class WorldPicture;
struct wow_alliance_building_info;
struct wow_city_map;

class Wow3MapArea : public BaseBehaviour {
public:
    enum State { Overview = -1, Unknown, Free, Full }; // Values above 0 have a mark.
    Field<Sprite> iconSp{this, "iconSp"}, stateSp{this, "stateSp", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};

    void show(const wow_city_map& row, int state);
    int id() const;
    const wow_city_map* info() const { return _info; }
    int state() const { return _state; }
    static const wow_alliance_building_info* capitalOf(int country); // null: it has none
    // The country under a finger: its name counts first, then the land at this tile; 0: sea.
    static int meant(const Fields<Wow3MapArea>& areas, const WorldPicture& map, Vec2 tile);

private:
    const wow_city_map* _info = nullptr;
    int _state = Unknown;
};

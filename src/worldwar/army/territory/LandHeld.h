// Land of the player in one form, for the mantle and for the lists: resource fields, walls of alliances, fortresses.
#pragma once
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/land/WorldPos.h"

struct LandHeld {
    enum Kind { Vacant, Wood, Food, Iron, Rock, Fire, Water, Grove, Ally, Fortress }; // numbers of the painted patches
    Kind kind = Vacant;
    WorldPos pos;
    std::string name, picture; // picture: its sprite on the map
    int level = 0, durable = 0, whole = 0;
    int troops = -1;                    // troops in a fortress; -1: not a fortress
    std::vector<std::string> resources; // sprites of the resources that it yields
    bool damaged() const { return durable < whole; }
};

LandHeld heldAs(const WorldWarArmyData::FieldInfo& field); // An empty name means unknown land.
LandHeld heldAs(const WorldWarArmyData::FortressBasicInfo& fortress);
LandHeld::Kind landOf(std::string_view resource); // Vacant: not a resource

// What the player holds, in one form for the mantle and for the lists: resource fields, walls of alliances, fortresses.
#pragma once
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/land/WorldPos.h"

struct LandHeld {
    enum Kind { Vacant, Wood, Food, Iron, Rock, Fire, Water, Grove, Ally, Fortress }; // as the mantle paints them
    Kind kind = Vacant;
    WorldPos pos;
    std::string name, picture; // picture: how it looks on the map
    int level = 0, durable = 0, whole = 0;
    int troops = -1;                    // in a fortress; -1: it is none
    std::vector<std::string> resources; // that it brings, the names of their sprites
    bool damaged() const { return durable < whole; }
};

LandHeld heldAs(const WorldWarArmyData::FieldInfo& field); // without a name: nobody knows what is there
LandHeld heldAs(const WorldWarArmyData::FortressBasicInfo& fortress);
LandHeld::Kind landOf(std::string_view resource); // Vacant: it is none

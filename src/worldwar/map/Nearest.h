// Where a goal of the world war can be reached: the nearest place that one could take now.
//
//   if (auto tile = nearestFor(Goal::Field, terrain)) map->showPos(*tile);
//   nearestFor(Goal::Field, terrain, "hinotama")     // a field with this yield
#pragma once
#include "worldwar/map/land/Terrain.h"
#include <optional>
#include <string_view>

// Own: a field of the player, to build there. The values are those of design rows.
enum class Goal { Field, City, Own };

std::optional<WorldPos> nearestFor(Goal goal, const Land& terrain, std::string_view yields = {}); // empty: none is near

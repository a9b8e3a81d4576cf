// Where windows belong: their colour, the picture of the door that leads there, who keeps it, and what is played there.
// A table for the whole game, so that hues which stand close to each other are seen here. The picture is a sprite and
// the keeper a model, by names that a file of assets/art lists (engine/draw/Art.h).
#pragma once
#include "engine/tree/Node.h"

// Of a panel that has a row of its own, else of the feature's part of the hub. Null: it has none and takes that of the
// window from which it was opened. Where a panel's row names no music that of its part is played.
std::shared_ptr<const Home> homeOf(std::string_view panel, std::string_view part);

// The home of each window: its colour, the picture of the door that leads there, the figure that looks over its edge,
// and its music. One table for the whole game, so that similar colours are easy to see; only the pages of the street of
// events have theirs in rows of their own (Pages.h). Pictures and figures are names from the lists in assets/art
// (engine/draw/Art.h).
#pragma once
#include "engine/tree/Node.h"

// Returns the row of the panel if it has one, otherwise that of the feature's part of the hub. Null: neither has a row,
// so the window uses the home of the one from which it was opened. A panel's row without music uses the music of its
// part.
std::shared_ptr<const Home> homeOf(std::string_view panel, std::string_view part);

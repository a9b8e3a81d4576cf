// A link in texts of the world war. Its target is a place, "412,87", or the report of a fight, ":1207".
//
//   const WorldLink link(contentTxt->linkAt(finger));
//   if (link) link.follow();              // for a place: closes the panels above the map and goes there
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <optional>

class WorldLink {
public:
    explicit WorldLink(std::string_view target); // any text; invalid ones lead nowhere
    std::optional<WorldPos> place;
    int report = 0; // 0: no report
    explicit operator bool() const { return place || report; }
    void follow() const;
};

// A link in what is said and written in the world war. It leads to a place, "412,87", or to the report of a fight,
// ":1207".
//
//   const WorldLink link(contentTxt->linkAt(finger));
//   if (link) link.follow();              // a place: the map goes there, and what lies over it gives way
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <optional>

class WorldLink {
public:
    explicit WorldLink(std::string_view target); // of any form; what is odd leads nowhere
    std::optional<WorldPos> place;
    int report = 0; // 0: it leads to none
    explicit operator bool() const { return place || report; }
    void follow() const;
};

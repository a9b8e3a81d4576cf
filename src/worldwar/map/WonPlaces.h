// The places that the player or their alliance has won, until one has looked there. The server tells of each only once,
// so they are remembered on this device, also after the next start.
//
//   won.add({412, 87});                  // just now: its banner goes up
//   if (won.contains({412, 87})) …
//   won.drop({412, 87});                 // one has looked, or somebody else holds it now
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <map>

class WonPlaces {
public:
    void recall(); // those of the player who has entered
    void add(WorldPos tile);
    bool drop(WorldPos tile); // false: there was none
    void clear();
    bool contains(WorldPos tile) const { return all_.contains(tile); }
    const std::map<WorldPos, int64_t>& all() const { return all_; } // with the second in which it was won

private:
    void keep() const;
    std::map<WorldPos, int64_t> all_;
};

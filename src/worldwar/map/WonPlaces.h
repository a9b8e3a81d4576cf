// Places that the player or their alliance has won, until the player looks at them. The server tells of each only once,
// so they are stored on this device and survive a restart.
//
//   won.add({412, 87});                  // newly won: its banner rises
//   if (won.contains({412, 87})) …
//   won.drop({412, 87});                 // after the player has looked at it, or somebody else has taken it
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <map>

class WonPlaces {
public:
    void recall(); // loads the places of the current player
    void add(WorldPos tile);
    bool drop(WorldPos tile); // false: it wasn't one of them
    void clear();
    bool contains(WorldPos tile) const { return all_.contains(tile); }
    const std::map<WorldPos, int64_t>& all() const { return all_; } // each with the second when it was won

private:
    void keep() const;
    std::map<WorldPos, int64_t> all_;
};

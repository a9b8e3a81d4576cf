// Counts a crowd too large to count by eye: one pennant for each fighter still standing. A pennant falls with its
// fighter.
#pragma once
#include "core/panels/BaseBehaviour.h"

class Pennants : public BaseBehaviour {
public:
    Fields<Sprite> pennants{this, "pennant#", 15, Hidden};
    void hang(const std::string& picture, size_t standing); // for a new fight; 0: there is no crowd
    void show(size_t standing);

private:
    size_t all_ = 0, standing_ = 0;
};

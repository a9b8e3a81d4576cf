// How much experience lies on the road. The server tells it only when it is picked up. Until then it is estimated, also
// for the time without the game:
//
//   earnings.count(site);                             // each second
//   expBar->lie(earnings.promised(), …);
#pragma once
#include "core/panels/BaseBehaviour.h"

struct main;

class RoadEarnings : Services {
public:
    void count(const ::main& site); // up to now, while the heroes are at this site
    void taken();                   // nothing of it is left
    int64_t promised() const;       // the server gives no less

private:
    void keep() const; // for the next start of the game
    int64_t lies_ = 0, countedAt_ = 0;
    const ::main* site_ = nullptr; // where it was counted last
};

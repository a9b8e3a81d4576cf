// What is to be called later. Neither running nor cancelling looks through all of them.
#pragma once
#include "engine/tree/Base.h"
#include <map>
#include <vector>

class Timers {
public:
    void add(double now, double delay, double every, Handler<> what);
    void cancel(const Handler<>& what);
    void cancelAll(const Living* owner);
    // in the order of their times, each repeat in its turn; now: its time
    bool next(double& now, double until, Handler<>& what);

private:
    struct Timer {
        Handler<> what;
        double every;
    };
    using Key = std::pair<const Living*, uint64_t>; // owner, number
    struct Due {
        double at;
        uint64_t turn; // what is due at the same moment runs in the order in which it was asked for
        Key key;
        bool operator<(const Due& o) const { return at != o.at ? at > o.at : turn > o.turn; }
    };
    void push(double at, Key key);
    std::map<Key, Timer> all_;
    std::vector<Due> queue_; // a heap; what was cancelled is passed over when its time comes
    uint64_t count_ = 0;
    double until_ = -1; // while running
};

// Calls handlers after a delay. Its cost doesn't grow with the number of waiting timers.
#pragma once
#include "engine/tree/Base.h"
#include <map>
#include <vector>

class Timers {
public:
    void add(double now, double delay, double every, Handler<> what);
    void cancel(const Handler<>& what);
    void cancelAll(const Living* owner);
    // Takes the next handler that is due before "until", in order of time; now: its time. False: none is due.
    bool next(double& now, double until, Handler<>& what);

private:
    struct Timer {
        Handler<> what;
        double every;
    };
    using Key = std::pair<const Living*, uint64_t>; // owner, number
    struct Due {
        double at;
        uint64_t turn; // timers for the same moment run in the order in which they were added
        Key key;
        bool operator<(const Due& o) const { return at != o.at ? at > o.at : turn > o.turn; }
    };
    void push(double at, Key key);
    std::map<Key, Timer> all_;
    std::vector<Due> queue_; // a heap; cancelled timers are skipped when their time comes
    uint64_t count_ = 0;
    double until_ = -1; // end of the current frame while it runs timers
};

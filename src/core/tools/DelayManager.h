// Calls that wait for their time, on the scaled clock. Each has an identifier by which it can be called off; several
// may share one.
#pragma once
#include "core/panels/BaseBehaviour.h"

class DelayManager : public BaseBehaviour {
public:
    using DelayedFn = Handler<>;
    std::string addDelay(float t, DelayedFn fn, std::string ID = ""); // an empty ID asks for the next number
    void stopDelay(const DelayedFn& fn);
    void stopDelayByID(std::string_view ID);

    double testTime = 0; // start of the stopwatch

private:
    struct Call {
        std::string ID;
        DelayedFn fn, timer;
    };
    template <class Which> void stop(Which which);
    void finish(int number);
    int autoID = 10000, calls_ = 0;
    std::map<int, Call> runList; // by number, in the order they were started
};

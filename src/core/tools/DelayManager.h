// Calls functions after a delay, in seconds of the game's clock, which can be slowed down or sped up. Each waiting call
// has an ID by which it can be stopped; several calls may share one.
#pragma once
#include "core/panels/BaseBehaviour.h"

class DelayManager : public BaseBehaviour {
public:
    using DelayedFn = Handler<>;
    std::string addDelay(float t, DelayedFn fn, std::string ID = ""); // if ID is empty, a number is used
    void stopDelay(const DelayedFn& fn);
    void stopDelayByID(std::string_view ID);

    double testTime = 0; // when the stopwatch was started (ToolKit::setTimeCutStart)

private:
    struct Call {
        std::string ID;
        DelayedFn fn, timer;
    };
    template <class Which> void stop(Which which);
    void finish(int number);
    int autoID = 10000, calls_ = 0;
    std::map<int, Call> runList; // keys: numbers in the order in which the calls were started
};

#include "core/tools/DelayManager.h"
#include "engine/Process.h"

std::string DelayManager::addDelay(float t, DelayedFn fn, std::string ID) {
    if (ID.empty()) ID = std::to_string(++autoID);
    int number = ++calls_;
    DelayedFn timer{this, [this, number] { finish(number); }};
    runList.emplace(number, Call{ID, std::move(fn), timer});
    process().after(t, std::move(timer));
    return ID;
}

void DelayManager::finish(int number) { // removed first, as fn may add a call with the same ID
    auto call = runList.extract(number);
    call.mapped().fn();
}

template <class Which> void DelayManager::stop(Which which) {
    std::erase_if(runList, [&](auto& call) {
        if (!which(call.second)) return false;
        process().cancel(call.second.timer);
        return true;
    });
}

void DelayManager::stopDelay(const DelayedFn& fn) {
    stop([&](auto& call) { return call.fn == fn; });
}

void DelayManager::stopDelayByID(std::string_view ID) {
    stop([&](auto& call) { return call.ID == ID; });
}

// The switches of events with tasks, "act_active", "act_crazy7" and "act_target". The login tells them as numbers;
// while one plays they follow a task that is told.
#pragma once
#include "practice/Deed.h"

namespace practice {

inline void lightTasks(Deed& d, const char* name, bool waits) {
    d.role.set(name, int(waits));
    d.change[name] = JsonObject{{"0", JsonObject{{"num", int(waits)}, {"max", 1}}}};
}

} // namespace practice

// How much work the start of the program is, scene by scene. Waiting does not count.
#pragma once
#include "core/panels/SceneSingleton.h"

class StartWatch : public SceneSingleton<StartWatch> {
public:
    void reach(std::string_view scene); // what was done since the last one belongs to that
    void ready();                       // the player can enter: the log tells the sum and its largest parts
    double spent = 0;                   // milliseconds, once it is ready

private:
    std::string scene_ = "the program itself";
    double since_ = 0;
    std::vector<std::pair<double, std::string>> parts_;
};

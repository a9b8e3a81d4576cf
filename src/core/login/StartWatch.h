// Measures the processor time of the program's start, scene by scene. Waiting does not count.
#pragma once
#include "core/panels/SceneSingleton.h"

class StartWatch : public SceneSingleton<StartWatch> {
public:
    void reach(std::string_view scene); // A scene begins: the time since the last call belongs to the one before.
    void ready();                       // The player can enter: the log gets the total and its largest parts.
    double spent = 0;                   // milliseconds; 0 until ready() was called

private:
    std::string scene_ = "the program itself";
    double since_ = 0;
    std::vector<std::pair<double, std::string>> parts_;
};

// The tip of a loading screen. Its text is set from the start, but it appears only if there will be time to read it.
#pragma once
#include "engine/widgets/Widgets.h"

class LoadingTip : public Label {
public:
    void progress(float part); // part: how much is loaded, from 0 to 1
    void onEnable() override;

private:
    void check() { progress(part_); }
    double since_ = 0; // of real time, at the last onEnable
    float part_ = 0;
    bool seen_ = false;
};

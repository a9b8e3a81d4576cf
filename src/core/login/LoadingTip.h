// The tip of a loading screen. It has its text from the first moment, but is seen only when there is time to read it.
#pragma once
#include "engine/widgets/Widgets.h"

class LoadingTip : public Label {
public:
    void progress(float part); // so much is loaded, from 0 to 1
    void onEnable() override;

private:
    void check() { progress(part_); }
    double since_ = 0; // real time
    float part_ = 0;
    bool seen_ = false;
};

// Aids for developers: the frame rate, and a scene to start anew from.
#pragma once
#include "core/panels/BaseBehaviour.h"

// In debug mode only.
class FPSShower : public BaseBehaviour {
public:
    Field<Label> fps{this, ""};
    void onStart() override;

private:
    void count();
    double since_ = 0;
};

class DebugMain : public BaseBehaviour {
public:
    Field<Button> backBtn{this, "backBtn"};
    void onCreate() override { backBtn->onClick = {this, &DebugMain::BackToInit}; }
    void BackToInit();
    void ClearUserInfo() {}
};

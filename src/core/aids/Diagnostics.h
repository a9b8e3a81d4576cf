// Aids for developers: the frame rate, and a scene from which to start again.
#pragma once
#include "core/panels/BaseBehaviour.h"

// The frame rate, measured once a second. It removes itself unless the game is in debug mode.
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

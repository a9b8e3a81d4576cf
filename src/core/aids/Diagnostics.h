// Aids for developers: the last errors over everything else, the frame rate, and a scene to start anew from.
#pragma once
#include "core/panels/SceneSingleton.h"

// The last twelve errors of the log, seen while openLog is on.
class ErrorLog : public SceneSingleton<ErrorLog> {
public:
    Field<Button> switchBtn{this, "switchBtn", Hidden};
    Field<Label> linesTxt{this, "linesTxt", Hidden};
    bool openLog = false;

    template <class... A> void Log(const A&... objs) {
        std::string all;
        ((all += (all.empty() ? "" : ", ") + shown(objs)), ...);
        showLog(all);
    }
    void showLog(const std::string& text) { process().log.error(text); }
    void onCreate() override;
    void onUpdate() override;
};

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

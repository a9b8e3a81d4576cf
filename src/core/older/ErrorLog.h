// Shows the last twelve errors of the log above everything else, while openLog is on.
#pragma once
#include "core/panels/SceneSingleton.h"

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

#include "core/aids/Diagnostics.h"
#include "core/tools/GlobalTools.h"

void FPSShower::onStart() {
    if (!GlobalTools::current().GameDebug) return node().destroy();
    since_ = process().clock.unix();
    invoke(1, &FPSShower::count, 1);
}

void FPSShower::count() {
    double now = process().clock.unix();
    fps->set("FPS:" + std::to_string(int(60 / std::max(now - since_, 1.))));
    since_ = now;
}

void DebugMain::BackToInit() { GlobalTools::current().GotoStage(GlobalTools::DownLoadStage); }

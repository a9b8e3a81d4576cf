#include "core/aids/Diagnostics.h"
#include "core/tools/GlobalTools.h"

void ErrorLog::onCreate() {
    node().depth = 3000; // over everything
    switchBtn->onClick = {this, [this] { openLog = false; }};
}

void ErrorLog::onUpdate() {
    if (!openLog && !linesTxt->isActive()) return;
    auto errors = process().log.errors();
    switchBtn->setActive(openLog && !errors.empty());
    linesTxt->setActive(openLog && !errors.empty());
    std::string all;
    for (size_t i = errors.size() - std::min<size_t>(errors.size(), 12); i < errors.size(); ++i)
        all += "-----------------------------------\n[FF0000]" + plain(errors[i]) + "[-]\n";
    if (all != linesTxt->text()) linesTxt->set(all);
}

void FPSShower::onStart() {
    if (!GlobalTools::current().GameDebug) return node().destroy();
    since_ = process().clock.unix();
    invoke(1, &FPSShower::count, 1);
}

void FPSShower::count() { // of the last second
    double now = process().clock.unix();
    fps->set("FPS:" + std::to_string(int(60 / std::max(now - since_, 1.))));
    since_ = now;
}

void DebugMain::BackToInit() { GlobalTools::current().GotoStage(GlobalTools::DownLoadStage); }

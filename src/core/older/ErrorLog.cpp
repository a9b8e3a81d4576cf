#include "core/older/ErrorLog.h"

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

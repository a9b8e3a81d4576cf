#include "core/older/WaitingPanel.h"
#include "core/tools/StringUtil.h"

void WaitingPanel::show(int val) {
    setActive(true);
    stateTxt->set(tr("WaitingPanel.stateTxt"));
    numTxt->set(tr("WaitingPanel.numTxt", val, StringUtil::timeFormat(val / 50)));
    cancelInvoke(&WaitingPanel::showDots);
    invoke(1, &WaitingPanel::showDots, 1);
}

void WaitingPanel::showDots() {
    if (getCount % 4 == 0) getCount = 0;
    stateTxt->set(tr("WaitingPanel.stateTxt") + std::string(size_t(getCount++), '.'));
}

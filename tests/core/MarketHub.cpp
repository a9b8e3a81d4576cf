#include "MarketHub.h"
#include "MarketPanel.h"
#include "core/panels/PanelList.h"

void MarketHub::showMarketPanel() { marketPanel.showOver(); }

void MarketHub::panels(PanelList& all) {
    all.add("MarketPanel", [this] { showMarketPanel(); });
}

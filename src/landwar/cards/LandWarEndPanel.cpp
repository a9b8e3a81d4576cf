#include "landwar/cards/LandWarEndPanel.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"

void LandWarEndPanel::onCreate() {
    okBtn->onClick = {this, [] { main->landWar->hideLandWarEndPanel(); }};
}

void LandWarEndPanel::show(const LandWarData::LandReportInfo&) { setActive(true); }

void LandWarHub::cardPanels(PanelList& all) {
    all.add("LandWarEndPanel", [this] { showLandEndPanel(); });
}

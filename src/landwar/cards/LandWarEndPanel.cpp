#include "landwar/cards/LandWarEndPanel.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarGradePanel.h"

void LandWarEndPanel::onCreate() {
    okBtn->onClick = {this, [] { main->landWar->hideLandWarEndPanel(); }};
}

void LandWarEndPanel::show(const LandWarData::LandReportInfo&) { setActive(true); }

void LandWarHub::cardPanels(PanelList& all) {
    all.add("LandWarEndPanel", [this] { showLandEndPanel(); });
    all.made<LandWarAwardPanel>("LandWarAwardPanel");
    all.made<LandWarAwardPanel2>("LandWarAwardPanel2");
    all.made<LandWarGradePanel>("LandWarGradePanel");
    all.made<LandWarGradePanel2>("LandWarGradePanel2");
}

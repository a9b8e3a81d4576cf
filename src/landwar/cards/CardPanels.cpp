// What brings up the windows of the cards and of the war's end.
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarCards.h"
#include "landwar/cards/LandWarEndPanel.h"
#include "landwar/cards/LandWarGradePanel.h"
#include "landwar/cards/LandWarWindows.h"

void LandWarHub::cardPanels(PanelList& all) {
    all.made<LandWarCards>("LandWarCards");
    all.made<LandWarCardPanel>("LandWarCardPanel");
    all.made<LandWarReplyPanel>("LandWarReplyPanel", [](auto& panel) { panel.show({"9003", "苍狼团", 2, 3}); });
    all.made<LandWarBuyPanel>("LandWarBuyPanel", [](auto& panel) { panel.show(); });
    all.made<LandWarFirePanel>("LandWarFirePanel", [](auto& panel) { panel.show(60, 1240, 1, 1); });
    all.made<LandWarTipPanel>("LandWarTipPanel", [](auto& panel) { panel.show({.type = 1, .name = "灯塔"}); });
    all.made<LandWarGradePanel>("LandWarGradePanel");
    all.made<LandWarGradePanel2>("LandWarGradePanel2");
    all.made<LandWarAwardPanel>("LandWarAwardPanel");
    all.made<LandWarAwardPanel2>("LandWarAwardPanel2");
    all.add("LandWarEndPanel", [this] { showLandEndPanel(); });
}

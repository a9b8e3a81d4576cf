#include "landwar/field/LandWarPanel.h"
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "core/session/GameSocket.h"
#include "hub/IndexMain.h"
#include "knights/KnightTables.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"

void LandWarPanel::onCreate() {
    auto& here = Data->landWar->landInfo;
    titleTxt->set(here.land ? here.land->name : "");
    closeBtn->onClick = {this, [] {
                             Socket->Send(CMD.UnionWar_leaveland);
                             main->landWar->hideLandWarPanel();
                             main->landWar->showLandListPanel(1);
                         }};
}

void LandWarHub::fieldPanels(PanelList& all) {
    all.add("LandWarPanel", [this] { enterLand(8); });
}
